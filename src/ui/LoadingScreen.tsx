import {type ComponentType, type ReactNode, useState} from 'react';
import {ActivityIndicator, ScrollView, StyleSheet, View} from 'react-native';

import {colors} from '@/base/constants/styles';
import {useInterval} from '@/base/useInterval';
import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';

import {AppButton} from './AppButton';
import {AppText} from './AppText';
import {CustomSafeAreaView} from './CustomSafeAreaView';
import {commonStyles} from './commonStyles';
import {FocusAwareRefreshControl} from './FocusAwareRefreshControl';
import {BearError, NoStore} from './images/scenes';
import {contactSupport} from './supportDesk';
import type {SvgProps} from './svgProps';
import {Gray, Space} from './tokens';

type Props = {
  isFetching: boolean;
  isError?: boolean;
  onRefresh: () => void;
  /** Reports the failure to us. */
  onSendLog?: () => void;
  /** What the screen shows once it has loaded. */
  children?: ReactNode;
  testID?: string;
};

/** The body of a screen that loads, has nothing to show, or failed to load. */
export function LoadingScreen(props: Props) {
  const {isFetching, onRefresh, children, testID} = props;
  return (
    <CustomSafeAreaView hasHeader style={[commonStyles.root, commonStyles.body]} testID={testID}>
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={
          <FocusAwareRefreshControl refreshing={isFetching} onRefresh={onRefresh} tintColor={colors.orange600} />
        }
        scrollEnabled={Boolean(children) && !isFetching}
      >
        <Body {...props} />
      </ScrollView>
    </CustomSafeAreaView>
  );
}

function Body({isFetching, isError, onRefresh, onSendLog, children}: Props) {
  const canReport = useFeatureFlagEnabled('dpq.omx-app.mainmenu-api-error-ui.allowed-version');
  // Seconds until the failure can be reported again. Kept here, it runs on while the report's own reload does.
  const [cooldown, setCooldown] = useState(0);
  useInterval(() => setCooldown(seconds => seconds - 1), cooldown > 0 ? 1000 : null);

  if (isFetching) return <ActivityIndicator color={colors.orange600} size="large" />;
  if (children) return children;
  if (!isError) return <NoStores />;

  const report = () => {
    onSendLog?.();
    onRefresh();
    setCooldown(3);
  };
  return (
    <Message
      Picture={BearError}
      title={t('common.errorPopup.title')}
      description={t(canReport ? 'common.errorPopup.descriptionSendLog' : 'common.errorPopup.description')}
    >
      <AppButton look="kit" text={t('error.try_again')} onPress={onRefresh} disabled={cooldown > 0} />
      <AppButton
        look="kit"
        mode="flat"
        text={t('common.errorPopup.sendLog')}
        onPress={report}
        disabled={cooldown > 0}
      />
    </Message>
  );
}

const NoStores = () => (
  <Message Picture={NoStore} title={t('error.loading.title')} description={t('error.loading.description')}>
    <AppButton
      mode="flat"
      text={t('error.contactCustomerSupportButton')}
      onPress={() => contactSupport({useCase: 'EMPTY_RESTAURANT_BOUND'})}
    />
  </Message>
);

type MessageProps = {Picture: ComponentType<SvgProps>; title: string; description: string; children: ReactNode};

const Message = ({Picture, title, description, children}: MessageProps) => (
  <View style={styles.message}>
    <View style={styles.picture}>
      <Picture width={232} height={148} />
    </View>
    <AppText role="heading" fontSize="S18" fontWeight="Bold" textAlign="center" style={styles.title}>
      {title}
    </AppText>
    <AppText color={Gray[550]} textAlign="center" style={styles.description}>
      {description}
    </AppText>
    <View style={styles.buttons}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  content: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
  message: {width: '100%', alignItems: 'center', paddingHorizontal: Space.S16},
  picture: {marginBottom: 20},
  title: {marginBottom: Space.S4},
  description: {marginBottom: 20},
  buttons: {width: '90%', gap: Space.S12},
});

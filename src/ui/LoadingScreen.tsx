/*
 * Frames a screen that depends on loaded data and picks the one thing to show in it.
 * `LoadingScreen` supplies the safe area and the scroll view, and hands its props on to `Body`,
 * which chooses between spinner, content and message. `Explanation` lays out both kinds of
 * message, for an error and for an account without shops. The owner keeps the loading state and
 * must update it after `onRefresh`. The only state here is the cooldown after a report.
 */
import {type ComponentType, type ReactNode, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

import {colors} from '@/base/constants/styles';
import {useInterval} from '@/base/useInterval';
import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';

import {AppButton} from './AppButton';
import {CustomSafeAreaView} from './CustomSafeAreaView';
import {commonStyles} from './commonStyles';
import {FocusAwareRefreshControl} from './FocusAwareRefreshControl';
import {BearError, NoStore} from './images/scenes';
import {Message} from './Message';
import {contactSupport} from './supportDesk';
import type {SvgProps} from './svgProps';
import {Column, Space} from './tokens';
import {Waiting} from './WaitingPage';

type Props = {
  /**
   * Wins over `children` and `isError`: a reload replaces even content that is already there.
   */
  isFetching: boolean;
  /**
   * Has no effect while there are `children`, so content stays in view after a failed reload.
   */
  isError?: boolean;
  onRefresh: () => void;
  /** Replaces the general error text and the report button, for known causes such as a timeout. */
  explanation?: string;
  /** Reports the failure to the developers. */
  onSendLog?: () => void;
  /** Shown when loading has ended, in place of any message. */
  children?: ReactNode;
  testID?: string;
};

/** The frame of a screen: shows a spinner, an error or `children`, else that the account has no shops. */
export function LoadingScreen(props: Props) {
  const {isFetching, onRefresh, children, testID} = props;
  return (
    <CustomSafeAreaView hasHeader style={[commonStyles.root, commonStyles.body]} testID={testID}>
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={<FocusAwareRefreshControl onRefresh={async () => onRefresh()} tintColor={colors.orange600} />}
        scrollEnabled={Boolean(children) && !isFetching}
      >
        <Body {...props} />
      </ScrollView>
    </CustomSafeAreaView>
  );
}

function Body({isFetching, isError, explanation, onRefresh, onSendLog, children}: Props) {
  // The hooks must stay above the early returns below, since React needs the same hooks in the
  // same order at each drawing.
  const isReportingEnabled = useFeatureFlagEnabled('dpq.omx-app.mainmenu-api-error-ui.allowed-version');
  const canReport = isReportingEnabled && !explanation;
  // Seconds until the buttons work again after a report. Kept here, since the buttons unmount while the page reloads.
  const [cooldown, setCooldown] = useState(0);
  // Counts 3, 2, 1, 0 with a second between the steps. At 0 the delay becomes `null`, so the count
  // doesn't go below zero.
  useInterval(() => setCooldown(seconds => seconds - 1), cooldown > 0 ? 1000 : null);

  if (isFetching) return <Waiting />;
  if (children) return children;
  if (!isError) return <NoStores />;

  // The report goes out before the reload begins. If the reload succeeds, the content shows at
  // once, whatever is left of the cooldown.
  const report = () => {
    onSendLog?.();
    onRefresh();
    setCooldown(3);
  };
  return (
    <Explanation
      Picture={BearError}
      title={t('common.errorPopup.title')}
      text={explanation ?? t(canReport ? 'common.errorPopup.descriptionSendLog' : 'common.errorPopup.description')}
    >
      <AppButton look="brand" text={t('error.try_again')} onPress={onRefresh} disabled={cooldown > 0} />
      {canReport && (
        <AppButton
          look="brand"
          mode="flat"
          text={t('common.errorPopup.sendLog')}
          onPress={report}
          disabled={cooldown > 0}
        />
      )}
    </Explanation>
  );
}

/**
 * Offers support in place of a retry, since loading has ended without an error.
 */
const NoStores = () => (
  <Explanation Picture={NoStore} title={t('error.loading.title')} text={t('error.loading.description')}>
    <AppButton
      mode="flat"
      text={t('error.contactCustomerSupportButton')}
      onPress={() => contactSupport({useCase: 'EMPTY_RESTAURANT_BOUND'})}
    />
  </Explanation>
);

type ExplanationProps = {Picture: ComponentType<SvgProps>; title: string; text: string; children: ReactNode};

const Explanation = ({Picture, title, text, children}: ExplanationProps) => (
  <View style={styles.explanation}>
    <Picture width={232} height={148} />
    <Message title={title} text={text} />
    <View style={styles.buttons}>{children}</View>
  </View>
);

/**
 * `flexGrow` makes the content at least as high as the scroll view, which centres a short message,
 * while longer content can still grow and scroll.
 */
const styles = StyleSheet.create({
  content: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
  explanation: {...Column.Form, alignItems: 'center', gap: 20, paddingHorizontal: Space.S16},
  buttons: {width: '90%', gap: Space.S12},
});

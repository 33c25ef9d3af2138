/*
 * Shows a full-page outage notice with a logo, an error title, one message in the app's language
 * and a link to support. The message comes from the caller or else from the remote configuration,
 * and the shop comes from the store. A press on the link is tracked, and then the shop is handed
 * to the support chat, which opens its own page or the contact number.
 */
import {Image, StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {isThaiLocale, t} from '@/i18n/i18n';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {memo} from '@/ui/memo';
import {appLogo} from '@/ui/pictures/logo';
import {Gray, Red, Space} from '@/ui/tokens';

import {startSalesforceChat} from '../supportChat';
import {ServersPicture} from './ServersPicture';

type Props = {
  /** Replaces the message of the remote configuration. */
  customizedMessage?: {en: string; th: string};
};

/** Replaces the whole app, or one screen, during an outage of the platform's servers. */
export default memo(function ServerDown({customizedMessage}: Props) {
  const restaurant = useRestaurant();
  const {message} = useRemoteConfigValue('serverDownConfig');
  // The two languages are replaced together: a caller's message never mixes with the configured
  // one. Only a missing message falls back, so an empty text from the caller would be shown as it
  // is.
  const {en, th} = customizedMessage ?? message;

  // No `useCase` is passed, so the chat gets its default topic.
  const contactSupport = () => {
    customTrackEvent({ec: 'supportServerDown', ea: EVENT_ACTION.click, el: 'supportServerDownButton'});
    startSalesforceChat({restaurant});
  };

  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page}>
      <Image source={appLogo} style={styles.logo} testID="logo-merchant-app" />
      <View style={styles.title}>
        <Icon name="WarningCircleFilled" color={Red[600]} />
        <AppText role="heading" fontWeight="Bold" fontSize="S18" color={Red[600]} maxFontSizeMultiplier={1.3}>
          {t('common.error')}
        </AppText>
      </View>
      <AppText fontSize="S16" color={Gray[500]} textAlign="center" maxFontSizeMultiplier={1.3}>
        {isThaiLocale() ? th : en}
      </AppText>
      <AppText
        role="link"
        fontSize="S16"
        color={Gray[500]}
        maxFontSizeMultiplier={1.3}
        style={styles.link}
        onPress={contactSupport}
      >
        {t('call_support')}
      </AppText>
      <View style={styles.picture} testID="error-photo">
        <ServersPicture />
      </View>
    </CustomSafeAreaView>
  );
});

/**
 * `flex: 1` gives the picture the height that the texts leave, and `flex-end` puts it at the
 * bottom of that space.
 */
const styles = StyleSheet.create({
  page: {alignItems: 'center', gap: Space.S16, paddingTop: Space.S32, backgroundColor: Gray.white},
  logo: {width: 88, height: 88, borderRadius: 20},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  link: {textDecorationLine: 'underline', padding: Space.S8},
  picture: {flex: 1, alignSelf: 'stretch', justifyContent: 'flex-end'},
});

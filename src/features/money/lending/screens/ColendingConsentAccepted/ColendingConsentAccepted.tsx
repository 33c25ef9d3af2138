/*
 * Closes the data-sharing step with a fixed text: it loads nothing, and both of its buttons go
 * home through `goHome`, differing only in the label that is tracked.
 */
import {StyleSheet, View} from 'react-native';

import {getHomeScreenName, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CloseButton} from '@/ui/CloseButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Message} from '@/ui/Message';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';

import {WaitingPicture} from '../../pictures';
import {trackDataSharingConsentAcceptedPage} from '../../trackers';

/**
 * Tracks first and navigates second, so the click is recorded before the page is left. The home
 * screen's name is asked for at each press instead of being kept from the start.
 */
const goHome = (label: 'accept' | 'close') => {
  trackDataSharingConsentAcceptedPage.click(label);
  navigate(getHomeScreenName());
};

/** Thanks the user for sharing the data, and explains the next step. */
export default function ColendingConsentAccepted() {
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page}>
      <CloseButton onPress={() => goHome('close')} testID="consentAccepted_close" />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.picture}>
          <WaitingPicture height="100%" width="100%" />
        </View>
        <Message
          title={t('coLending.onboarding.dataSharing.thankyou')}
          text={t('coLending.onboarding.dataSharing.desc1')}
        />
        <AppText color={Gray[550]} textAlign="center">
          {t('coLending.onboarding.dataSharing.desc2')}
        </AppText>
        <AppButton
          onPress={() => goHome('accept')}
          style={styles.button}
          testID="consentAccepted_accept"
          text={t('coLending.onboarding.dataSharing.accept')}
        />
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/**
 * `flexGrow` lets short content fill the scroll view, so that it can be centred, while longer
 * content still scrolls. With 400 available the picture is 320 wide and about 213 high; from 450
 * on it stays at 360 by 240.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Space.S16, padding: Space.S16},
  picture: {width: '80%', maxWidth: 360, maxHeight: 240, aspectRatio: 1.5},
  button: {width: '100%', maxWidth: 608, marginTop: Space.S16},
});

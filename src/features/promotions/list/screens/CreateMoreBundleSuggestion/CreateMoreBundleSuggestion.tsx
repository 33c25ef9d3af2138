/*
 * Shows a closing page with a picture, a message and two buttons: one opens the bundle form again,
 * the other goes back to the list of bundles. The page counts its own appearance and each press of
 * a button as tracking events, which share the page name and the label. It has no state and loads
 * nothing.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {FootBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Message} from '@/ui/Message';
import {Gray, Space} from '@/ui/tokens';

import {returnToBundleList} from '../../../returnToBundleList';
import {BUNDLE_PROMO_EVENT_LABEL} from '../../bundleSuggestionTracker';
import {BundlePicture} from '../../pictures';

/**
 * Sent as `cd` with both kinds of event. An impression repeats it as `ec`, while a click puts the
 * name of the button there, which is how the two buttons are told apart.
 */
const PAGE = 'completeCreateBundle';
const {impress, click} = EVENT_ACTION;

const trackImpressCompleteCreateBundle = () =>
  customTrackEvent({cd: PAGE, ec: PAGE, ea: impress, el: BUNDLE_PROMO_EVENT_LABEL});

const trackClickCompleteCreateBundle = (button: 'createButton' | 'laterButton') =>
  customTrackEvent({cd: PAGE, ec: button, ea: click, el: BUNDLE_PROMO_EVENT_LABEL});

/** Shown after the creation of a bundle. Offers the other suggested bundles. */
const CreateMoreBundleSuggestion: Screen = ({navigation}) => {
  // The empty dependency list ties the event to the mount, so drawing the page again doesn't count
  // as another impression.
  useEffect(() => trackImpressCompleteCreateBundle(), []);
  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page}>
      <View style={styles.message}>
        <BundlePicture isDone />
        <Message
          title={t('promotionBundle.createMoreBundles.title')}
          text={t('promotionBundle.createMoreBundles.description')}
        />
      </View>
      <FootBar>
        <AppButton
          onPress={() => {
            // Tracked before the navigation, so the event doesn't depend on what happens to this
            // page afterwards.
            trackClickCompleteCreateBundle('createButton');
            navigate('promotionBundle');
          }}
          text={t('promotionBundle.createMoreBundles.createMore')}
          testID="bundleCreated_more"
        />
        <AppButton
          mode="flat"
          onPress={() => {
            trackClickCompleteCreateBundle('laterButton');
            // This helper needs the `navigation` object of the screen itself, unlike the global
            // `navigate` used by the other button.
            returnToBundleList(navigation);
          }}
          text={t('promotionBundle.createMoreBundles.later')}
          testID="bundleCreated_later"
        />
      </FootBar>
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  message: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: Space.S8, padding: Space.S16},
});

export default CreateMoreBundleSuggestion;

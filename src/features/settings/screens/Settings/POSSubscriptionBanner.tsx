/*
 * Draws a banner that tracks a press and opens the subscription page, or nothing if the loaded
 * shop doesn't qualify. The decision is made anew in each render from the shop in the store.
 */
import {Image, type ImageSourcePropType, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {isMartWithFlag} from '@/store/mart';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';

const circle: ImageSourcePropType = require('../../../../../assets/circle-orange.webp');

/**
 * Needs nothing from the component, so it lives outside and stays the same function in each
 * render.
 */
function goToPOSSubscription() {
  customTrackEvent({ec: 'posBanner', ea: EVENT_ACTION.click, el: 'posSubscription'});
  navigate('posSubscription');
}

/** Offers the point-of-sale service to shops that can subscribe to it. */
export function POSSubscriptionBanner() {
  const business = useRestaurant();
  // Without a loaded shop or subscription data, `eligible` is undefined and the banner stays away.
  const {eligible, retention} = business?.posSubscription ?? {};
  // `retention`: shops with MX, the platform's cash register, get the offer, too.
  const isExcludedByMx = business?.mxEnabled && !retention;
  // With `mxEnabled`, an eligible shop sees the banner only if `retention` is set; with
  // `posEnabled`, not even then.
  if (!eligible || business?.posEnabled || isExcludedByMx || isMartWithFlag()) return null;

  return (
    <TouchableOpacity onPress={goToPOSSubscription} style={styles.box} testID="settings_posSubscription">
      <Image source={circle} style={styles.circle} />
      <View style={styles.title}>
        <AppText fontSize="S16" fontWeight="Bold" color={Orange[600]} style={styles.text}>
          {t('posSubscription.banner.title')}
        </AppText>
        <RightArrow color={Orange[600]} />
      </View>
      <AppText color={Gray[700]} style={styles.description}>
        {t('posSubscription.banner.description')}
      </AppText>
    </TouchableOpacity>
  );
}

/**
 * The circle lies in the bottom right corner, drawn before the texts so that they stay on top. The
 * right margin of the description keeps its lines away from it.
 */
const styles = StyleSheet.create({
  box: {
    ...Frame,
    gap: Space.S4,
    marginHorizontal: Space.S16,
    marginVertical: Space.S12,
    padding: Space.S16,
    overflow: 'hidden',
  },
  circle: {position: 'absolute', right: 0, bottom: 0, width: 72, height: 72},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {flexShrink: 1},
  description: {marginRight: Space.S64},
});

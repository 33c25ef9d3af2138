/*
 * Draws the code, order id and title of one coupon in an overlay, white on the accent colour. It
 * keeps no state and no timer: the caller decides through `isVisible` when it appears and goes. A
 * null code or order id becomes an empty string, so its translated line stays, with no value in
 * it.
 */
import {StyleSheet, View} from 'react-native';

import {colors, opacity} from '@/base/constants/styles';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {OverApp} from '@/ui/OverApp';
import {Gray, Radius, Space} from '@/ui/tokens';

import type {DealCoupon} from '../state/deal';

/** Shows the code of the redeemed coupon for a few seconds, so that staff can note it down. */
export const RedeemedBanner = ({coupon, isVisible}: {coupon: DealCoupon; isVisible: boolean}) => (
  <OverApp animationType="fade" visible={isVisible}>
    <View style={styles.banner} testID="redeem_success">
      <View style={styles.tint}>
        <View style={styles.title}>
          <Icon color={Gray.white} name="CheckCircleOutline" />
          <AppText color={Gray.white} fontSize="S16" fontWeight="Bold" role="alert">
            {t('deal.redeem.success')}
          </AppText>
        </View>
        <AppText color={Gray.white}>{t('deal.redeem.redeemedCode', {value: coupon.code ?? ''})}</AppText>
        <AppText color={Gray.white}>{t('deal.redeem.orderId', {value: coupon.orderId ?? ''})}</AppText>
        <AppText color={Gray.white} numberOfLines={2}>
          {coupon.dealTitle}
        </AppText>
      </View>
    </View>
  </OverApp>
);

/**
 * `tint` and `banner` share one radius, or the corners of one would show beyond the other. The
 * width is 92% up to 480: 368 in a parent 400 wide, and 480 from about 522.
 */
const styles = StyleSheet.create({
  banner: {
    alignSelf: 'center',
    width: '92%',
    maxWidth: 480,
    marginTop: 72,
    borderRadius: Radius.R8,
    // Opaque, so that staff can read the code above the page.
    backgroundColor: Gray.white,
  },
  tint: {padding: Space.S16, borderRadius: Radius.R8, backgroundColor: opacity(colors.accent, 0.8)},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
});

/*
 * Shows the voucher's policy text, its QR picture and its code, depending on the order's status.
 * The code is also there as selectable text, so staff can still use it when the voucher has no
 * picture.
 */
import {Image, StyleSheet, View} from 'react-native';

import {ORDER_STATUS} from '@/base/constants/orders';
import {hasLeftOrEnded} from '@/shared/orders/orderEnd';
import {AppText} from '@/ui/AppText';
import {Frame, Gray, Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';

/** A partner's voucher for staff to scan. Shown from the acceptance of the order until the order leaves the shop. */
export function VoucherCouponQRCode() {
  const {voucherPartnerCode: voucher, orderStatus} = useOpenOrder();
  // Past this line the voucher exists, so its fields are read without further checks. Only the
  // picture's URL may still be missing.
  if (!voucher || orderStatus === ORDER_STATUS.CREATED || hasLeftOrEnded(orderStatus)) return null;
  return (
    <View style={styles.band}>
      <View style={styles.box} testID="orderDetail_voucher">
        <AppText fontWeight="Bold" fontSize="S16" textAlign="center">
          {voucher.policyText}
        </AppText>
        {voucher.qrCodeUrl ? (
          <Image source={{uri: voucher.qrCodeUrl}} style={styles.code} resizeMode="contain" />
        ) : null}
        <AppText fontWeight="Bold" fontSize="S18" selectable>
          {voucher.code}
        </AppText>
      </View>
    </View>
  );
}

/**
 * `code` needs a fixed size, since React Native doesn't take one from a remote image.
 */
const styles = StyleSheet.create({
  band: {padding: Space.S16, paddingTop: 0, backgroundColor: Gray[25]},
  box: {...Frame, alignItems: 'center', gap: Space.S8, padding: Space.S16, backgroundColor: Gray.white},
  code: {width: 180, height: 180},
});

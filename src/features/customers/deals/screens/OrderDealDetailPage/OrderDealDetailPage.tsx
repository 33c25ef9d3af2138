/*
 * Draws a coupon from the route parameters as a receipt, or `NoResults` without one.
 * `getFinalState` turns the coupon's state into a name, an icon and a colour. `FinalState` uses
 * all three for the strip at the top, and `Summary` uses the name for a line with the date. The
 * prices follow between two zigzag edges.
 */
import {StyleSheet, View} from 'react-native';

import {dealState} from '@/base/constants/promotions';
import {colors} from '@/base/constants/styles';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {ZigzagBar} from '@/ui/ZigzagBar';
import {NoResults} from '../../components/NoResults';
import {branchText, toDateTimeParams} from '../../couponTexts';
import type {DealCoupon} from '../../state/deal';
import {Prices} from './Prices';

/** Returns how the page shows the coupon's final state, or undefined if the coupon can still be used. */
function getFinalState({orderState}: DealCoupon) {
  // Each name becomes the last part of two translation keys, such as `titleState.redeemed` and
  // `dateState.redeemed`, so a new name needs a text in both groups. `as const` keeps the names
  // and icons as literal types instead of plain strings.
  switch (orderState) {
    case dealState.REDEMPTION:
      return {name: 'redeemed', icon: 'CheckCircleOutline', color: colors.accent} as const;
    case dealState.CANCEL:
      return {name: 'canceled', icon: 'CloseCircleOutlined', color: Orange[600]} as const;
    case dealState.EXPIRE:
      return {name: 'expired', icon: 'CloseCircleOutlined', color: Gray[500]} as const;
    // `PAID` ends here, and so does a missing or unknown state. Such a coupon gets neither the
    // strip nor the second date.
    default:
      return undefined;
  }
}

/** The details of one coupon, in the form of a receipt. */
const OrderDealDetailPage: Screen<{title?: string; deal?: DealCoupon} | undefined> = ({route: {params}}) => {
  const coupon = params?.deal;
  return (
    <CustomSafeAreaView style={styles.screen}>
      {coupon ? (
        <ScrollView contentContainerStyle={styles.page}>
          <FinalState coupon={coupon} />
          <Summary coupon={coupon} />
          <ZigzagBar />
          <Prices coupon={coupon} />
          <ZigzagBar rotate="180deg" />
        </ScrollView>
      ) : (
        <NoResults />
      )}
    </CustomSafeAreaView>
  );
};

function FinalState({coupon}: {coupon: DealCoupon}) {
  const finalState = getFinalState(coupon);
  if (!finalState) return null;
  return (
    <View style={[styles.finalState, {backgroundColor: finalState.color}]}>
      <Icon color={Gray.white} name={finalState.icon} />
      <AppText color={Gray.white} fontSize="S16" fontWeight="Bold" role="heading">
        {t(`deal.orderDealDetail.titleState.${finalState.name}`)}
      </AppText>
    </View>
  );
}

/**
 * Shared by the order date and the date of the final state, so that both lines look alike.
 */
const DAY = 'DD MMM YYYY';

function Summary({coupon}: {coupon: DealCoupon}) {
  const {businessBranch, code, couponId, creationTime, displayTime, orderId, orderState} = coupon;
  // Without a time, the state is dropped here, so that no line with an empty date appears. The
  // strip at the top doesn't depend on the time and still shows the state.
  const finalState = displayTime ? getFinalState(coupon) : undefined;
  const date = finalState && t(`deal.orderDealDetail.dateState.${finalState.name}`, toDateTimeParams(displayTime, DAY));
  // The date and the branch are joined by a space, and `trim` removes it when the branch text is
  // empty. The code is shown for redeemed coupons alone. A null id leaves its label with an empty
  // value.
  return (
    <View style={styles.summary}>
      <AppText>{t('deal.orderDealDetail.dateState.order', toDateTimeParams(creationTime, DAY))}</AppText>
      {date ? <AppText>{`${date} ${branchText(businessBranch)}`.trim()}</AppText> : null}
      {orderState === dealState.REDEMPTION && (
        <AppText color={colors.accent} fontWeight="Bold">
          {t('deal.orderDealDetail.redeemedCode', {value: code ?? ''})}
        </AppText>
      )}
      <AppText fontWeight="Bold">{t('deal.orderDealDetail.orderId', {value: orderId ?? ''})}</AppText>
      {/* In spite of its key, this text is about the coupon's id. */}
      <AppText fontWeight="Bold">{t('deal.orderDealDetail.dealId', {value: couponId ?? ''})}</AppText>
    </View>
  );
}

export default OrderDealDetailPage;

/**
 * `finalState` has no background here, since its colour depends on the coupon and is added at
 * render.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: Column.Form,
  finalState: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Space.S8, padding: Space.S12},
  summary: {gap: Space.S4, padding: Space.S16, backgroundColor: Gray[25]},
});

/*
 * Draws the block with the order's total. TotalPrice chooses between two views: the customer's
 * price, or the restaurant's income followed by the two amounts it comes from. Both views use
 * Total, which adapts its layout to the device's font scale and can carry a badge for paid orders.
 * A press on the badge sets a flag in the store's state for the page. The amounts are taken from
 * the order or from customerPrice and only formatted here.
 */
import type {ReactNode} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {useGovernmentCampaignEnabled} from '@/config/flags';
import {isPartlyUnpaid} from '@/features/orders/order/operations/orderUpdatePending';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {customerPrice} from '@/shared/orders/customerPrice';
import {DiscountPromotionType, SourceOfFund} from '@/shared/orders/orderKinds';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Red, Space} from '@/ui/tokens';
import {WalletLogo} from '../../../pictures/WalletLogo';
import {useOpenOrder} from '../../../useOpenOrder';

/**
 * Tests the keys of DiscountPromotionType, not its values. Object.hasOwn ignores inherited names,
 * so a type such as "toString" doesn't match, as it would with `in`.
 */
const isDiscountPromotion = ({type}: {type?: string | null}) => Object.hasOwn(DiscountPromotionType, type ?? '');

/** True if the platform or a partner may pay a part of a discount. */
function hasOutsideDiscount(order: OrderDetail): boolean {
  // Who pays for the coupon isn't checked here: any coupon in the list, or the older flag, is
  // enough.
  if (order.coupons.length > 0 || order.couponApplied) return true;
  // Looks at the first discount promotion only, as getRestaurantPromotion does. Without one, the
  // empty list makes the test below false.
  const subsidies = order.minimumPurchasePromotions.find(isDiscountPromotion)?.subsidies ?? [];
  // One payer other than the restaurant is enough. Subsidies from the restaurant and a partner
  // give true; a subsidy from the restaurant alone gives false, and so does a promotion that isn't
  // applied.
  return Boolean(order.isPromotionApplied) && subsidies.some(({type}) => type !== SourceOfFund.RESTAURANT);
}

/**
 * The price that the customer pays. If the restaurant gets its money from a government campaign and from the platform,
 * shows the restaurant's income instead, with both parts. The label is "Total" in both cases.
 */
export function TotalPrice() {
  const order = useOpenOrder();
  // Both conditions are needed. An order in a campaign without an outside discount still shows the
  // customer's total.
  const hasTwoSources = Boolean(order.governmentCampaign?.campaignType) && hasOutsideDiscount(order);
  return <View style={styles.block}>{hasTwoSources ? <IncomeFromTwoSources /> : <CustomerTotal />}</View>;
}

function CustomerTotal() {
  const order = useOpenOrder();
  // Electronic payment alone doesn't earn the badge: it is left out while a part of the price is
  // still unpaid, as after a change to the order.
  return <Total amount={customerPrice(order)} isPaid={order.payment?.epayment && !isPartlyUnpaid(order)} />;
}

function IncomeFromTwoSources() {
  // In this view totalPrice is the campaign's part, not the sum. The sum in the top row is
  // revenueAmount.
  const {governmentCampaign, revenueAmount, totalPrice, epaymentRevenueAmount} = useOpenOrder();
  const isPaidBadgeEnabled = useGovernmentCampaignEnabled();
  // Both sides must have confirmed. With only the customer's time or only the restaurant's, the
  // payment doesn't count as confirmed.
  const isPaymentConfirmed = Boolean(
    governmentCampaign?.customerConfirmTime && governmentCampaign.restaurantConfirmTime,
  );
  return (
    <>
      <Total amount={revenueAmount} isPaid={isPaidBadgeEnabled && isPaymentConfirmed} />
      <IncomePart icon={<WalletLogo />} text={t('order.governmentCampaign.fromTungnern')} amount={totalPrice} />
      <IncomePart
        icon={<Icon name="RoamlyLogo" width={30} height={30} />}
        text={t('order.governmentCampaign.fromepayment')}
        amount={epaymentRevenueAmount}
      />
    </>
  );
}

type Amount = number | null | undefined;

function Total({amount, isPaid}: {amount: Amount; isPaid?: boolean}) {
  // In one line, enlarged texts would push the last digits off the screen.
  const canWrap = useWindowDimensions().fontScale > 1;
  // At a font scale of 1 the row stays on one line. At 1.3, for example, it may wrap, and the
  // label and amount switch to the wrapped styles.
  return (
    <View style={[styles.row, canWrap && styles.wrap]}>
      <AppText fontWeight="Bold" fontSize="S16" style={canWrap ? styles.wrappedLabel : styles.label}>
        {t('order.order_subtotal')}
      </AppText>
      {isPaid && <PaidBadge />}
      <AppText
        fontWeight="Bold"
        fontSize="S24"
        color={Red[600]}
        style={canWrap && styles.wrappedAmount}
        testID="orderDetail_totalPrice"
      >
        {formatAmount(amount)}
      </AppText>
    </View>
  );
}

function PaidBadge() {
  const dispatch = useAppDispatch();
  // The press only sets visiblePaidModal in the store; this component keeps no state of its own
  // for the modal.
  const showPaidModal = () => dispatch(eventOrderDetailPage.setOrderDetailPage({visiblePaidModal: true}));
  return (
    <TouchableOpacity onPress={showPaidModal} hitSlop={8} style={styles.paid} testID="orderDetail_paid">
      <Icon name="InfoCircle" width={20} height={20} color={Red[600]} />
      <View style={styles.box}>
        <AppText fontWeight="Bold" color={Red[600]}>
          {t('order.order_subtotal_paid')}
        </AppText>
      </View>
    </TouchableOpacity>
  );
}

const IncomePart = ({icon, text, amount}: {icon: ReactNode; text: string; amount: Amount}) => (
  <View style={styles.row}>
    {icon}
    <AppText fontSize="S16" style={styles.label}>
      {text}
    </AppText>
    <AppText fontSize="S16">{formatAmount(amount)}</AppText>
  </View>
);

/**
 * `label` has flex 1, which gives it a base width of 0, so its text would not make the row wrap.
 * `wrappedLabel` grows and shrinks but keeps the text's own width as its base, so a long label can
 * push the amount to the next line. There the automatic left margin keeps the amount at the right
 * edge.
 */
const styles = StyleSheet.create({
  block: {
    gap: Space.S8,
    marginTop: Space.S8,
    marginHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: Gray[100],
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  label: {flex: 1},
  wrap: {flexWrap: 'wrap'},
  wrappedLabel: {flexGrow: 1, flexShrink: 1},
  wrappedAmount: {flexShrink: 1, marginLeft: 'auto'},
  paid: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  box: {paddingHorizontal: Space.S6, borderWidth: 1, borderColor: Red[600], borderRadius: Radius.R4},
});

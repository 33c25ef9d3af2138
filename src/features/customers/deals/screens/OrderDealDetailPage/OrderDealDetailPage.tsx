import {StyleSheet, View} from 'react-native';

import {dealState} from '@/base/constants/promotions';
import {colors} from '@/base/constants/styles';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Path, Svg} from '@/ui/svg';
import {Column, Gray, Orange, Space} from '@/ui/tokens';
import {ZigzagBar} from '@/ui/ZigzagBar';
import {NoResults} from '../../components/NoResults';
import {branchText, toDateTimeParams} from '../../couponTexts';
import {deductionsOf} from '../../figures';
import type {DealCoupon} from '../../state/deal';

/** Returns how the page shows the coupon's final state, or undefined if the coupon can still be used. */
function getFinalState({orderState}: DealCoupon) {
  switch (orderState) {
    case dealState.REDEMPTION:
      return {name: 'redeemed', icon: 'CheckCircleOutline', color: colors.accent} as const;
    case dealState.CANCEL:
      return {name: 'canceled', icon: 'CloseCircleOutlined', color: Orange[600]} as const;
    case dealState.EXPIRE:
      return {name: 'expired', icon: 'CloseCircleOutlined', color: Gray[500]} as const;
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

const DAY = 'DD MMM YYYY';

function Summary({coupon}: {coupon: DealCoupon}) {
  const {businessBranch, code, couponId, creationTime, displayTime, orderId, orderState} = coupon;
  const finalState = displayTime ? getFinalState(coupon) : undefined;
  const date = finalState && t(`deal.orderDealDetail.dateState.${finalState.name}`, toDateTimeParams(displayTime, DAY));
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
      <AppText fontWeight="Bold">{t('deal.orderDealDetail.dealId', {value: couponId ?? ''})}</AppText>
    </View>
  );
}

const Bag = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none">
    <Path
      d="M5.5 8h13l1 12.5h-15zM9 10.5V7a3 3 0 0 1 6 0v3.5"
      stroke={Gray[700]}
      strokeWidth={1.5}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

function Prices({coupon}: {coupon: DealCoupon}) {
  const {dealTitle, orderState, price, revenue} = coupon;
  const deductions = deductionsOf(coupon, 'deal.orderDealDetail');
  return (
    <View style={styles.prices}>
      <View style={styles.heading}>
        <Bag />
        <AppText fontSize="S20" fontWeight="Bold" role="heading">
          {t('deal.title')}
        </AppText>
      </View>
      <AppText fontWeight="Bold">{t('deal.orderDealDetail.list')}</AppText>
      <View style={[styles.row, styles.ruled]}>
        <AppText color={Gray[550]}>{t('deal.orderDealDetail.dealList')}</AppText>
        <AppText color={Gray[550]}>{t('deal.orderDealDetail.total')}</AppText>
      </View>
      <View style={[styles.row, styles.ruled]}>
        <AppText style={styles.label}>{dealTitle}</AppText>
        <AppText>{formatAmount(price)}</AppText>
      </View>
      {deductions.length > 0 && (
        <View style={[styles.deductions, styles.ruled]}>
          {deductions.map(({label, amount}) => (
            <View key={label} style={styles.row}>
              <AppText color={Gray[550]} style={styles.label}>
                {label}
              </AppText>
              <AppText color={Gray[550]}>{formatAmount(-amount)}</AppText>
            </View>
          ))}
        </View>
      )}
      {orderState !== dealState.PAID && (
        <View style={styles.row}>
          <AppText color={Gray[550]} fontSize="S18" fontWeight="Bold">
            {t('deal.orderDealDetail.totalPrice')}
          </AppText>
          <AppText
            color={orderState === dealState.REDEMPTION ? colors.accent : undefined}
            fontSize="S18"
            fontWeight="Bold"
            testID="orderDealDetail_total"
          >
            {formatAmount(revenue)}
          </AppText>
        </View>
      )}
      {orderState !== dealState.PAID && <View style={styles.doubleRule} />}
    </View>
  );
}

export default OrderDealDetailPage;

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: Column.Form,
  finalState: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: Space.S8, padding: Space.S12},
  summary: {gap: Space.S4, padding: Space.S16, backgroundColor: Gray[25]},
  prices: {gap: Space.S8, padding: Space.S16},
  heading: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  row: {flexDirection: 'row', justifyContent: 'space-between', gap: Space.S12},
  label: {flexShrink: 1},
  deductions: {gap: Space.S4},
  ruled: {paddingBottom: Space.S8, borderBottomWidth: 1, borderBottomColor: Gray[100]},
  doubleRule: {height: 4, borderTopWidth: 1, borderBottomWidth: 1, borderColor: Gray[150]},
});

/*
 * Draws a customer's coupon as a row that opens the coupon's page. The left side identifies the
 * coupon by id, branch, title and time. The right side depends on the state: a redeemed coupon
 * shows its revenue and its code, and the name of the state appears if the list asks for it.
 */
import {StyleSheet, View} from 'react-native';

import {dealState} from '@/base/constants/promotions';
import {colors} from '@/base/constants/styles';
import {navigate} from '@/base/navigate';
import {formatDate} from '@/i18n/dates';
import {formatAmount} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Red, Space} from '@/ui/tokens';
import {branchText, mapDealState} from '../couponTexts';
import type {DealCoupon} from '../state/deal';

/**
 * Lists that mix several states need `displayState`. Where it is false, a coupon that isn't
 * redeemed has an empty right side.
 */
type Props = {item: DealCoupon; displayState: boolean};

/** A customer's coupon. `displayState`: also names the coupon's state. */
export const DealItem = memo(function DealItem({item, displayState}: Props) {
  const {businessBranch, code, couponId, dealTitle, displayTime, orderState, revenue} = item;
  // Becomes an empty string without an id. `String(undefined)` would show the word "undefined".
  const id = String(couponId ?? '');
  const isRedeemed = orderState === dealState.REDEMPTION;
  const isCanceled = orderState === dealState.CANCEL;
  // The whole coupon travels as a route parameter along with the id as title, so the page can show
  // it from this data. A canceled coupon differs in color and weight, and just where the state is
  // shown.
  return (
    <TouchableOpacity
      onPress={() => navigate('orderDealDetailPage', {title: id, deal: item})}
      style={styles.row}
      testID="dealItem"
    >
      <View style={styles.left}>
        <View style={styles.line}>
          <View style={styles.dot} />
          <AppText color={Gray[650]} fontSize="S12" style={styles.id}>
            {id}
          </AppText>
          <AppText color={Gray[550]} fontSize="S12" numberOfLines={1} style={styles.shrink}>
            {branchText(businessBranch)}
          </AppText>
        </View>
        <AppText fontSize="S16" fontWeight="Medium" numberOfLines={1}>
          {dealTitle}
        </AppText>
        <AppText color={Gray[550]} fontSize="S12">
          {formatDate(displayTime, 'DD MMM YYYY HH:mm')}
        </AppText>
      </View>
      <View style={styles.right}>
        {isRedeemed && (
          <AppText fontSize="S16" fontWeight="Medium">
            {`${formatAmount(revenue)}฿`}
          </AppText>
        )}
        {displayState && (
          <AppText color={isCanceled ? Red[600] : Gray[550]} fontWeight={isCanceled ? 'Bold' : 'Regular'}>
            {mapDealState(orderState)}
          </AppText>
        )}
        {isRedeemed && (
          <AppText color={colors.accent} fontWeight="Bold">
            {code}
          </AppText>
        )}
      </View>
    </TouchableOpacity>
  );
});

/**
 * Diameter of the dot. The styles below derive from it, so that it can change in one place: a
 * radius of 12 / 2 = 6 makes the square a circle.
 */
const DOT = 12;

/**
 * The id moves left by 6, half the dot, so its gray background begins behind the dot's center. Its
 * left padding of 12 then starts the text 6 after the dot's right edge. The dot needs its
 * `zIndex`, since the id comes later and would be drawn over it.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Space.S12,
    paddingVertical: Space.S12,
    paddingHorizontal: Space.S16,
    borderBottomWidth: 1,
    borderBottomColor: Gray[50],
  },
  left: {flex: 1, gap: Space.S2},
  right: {alignItems: 'flex-end'},
  line: {flexDirection: 'row', alignItems: 'center'},
  shrink: {flexShrink: 1, marginLeft: Space.S8},
  // The dot covers the left end of the id.
  dot: {zIndex: 1, width: DOT, height: DOT, borderWidth: 3, borderColor: Orange[600], borderRadius: DOT / 2},
  id: {
    marginLeft: -DOT / 2,
    paddingLeft: DOT,
    paddingRight: Space.S8,
    borderRadius: 10,
    backgroundColor: Gray[50],
  },
});

/*
 * Renders one order discount of the list: the minimum amount on the left, then title, period and
 * badges. The row compares its amount with that of the row above, which it reads from the store by
 * index, so that a run of equal amounts is labelled once. What depends on time, such as the grey
 * look and the days until the start, comes from `getDisplayState`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Orange, Radius, Space} from '@/ui/tokens';

import {getDisplayState, periodText, titleOf} from '../orderDiscountTexts';

/**
 * `index` has to be the item's position in `minimumPurchasePromotions.data`. With an index from a
 * filtered or sorted copy, the row would compare itself with the wrong neighbour.
 */
type Props = {item: MinimumPurchasePromotion; index: number; onPress: () => void};

/** The row of an order discount. If several rows have the same minimum amount, only the first one shows it. */
export function BillDiscountItem({item, index, onPress}: Props) {
  const {minimumAmount} = item.info;
  // For the first row this reads index -1, which gives undefined. The selector returns a plain
  // amount, so changes elsewhere in the list don't render this row again.
  const amountOfRowAbove = useAppSelector(
    ({promotion}) => promotion.minimumPurchasePromotions.data[index - 1]?.info.minimumAmount,
  );
  // `??` makes null and undefined equal, so two rows without an amount count as the same. With the
  // amounts 100, 100 and 200, the first and the third row show theirs. A row without an amount at
  // the top of the list shows none.
  const isFirstOfAmount = (minimumAmount ?? undefined) !== (amountOfRowAbove ?? undefined);
  // `daysToStart` is compared with undefined below, so that a value of 0 would still be shown.
  // `status` is handed on to `periodText`.
  const {status, isGrey, daysToStart} = getDisplayState(item);
  return (
    <TouchableOpacity onPress={onPress} style={styles.row} testID={`promotionItem_${item.promotionId}`}>
      <View style={styles.amountColumn}>
        {isFirstOfAmount && (
          <View style={[styles.amount, isGrey && styles.grey]}>
            <AppText fontWeight="Medium" textAlign="center" color={isGrey ? Gray[500] : Orange[600]}>
              {t('minimumPurchasePromotion.listItem.minimumAmount', {value: formatNumber(minimumAmount, '0,0')})}
            </AppText>
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.title}>
          <AppText fontWeight="Bold" numberOfLines={1} style={styles.text}>
            {titleOf(item)}
          </AppText>
          {daysToStart !== undefined && (
            <AppText fontSize="S12" color={Green[600]}>
              {t('minimumPurchasePromotion.listItem.comingSoonDiff', {value: daysToStart})}
            </AppText>
          )}
          {item.new && (
            <Badge size="small" text={t('common.new')} backgroundColor={Green[600]} textColor={Gray.white} />
          )}
        </View>
        <AppText fontSize="S12" color={Gray[550]}>
          {periodText(item, status)}
        </AppText>
        {!item.isEditable && (
          <Badge
            size="small"
            text={t('minimumPurchasePromotion.qxPromotion')}
            backgroundColor={Green[600]}
            textColor={Gray.white}
          />
        )}
      </View>
      <Icon name="RightArrow" color={Gray[400]} />
    </TouchableOpacity>
  );
}

/**
 * `amountColumn` has a fixed width and is rendered even when it is empty, which keeps the texts of
 * all rows aligned below each other.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    paddingVertical: Space.S12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Gray[100],
  },
  amountColumn: {width: 96},
  amount: {padding: Space.S8, borderRadius: Radius.R8, backgroundColor: Orange[10]},
  grey: {backgroundColor: Gray[50]},
  texts: {flex: 1, gap: Space.S2},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  text: {flexShrink: 1},
});

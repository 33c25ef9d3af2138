/*
 * Renders a card with the discounts that an edit takes from the customer: first the promotion
 * items, then badges for lost promotions and coupons. Everything comes from the `EditSummary`
 * passed in, and the card keeps no state. `UnavailableList` decides which sections appear and how
 * they are numbered, and the two helpers above it draw the rows and the badges.
 */
import {StyleSheet, View} from 'react-native';

import {Stamp} from '@/features/orders/order/pictures/Stamp';
import {isThaiLocale, t} from '@/i18n/i18n';
import {CouponCategory} from '@/shared/orders/orderKinds';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Icon} from '@/ui/Icon';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {FontWeight, Gray, Radius, Red, Space, Yellow} from '@/ui/tokens';

import type {EditSummary} from '../../saveOrReviewEdit';

/** All promotion items that the customer can't order any more, with a warning below them. */
const UnavailableItem = ({list}: {list: EditSummary['unavailablePromotionItems']}) => (
  <>
    {list.map(({name, minimumPurchase, isExcludePromotion}, index) => {
      // `isExcludePromotion`: items with a discount don't count towards the minimum.
      const minimumText = isExcludePromotion ? 'qxPromotionExcludePromotionPrice' : 'qxPromotionPrice';
      // The index keeps the keys unique if two items share a name: two items "Tea" get "0 Tea" and
      // "1 Tea". A missing minimum is shown as 0.
      return (
        <View key={`${index} ${name}`} style={styles.item}>
          <View style={styles.text}>
            <AppText fontWeight="Medium" fontSize="S16">
              {name}
            </AppText>
            <AppText color={Red[600]}>{t(`editOrder.summary.${minimumText}`, {price: minimumPurchase ?? 0})}</AppText>
          </View>
          <Stamp text={isThaiLocale() ? 'สั่งไม่ได้' : 'Unavailable'} color={Red[600]} fontSize="S12" />
        </View>
      );
    })}
    <View style={styles.warning}>
      <Icon name="WarningCircleFilled" width={20} height={20} color={Yellow[700]} />
      <View style={styles.text}>
        <TextMultipleStyle stylePositions={[undefined, FontWeight.Bold]}>
          {t('editOrder.summary.cannotAddAgain')}
        </TextMultipleStyle>
      </View>
    </View>
  </>
);

/**
 * Asks for no more than the minimum purchase, so that promotions and coupons both fit. `badgeType`
 * picks the look as well as the text: promotions are `flagged`, both kinds of coupon are `old`.
 */
type BadgeProps = {
  list: {minimumPurchase?: number | null}[];
  /** Key of the badge's text. */
  badgeType: 'promotionPrice' | 'couponPrice' | 'deliveryCouponPrice';
};

/** A badge for each discount that the customer loses, with its minimum purchase. */
const UnavailableBadgeItem = ({list, badgeType}: BadgeProps) =>
  list.map(({minimumPurchase}, index) => (
    <Badge
      key={index}
      look={badgeType === 'promotionPrice' ? 'flagged' : 'old'}
      startIcon={<Icon name="WarningCircleFilled" width={16} height={16} color={Gray[500]} />}
      text={t(`editOrder.summary.${badgeType}`, {price: minimumPurchase ?? 0})}
      numberOfLines={0}
    />
  ));

/** What staff have to tell the customer before they save the edit. */
export function UnavailableList({summary}: {summary: EditSummary}) {
  const {unavailablePromotionItems: items, unavailableMinimumPurchasePromotions: promotions} = summary;
  const coupons = summary.unavailableCoupons;
  // Goods and delivery coupons arrive in one list but have different badge texts, so they are
  // split by category here.
  const couponsFor = (wanted: string) => coupons.filter(({category}) => category === wanted);
  const hasItems = items.length > 0;
  // One entry in either list is enough: no promotions and one coupon give 0 + 1 = 1, so the
  // section appears.
  const hasDiscounts = promotions.length + coupons.length > 0;
  // The numbers follow what is shown. With items and discounts, the sections are "1." and "2."
  // with a divider between them. With discounts alone, that section becomes "1." and the divider
  // is dropped.
  return (
    <View style={styles.card}>
      <AppText role="heading" fontWeight="Bold" fontSize="S16">
        {t('editOrder.summary.customerList')}
      </AppText>
      {hasItems && (
        <>
          <AppText fontWeight="Medium">{`1.${t('editOrder.summary.cannotAppliedQxPromotion')}`}</AppText>
          <UnavailableItem list={items} />
        </>
      )}
      {hasItems && hasDiscounts && <View style={styles.divider} />}
      {hasDiscounts && (
        <>
          <AppText fontWeight="Medium">
            {`${hasItems ? 2 : 1}.${t('editOrder.summary.cannotAppliedProOrCoupon')}`}
          </AppText>
          <UnavailableBadgeItem list={promotions} badgeType="promotionPrice" />
          <UnavailableBadgeItem list={couponsFor(CouponCategory.Goods)} badgeType="couponPrice" />
          <UnavailableBadgeItem list={couponsFor(CouponCategory.Delivery)} badgeType="deliveryCouponPrice" />
        </>
      )}
    </View>
  );
}

/**
 * `text` takes the width that the stamp or the icon leaves in its row, so a long text wraps
 * instead of pushing its neighbour out.
 */
const styles = StyleSheet.create({
  card: {gap: Space.S8, padding: Space.S12, borderWidth: 1, borderColor: Gray[150], borderRadius: Radius.R8},
  item: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {flex: 1},
  warning: {
    flexDirection: 'row',
    gap: Space.S8,
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Yellow[10],
  },
  divider: {height: 1, backgroundColor: Gray[100]},
});

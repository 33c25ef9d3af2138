/*
 * Fills the place of an empty promotion list with a picture and texts that fit the kind selected
 * in the store. The kinds are checked one after the other: delivery promotions, then everything
 * else except order discounts, and at last order discounts. These show either a page about their
 * benefits or a short text, and both lead to the same help.
 */
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {FilterPromotionType, PromotionType} from '@/shared/promotions/kinds';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {EmptyList} from '@/ui/EmptyList';
import {Gray, Orange} from '@/ui/tokens';

import {openOrderDiscountHelp} from '../create/openOrderDiscountHelp';
import {PromotionBenefit} from '../create/PromotionBenefit';
import {RoundPicture} from './RoundPicture';

/** Explains the selected kind of promotion. */
export function EmptyPromotionList() {
  const kind = useAppSelector(({promotion}) => promotion.ui.type);
  // Strictly 0: any other value, even undefined, doesn't count as "none".
  const hasNoOrderDiscounts = useAppSelector(
    ({promotion}) => promotion.minimumPurchasePromotions.numberOfEntities === 0,
  );
  const {enabled} = useRemoteConfigValue('minimumPurchasePromotionBenefit');

  if (FilterPromotionType.includes(kind)) {
    return (
      <EmptyList
        picture={<RoundPicture name="DiscountTag" size={120} />}
        title={t('promotion.emptyList.title')}
        text={t('promotion.emptyList.description')}
      />
    );
  }
  // From here on, the kind isn't a delivery promotion. After this branch, it can only be an order
  // discount.
  if (kind !== PromotionType.MINIMUM_PURCHASE_PROMOTION) {
    return (
      <EmptyList
        picture={<RoundPicture name="Coupon" size={120} color={Gray[400]} backgroundColor={Gray[50]} />}
        title={t('promotionList.noPromotion')}
        text={t('promotionList.noPromotionDescription')}
        testID="promotionList_noPromotion"
      />
    );
  }
  if (enabled && hasNoOrderDiscounts) return <PromotionBenefit onLearnMore={openOrderDiscountHelp} />;
  // Shown if the benefits are switched off remotely, or if the shop has order discounts although
  // this list is empty.
  return (
    <EmptyList
      picture={<RoundPicture name="Receipt" size={120} />}
      title={t('minimumPurchasePromotion.emptyList.title')}
      text={
        <>
          {t('minimumPurchasePromotion.emptyList.description')}
          <AppText role="link" color={Orange[600]} onPress={openOrderDiscountHelp}>
            {` ${t('minimumPurchasePromotion.emptyList.learnMore')}`}
          </AppText>
        </>
      }
    />
  );
}

import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {DiscountType} from '@/shared/promotions/kinds';
import type {RestPromotion} from '@/shared/promotions/state/promotion';

import {fieldsOf, type PromotionFields} from '../records';
import {PromotionRow} from './PromotionRow';

type Props = {item: RestPromotion; onPress: () => void};

function discountText({discountType, discountAmount}: PromotionFields) {
  const value = formatNumber(discountAmount, '0,0');
  switch (discountType) {
    case DiscountType.Amount:
      return t('promotionList.amountDiscount', {value});
    case DiscountType.Percentage:
      return t('promotionList.percentDiscount', {value});
    case DiscountType.Replace:
      return t('promotionList.newPriceDiscount', {value});
    default:
      return undefined;
  }
}

/** Of the store front. */
export function OfflinePromotionItem({item, onPress}: Props) {
  const fields = fieldsOf(item);
  const {name, image, discountType, type, color} = fields;
  const look = {url: image?.thumbnailUrl, promotionType: item.promotionType, discountType, type, color};
  return (
    <PromotionRow
      id={item.id}
      look={look}
      name={name}
      discount={discountText(fields)}
      period={fields}
      onPress={onPress}
    />
  );
}

/** What reward-card members get for their points. */
export function CRMPromotionItem({item, onPress}: Props) {
  const fields = fieldsOf(item);
  const {name, image, discountType, color, point} = fields;
  const look = {url: image?.thumbnailUrl, promotionType: item.promotionType, discountType, color};
  const discount = t('promotionList.usePoints', {value: point});
  return <PromotionRow id={item.id} look={look} name={name} discount={discount} period={fields} onPress={onPress} />;
}

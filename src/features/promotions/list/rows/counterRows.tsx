/*
 * Renders the two kinds of promotions that have no sold-out switch: store-front promotions and
 * rewards for points. Both read the REST record through `readPromotionFields` and hand
 * `PromotionRow` a text as the discount, not a `Prices` element.
 */
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {findDiscountRule} from '@/shared/promotions/discountRules';
import type {RestPromotion} from '@/shared/promotions/state/promotion';

import {type PromotionFields, readPromotionFields} from '../records';
import {PromotionRow} from './PromotionRow';

type Props = {item: RestPromotion; onPress: () => void};

/**
 * Returns undefined for a discount type without a rule, and `PromotionRow` then leaves out the
 * whole discount line.
 */
function discountText({discountType, discountAmount}: PromotionFields) {
  const rule = findDiscountRule(discountType);
  return rule && t(rule.textInList, {value: formatNumber(discountAmount, '0,0')});
}

/** The row of a store-front promotion. */
export function OfflinePromotionItem({item, onPress}: Props) {
  const fields = readPromotionFields(item);
  const {name, image, discountType, type, color} = fields;
  // `type` is passed only here, since it tells whether a store-front promotion reduces the bill or
  // single items.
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

/** The row of a reward that members of the reward card get for their points. */
export function CRMPromotionItem({item, onPress}: Props) {
  const fields = readPromotionFields(item);
  // `point` may be a number or a text and is shown unformatted, so 5 and "5" look the same.
  const {name, image, discountType, color, point} = fields;
  const look = {url: image?.thumbnailUrl, promotionType: item.promotionType, discountType, color};
  const discount = t('promotionList.usePoints', {value: point});
  return <PromotionRow id={item.id} look={look} name={name} discount={discount} period={fields} onPress={onPress} />;
}

/*
 * Shows a reward on the shared detail page for counter promotions and supplies the facts that are
 * special to it: the points it costs, its kind, its dates and its quota. The shared page gets
 * `Facts` as a component and calls for it with the fields of the promotion.
 */
import * as v from '@badrap/valita';

import type {Screen} from '@/base/screen';
import {tryRead} from '@/base/shape';
import {t} from '@/i18n/i18n';
import type {RestPromotion} from '@/shared/promotions/state/promotion';

import {CounterPromotionDetail} from '../../details/CounterPromotionDetail';
import {getDuration, getQuota} from '../../details/facts';
import {Information} from '../../details/Information';
import type {PromotionFields} from '../../records';

const Quota = v.object({limit: v.unknown().optional(), used: v.unknown().optional()});

function Facts(fields: PromotionFields) {
  const {point} = fields;
  // A quota that doesn't fit the shape leaves both values undefined instead of breaking the page.
  const {limit, used} = tryRead(Quota, fields.quota) ?? {};
  // Without points, or with 0, the rule has no value. With 50 points the text is built around 50.
  const rule = point ? t('promotionInfo.usePoints', {value: point}) : undefined;
  return (
    <>
      <Information icon="Coupon" name={t('promotionInfo.discountRule')} value={rule} />
      <Information icon="DiscountTag" name={t('promotionInfo.discountType')} value={t('promotionInfo.crm')} />
      <Information icon="Clock" name={t('promotionInfo.dateRange')} value={getDuration(fields)} />
      <Information name={t('promotionInfo.quota')} value={getQuota(limit, used)} />
    </>
  );
}

/** The detail page of a reward that members of the reward card get for their points. */
const CrmPromotionDetail: Screen<{promotionDetail?: RestPromotion}> = ({route}) => (
  <CounterPromotionDetail opened={route.params.promotionDetail} Facts={Facts} />
);

export default CrmPromotionDetail;

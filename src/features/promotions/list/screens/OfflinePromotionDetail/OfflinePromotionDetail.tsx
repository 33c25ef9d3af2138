/*
 * Hands the shared counter page the promotion from the route, together with a component that
 * renders its facts as three rows. The param is optional and is passed on as it is, so a route
 * without one gives that page undefined.
 */
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import type {RestPromotion} from '@/shared/promotions/state/promotion';

import {CounterPromotionDetail} from '../../details/CounterPromotionDetail';
import {getDuration, getTextDiscountType} from '../../details/facts';
import {Information} from '../../details/Information';
import type {PromotionFields} from '../../records';

/**
 * The middle row is fixed text and doesn't depend on the promotion; the other two are worked out
 * from its fields.
 */
const Facts = (fields: PromotionFields) => (
  <>
    <Information icon="Coupon" name={t('promotionInfo.discountRule')} value={getTextDiscountType(fields)} />
    <Information icon="DiscountTag" name={t('promotionInfo.discountType')} value={t('promotionInfo.storeFront')} />
    <Information icon="Clock" name={t('promotionInfo.dateRange')} value={getDuration(fields)} />
  </>
);

/** The detail page of a store-front promotion. */
const OfflinePromotionDetail: Screen<{promotionDetail?: RestPromotion}> = ({route}) => (
  <CounterPromotionDetail opened={route.params.promotionDetail} Facts={Facts} />
);

export default OfflinePromotionDetail;

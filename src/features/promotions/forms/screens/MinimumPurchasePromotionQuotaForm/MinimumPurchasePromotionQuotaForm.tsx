import {useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {PromotionStatus} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {eventPromotion} from '@/shared/promotions/state/promotion';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {useHeldShop} from '@/store/useHeldShop';
import {FormPage} from '@/ui/FormPage';
import {Spinner} from '@/ui/Spinner';

import {GiveWay} from '../../components/GiveWay';
import {Quotas} from '../../orderDiscount/Quotas';
import {toOrderDiscount} from '../../orderDiscount/request';
import {trackOrderDiscount} from '../../orderDiscount/trackOrderDiscount';
import {actionsMinimumPurchasePromotionPage} from '../../orderDiscount/validation';
import {MinimumPurchaseConfirmSheet} from './MinimumPurchaseConfirmSheet';

/** The first page tells the shop for which it was opened. */
type Params = {bundlePromotion?: boolean; businessId?: string};

function QuotaForm({businessId, bundlePromotion}: Params & {businessId: string}) {
  const dispatch = useAppDispatch();
  const [isConfirming, setConfirming] = useState(false);
  // Whoever comes back from another shop's page finds the new discount in the list.
  useHeldShop();

  const goOn = () => {
    if (!dispatch(actionsMinimumPurchasePromotionPage.validateQuota())) return;
    trackOrderDiscount('nextMinPurchaseProQuotaForm', bundlePromotion);
    setConfirming(true);
  };
  const [create, isCreating] = useOneAtATime(async () => {
    const {minimumPurchasePromotionPage: page, enablePromotionManagePage: quotas} = getStore().getState().ui;
    const {date, ...terms} = toOrderDiscount(page, quotas);
    const start = date.startDate;
    const input = {
      ...terms,
      businessId,
      date: {...date, endDate: page.endDate.value ?? start},
      isNoExpired: page.noExpired.value,
    };
    trackOrderDiscount('createMinPurchaseProFinish', bundlePromotion);
    const [, failure] = await execPromise(dispatch(actionsPromotion.createMinimumPurchasePromotionList(input)));
    if (failure) return;
    const {Active, ComingSoon} = PromotionStatus;
    dispatch(eventPromotion.setCurrentStatus(dateLib(start).isAfter(dateLib(), 'day') ? ComingSoon : Active));
    // The forms empty themselves when their first page goes.
    navigate('promotionList', {createdSuccess: true});
  });
  return (
    <FormPage button={t('common.next')} onPress={goOn} testID="orderDiscount_review">
      <Spinner visible={isCreating} />
      <Quotas />
      <MinimumPurchaseConfirmSheet callback={create} onClose={() => setConfirming(false)} visible={isConfirming} />
    </FormPage>
  );
}

/** The second page of a new discount on the whole bill: how often it may be used. */
const MinimumPurchasePromotionQuotaForm: Screen<Params> = ({route: {params}}) =>
  params.businessId ? (
    <QuotaForm bundlePromotion={params.bundlePromotion} businessId={params.businessId} />
  ) : (
    <GiveWay to="promotionList" />
  );

export default MinimumPurchasePromotionQuotaForm;

/*
 * Asks for the limits of a new order discount, has staff confirm all its terms and then creates
 * it. The terms from the first page are still in the store, and the route adds the shop and the
 * form's id. The order is fixed: `goOn` validates the quotas and opens the sheet, the sheet's
 * callback runs `create`, and a success clears the store and returns to the list.
 */
import {useState} from 'react';

import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {PromotionType} from '@/shared/promotions/kinds';
import {promotionTabOf} from '@/shared/promotions/promotionTabOf';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {FormPage} from '@/ui/FormPage';
import {Saving} from '@/ui/Saving';

import {Redirect} from '../../components/Redirect';
import {useBackToList} from '../../components/useBackToList';
import {makeOrderDiscount} from '../../orderDiscount/makeOrderDiscount';
import {Quotas} from '../../orderDiscount/Quotas';
import {trackOrderDiscount} from '../../orderDiscount/trackOrderDiscount';
import {actionsMinimumPurchasePromotionPage} from '../../orderDiscount/validation';
import {actionsEnablePromotionManagePage} from '../../state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from '../../state/minimumPurchasePromotionPage';
import {MinimumPurchaseConfirmSheet} from './MinimumPurchaseConfirmSheet';

/** Params from the first page. `formId`: the `useId()` of that page. `businessId`: the public id of its shop. */
type Params = {bundlePromotion?: boolean; businessId?: string; formId?: string};

function QuotaForm({businessId, bundlePromotion, formId = ''}: Params & {businessId: string}) {
  const dispatch = useAppDispatch();
  const backToList = useBackToList();
  const [isConfirming, setConfirming] = useState(false);

  const goOn = () => {
    // Invalid quotas keep the sheet closed, so `create` can rely on this check and doesn't
    // validate again.
    if (!dispatch(actionsMinimumPurchasePromotionPage.validateQuota())) return;
    trackOrderDiscount('nextMinPurchaseProQuotaForm', bundlePromotion);
    setConfirming(true);
  };
  const [create, isCreating] = useOneAtATime(async () => {
    // Keeps the form object as it was when creation began. It serves twice below: to notice
    // whether the store has changed since, and to choose the list's tab.
    const {minimumPurchasePromotionPage: form} = getStore().getState().ui;
    // Also sent if the creation fails.
    trackOrderDiscount('createMinPurchaseProFinish', bundlePromotion);
    const [, failure] = await execPromise(dispatch(makeOrderDiscount(formId, businessId)));
    // A failure leaves the store untouched, so staff can press the button again with the same
    // input.
    if (failure) return;
    // Don't reset another discount that staff have begun meanwhile.
    if (getStore().getState().ui.minimumPurchasePromotionPage === form) {
      // Terms and quotas are two separate parts of the store that describe one discount, so they
      // are reset together. Otherwise the next discount would begin with the old limits.
      dispatch(eventMinimumPurchasePromotionPage.resetMinimumPurchasePromotion());
      dispatch(actionsEnablePromotionManagePage.resetEnablePromotionManagePage());
    }
    // Uses the form kept from before the request, because the one in the store may just have been
    // reset and would no longer hold the created discount's start date.
    const tab = promotionTabOf(form.startDate.value);
    backToList({createdSuccess: true, promotionType: PromotionType.MINIMUM_PURCHASE_PROMOTION, tab});
  });
  return (
    <FormPage button={t('common.next')} onPress={goOn} testID="orderDiscount_review">
      <Saving visible={isCreating} />
      <Quotas />
      <MinimumPurchaseConfirmSheet callback={create} onClose={() => setConfirming(false)} visible={isConfirming} />
    </FormPage>
  );
}

/** The second page of a new order discount: its limits. */
const MinimumPurchasePromotionQuotaForm: Screen<Params> = ({route: {params}}) => {
  // Only the value of the first render decides whether the page is shown. The reset after a
  // creation may clear the amount, and a live check would then swap the page for the redirect
  // while `backToList` is leaving it.
  const minimumAmount = useAppSelector(({ui}) => ui.minimumPurchasePromotionPage.minimumAmount.value);
  // A deep link can pass a shop, but without the first page there is no discount to create.
  const [hadFirstPage] = useState(minimumAmount !== undefined);
  return hadFirstPage && params.businessId ? (
    <QuotaForm {...params} businessId={params.businessId} />
  ) : (
    <Redirect to="promotionList" />
  );
};

export default MinimumPurchasePromotionQuotaForm;

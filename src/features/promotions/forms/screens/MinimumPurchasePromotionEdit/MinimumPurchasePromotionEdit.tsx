/*
 * Edits an existing order discount, with its terms and limits together on one page.
 * `useInitOrderDiscountForms` prepares the store from the opened promotion, and the form sections
 * then work on that shared state. Saving validates both parts, reads the checked input back from
 * the store and passes it with the opened promotion to `updateOrderDiscount`. After a success, an
 * alert leads staff back through the handle of the back guard.
 */
import {useId, useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {FormPage} from '@/ui/FormPage';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {Saving} from '@/ui/Saving';

import {Redirect} from '../../components/Redirect';
import {AdvanceSetting} from '../../orderDiscount/AdvanceSetting';
import {DiscountForm} from '../../orderDiscount/DiscountForm';
import {MinimumAmount} from '../../orderDiscount/MinimumAmount';
import {PromotionDuration} from '../../orderDiscount/PromotionDuration';
import {Quotas} from '../../orderDiscount/Quotas';
import {toComparable, toForms} from '../../orderDiscount/request';
import {updateOrderDiscount} from '../../orderDiscount/updateOrderDiscount';
import {useInitOrderDiscountForms} from '../../orderDiscount/useInitOrderDiscountForms';
import {useOrderDiscount} from '../../orderDiscount/useOrderDiscount';
import {actionsMinimumPurchasePromotionPage} from '../../orderDiscount/validation';

const {validateForm, validateQuota} = actionsMinimumPurchasePromotionPage;

function Editor({shop, promotion}: {shop: Business; promotion: MinimumPurchasePromotion}) {
  const dispatch = useAppDispatch();
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  const [form] = useOrderDiscount();
  const quotas = useAppSelector(({ui}) => ui.enablePromotionManagePage);
  const isReady = useInitOrderDiscountForms(promotion);

  // `useOneAtATime` wraps the whole save, including the validation, and supplies the flag that
  // shows the saving overlay.
  const [save, isSaving] = useOneAtATime(async () => {
    // Both validations run before either result is tested. Joined directly with `&&`, an invalid
    // form would skip the check of the quotas, and staff would meet those errors only on a later
    // attempt.
    const isFormValid = dispatch(validateForm(shop));
    const areQuotasValid = dispatch(validateQuota());
    if (!isFormValid || !areQuotasValid) return;
    // Read from the store after the validations, since `form` and `quotas` belong to the render in
    // which this callback was made and would miss whatever the validations have written.
    const {minimumPurchasePromotionPage: checkedForm, enablePromotionManagePage: checkedQuotas} =
      getStore().getState().ui;
    const {publicId: businessId} = shop.businessInformation;
    const edited = {form: checkedForm, quotas: checkedQuotas};
    // The opened promotion is passed beside the edited input, so the update can tell which values
    // staff have changed.
    const [, failure] = await execPromise(dispatch(updateOrderDiscount(formId, promotion, edited, businessId)));
    // After a failure the page stays open with its input, and no success alert appears.
    if (failure) return;
    // The page closes when staff press OK. If the guard is gone by then, `guard.current` is null
    // and the press does nothing more.
    dispatch(
      actionsAlert.setCustomAlert(t('common.saved'), t('common.save_description'), [
        {text: t('common.ok'), onPress: () => guard.current?.back()},
      ]),
    );
  });
  if (!isReady) return null;
  // The baseline is the promotion as it was opened, converted to forms and then to the comparable
  // shape like the current input. Saving doesn't move this baseline, so `isChanged` stays true for
  // changed input while the success alert is open.
  const isChanged = !hasEqualContent(toComparable({form, quotas}), toComparable(toForms(promotion)));
  return (
    <FormPage button={t('promotion.edit_promotion')} onPress={save} testID="orderDiscount_save">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving visible={isSaving} />
      <MinimumAmount suggested={shop.dpqInformation?.suggestBasketSizes ?? []} />
      <DiscountForm />
      <PromotionDuration isEdit />
      <AdvanceSetting />
      <Quotas />
    </FormPage>
  );
}

/** The form keeps the promotion with which it was opened, even if a deep link changes the params. */
function EditorWithInitialParams({promotionDetail}: {promotionDetail?: MinimumPurchasePromotion}) {
  const shop = useRestaurant();
  const [promotion] = useState(promotionDetail);
  // A record without a `promotionId` can't be updated, so staff land on the promotion list instead
  // of an empty form.
  return shop && promotion?.promotionId ? <Editor {...{shop, promotion}} /> : <Redirect to="promotionList" />;
}

/** Changes an order discount. */
const MinimumPurchasePromotionEdit: Screen<{promotionDetail?: MinimumPurchasePromotion}> = ({route: {params}}) => (
  <PermissionGuard scope="PROMOTION_EDIT" refusal={<Redirect to="noPermissionScreen" />}>
    <EditorWithInitialParams promotionDetail={params.promotionDetail} />
  </PermissionGuard>
);

export default MinimumPurchasePromotionEdit;

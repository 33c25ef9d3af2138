/*
 * Collects the amount, discount and period of a new order discount, then leads to the page for its
 * limits. The input lives in the store, where the shared form sections and the validation work on
 * it, so the next page receives just identifiers as params. The form appears once the shop has
 * loaded and `useInitOrderDiscountForms` reports that the store is ready. Leaving with input that
 * differs from a blank form triggers the back confirmation.
 */
import {useEffect, useEffectEvent, useId, useState} from 'react';

import {hasEqualContent} from '@/base/mergeChanges';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {FormPage} from '@/ui/FormPage';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {WaitingPage} from '@/ui/WaitingPage';

import {BUNDLE_PROMO_EVENT_LABEL} from '../../../list/bundleSuggestionTracker';
import {Redirect} from '../../components/Redirect';
import {AdvanceSetting} from '../../orderDiscount/AdvanceSetting';
import {DiscountForm} from '../../orderDiscount/DiscountForm';
import {MinimumAmount} from '../../orderDiscount/MinimumAmount';
import {PromotionDuration} from '../../orderDiscount/PromotionDuration';
import {toComparable} from '../../orderDiscount/request';
import {trackOrderDiscount} from '../../orderDiscount/trackOrderDiscount';
import {useInitOrderDiscountForms} from '../../orderDiscount/useInitOrderDiscountForms';
import {useOrderDiscount} from '../../orderDiscount/useOrderDiscount';
import {actionsMinimumPurchasePromotionPage} from '../../orderDiscount/validation';
import {freshQuotas} from '../../state/enablePromotionManagePage';
import {freshForm} from '../../state/minimumPurchasePromotionPage';

/** `bundlePromotion`: staff came from a suggested bundle. */
type Params = {bundlePromotion?: boolean};

function Form({shop, bundlePromotion}: Params & {shop: Business}) {
  const dispatch = useAppDispatch();
  const [form] = useOrderDiscount();
  const quotas = useAppSelector(({ui}) => ui.enablePromotionManagePage);
  // The baseline for `isChanged`, built once on the first render. It passes through `toComparable`
  // like the current input, so that both sides of the comparison have the same shape.
  const [emptyInput] = useState(() => toComparable({form: freshForm(), quotas: freshQuotas}));
  const formId = useId();
  const suggested = shop.dpqInformation?.suggestBasketSizes ?? [];
  const isReady = useInitOrderDiscountForms();

  // An effect event reads `bundlePromotion` without making it a dependency, so the impression is
  // sent on mount and not again when the param changes.
  const impress = useEffectEvent(() => {
    const el = bundlePromotion ? BUNDLE_PROMO_EVENT_LABEL : undefined;
    customTrackEvent({ec: 'minimumPurchasePromotionImpress', ea: EVENT_ACTION.impress, el});
  });
  useEffect(() => impress(), []);

  const goOn = () => {
    // Validation runs first, but its result is used after the tracking, so a press on an invalid
    // form is counted as well.
    const isValid = dispatch(actionsMinimumPurchasePromotionPage.validateForm(shop));
    // The value is converted because `includes` compares strictly: with suggestions of 100 and
    // 200, the text "100" matches only as the number 100. An amount of 150 is reported as custom.
    const isSuggested = suggested.includes(Number(form.minimumAmount.value));
    trackOrderDiscount(isSuggested ? 'selectSuggestedBasketSize' : 'selectCustomBasketSize', bundlePromotion);
    trackOrderDiscount('nextMinPurchaseProForm', bundlePromotion);
    if (!isValid) return;
    const {publicId: businessId} = shop.businessInformation;
    // `formId` goes along so that the next page creates the discount under the id of this form.
    // `businessId` fixes the shop for which the input was validated.
    navigate('minimumPurchasePromotionQuotaForm', {bundlePromotion, businessId, formId});
  };
  // Must stay below all hooks, since React needs them to run in the same order on each render. It
  // also keeps the sections from showing store content that isn't prepared yet.
  if (!isReady) return null;
  const isChanged = !hasEqualContent(toComparable({form, quotas}), emptyInput);
  return (
    <FormPage button={t('common.next')} onPress={goOn} testID="orderDiscount_next">
      <BackConfirmGuard enabled={isChanged} />
      <MinimumAmount showsChips suggested={suggested} />
      <DiscountForm />
      <PromotionDuration />
      <AdvanceSetting />
    </FormPage>
  );
}

/** Waits for the shop to load. */
function FormForShop({bundlePromotion}: Params) {
  const shop = useRestaurant();
  return shop ? <Form {...{shop, bundlePromotion}} /> : <WaitingPage />;
}

/** The first page of a new order discount: its amount and its period. */
const MinimumPurchasePromotionCreate: Screen<Params> = ({route: {params}}) => (
  <PermissionGuard scope="PROMOTION_EDIT" refusal={<Redirect to="noPermissionScreen" />}>
    <FormForShop bundlePromotion={params.bundlePromotion} />
  </PermissionGuard>
);

export default MinimumPurchasePromotionCreate;

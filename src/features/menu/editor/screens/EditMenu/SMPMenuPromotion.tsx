/*
 * Edits the discount of an item inside the item form. Without a discount there is just a button to
 * create one; with one, the amount, a preview and the period are shown. Amount, type and dates go
 * only into the form and wait for the item to be saved, while deleting a stored discount sends a
 * request straight away. The parts share no state except that form: each reads its fields from it
 * and writes back through the same change function.
 */
import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {t} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {DiscountType} from '@/shared/promotions/kinds';
import {CreateDiscount} from '@/shared/promotions/menuDiscount/CreateDiscount';
import {DiscountForm} from '@/shared/promotions/menuDiscount/DiscountForm';
import {NewSMPMenuPreview} from '@/shared/promotions/menuDiscount/NewSMPMenuPreview';
import {PromotionDuration} from '@/shared/promotions/menuDiscount/PromotionDuration';
import {
  DEFAULT_DISCOUNT_AMOUNT,
  getDiscountedPriceByDiscountType,
  getIsDiscountMoreThanOrigin,
} from '@/shared/promotions/menuDiscount/priceRules';
import type {DiscountErrors} from '@/shared/promotions/menuDiscount/validateSmpForm';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {Saving} from '@/ui/Saving';
import type {SmpPromotion} from '../../state/editMenuPage';
import {useChangeItemForm, useItemFormFields} from '../../useItemForm';
import {getItemDiscount} from './itemForm';
import {Section} from './Section';

/** The discount of the item ("SMP": self menu promotion). Saved together with the item, but deleted at once. */
export function SMPMenuPromotion({shop}: {shop: Business}) {
  const {smpPromotion, isBundleMenu} = useItemFormFields('smpPromotion', 'isBundleMenu');
  const {addDiscount, removeDiscount, isDeleting} = useItemDiscount(shop);
  // A bundle gets no onClose, so its discount can't be removed from here.
  return (
    <Section>
      <Saving visible={isDeleting} />
      {smpPromotion ? (
        <>
          <DiscountSelection promotion={smpPromotion} onClose={isBundleMenu ? undefined : removeDiscount} />
          <Duration promotion={smpPromotion} />
        </>
      ) : (
        <CreateDiscount onPress={addDiscount} />
      )}
    </Section>
  );
}

/** Adds a discount to the form, or removes it. If the discount is saved already, staff have to confirm its deletion. */
function useItemDiscount(shop: Business) {
  const dispatch = useAppDispatch();
  const change = useChangeItemForm();
  const isUnmounted = useUnmountCheck();
  const item = useItemFormFields('params').params?.item;
  // Decides below whether removing needs a request. It is undefined for a discount that was only
  // added in the form.
  const storedDiscount = getItemDiscount(item);

  // Starts with the default percentage from now on. There is no end date yet, which goes with
  // noExpired being true.
  const addDiscount = () =>
    change({
      smpPromotion: {discount: String(DEFAULT_DISCOUNT_AMOUNT), startDate: new Date(), noExpired: {value: true}},
      smpPromotionDiscountType: DiscountType.Percentage,
    });
  // Clears all discount fields of the form together, including errors, so that nothing of the old
  // discount shows when a new one is added. The item in params is replaced by a copy without its
  // discounts; otherwise the form would still hold the deleted one as stored. For a new item,
  // params becomes undefined.
  const clearDiscount = () =>
    change({
      smpPromotion: undefined,
      smpPromotionDiscountType: undefined,
      smpPromotionError: {},
      incomingSMP: undefined,
      params: item && {item: {...item, appliedSelfMenuPromotion: null, incomingSelfMenuPromotion: null}},
    });
  const [deleteStored, isDeleting] = useOneAtATime(async (id: string) => {
    // The error comes back as a value instead of being thrown, so the check below sees it. Staff
    // may also leave the editor while the request runs, and then the form is no longer changed.
    const [, error] = await execPromise(dispatch(actionsMenu.deletePromotion(id, item?.id, shop)));
    // After a failure, the discount still exists, so it stays in the form.
    if (!error && !isUnmounted()) clearDiscount();
  });
  // Only the confirming button starts the deletion. The cancel button has no handler, so the form
  // and the stored discount stay as they are.
  const askToDelete = (id: string) =>
    dispatch(
      actionsAlert.setCustomAlert(t('promotion.menuPromotionDeleteConfirm.title'), '', [
        {text: t('promotion.menuPromotionDeleteConfirm.cancel')},
        {text: t('promotion.menuPromotionDeleteConfirm.ok'), onPress: () => deleteStored(id)},
      ]),
    );
  // A discount that exists only in the form is cleared at once, without a question or a request.
  const removeDiscount = () => (storedDiscount ? askToDelete(String(storedDiscount.id)) : clearDiscount());
  return {addDiscount, removeDiscount, isDeleting};
}

function DiscountSelection({promotion, onClose}: {promotion: SmpPromotion; onClose?: () => void}) {
  const change = useChangeItemForm();
  const {
    smpPromotionDiscountType,
    smpPromotionError,
    incomingSMP: startsLater,
    primaryName,
    photo,
    onlinePrice: online,
    selfPickupPrice: selfPickup,
    selfPickupAvailable,
  } = useItemFormFields(
    'smpPromotionDiscountType',
    'smpPromotionError',
    'incomingSMP',
    'primaryName',
    'photo',
    'onlinePrice',
    'selfPickupPrice',
    'selfPickupAvailable',
  );
  const onlinePrice = Number(online.value);
  // An empty pickup price has to become undefined, because Number('') is 0 and would count as a
  // real price of zero.
  const selfPickupPrice = selfPickup.value === '' ? undefined : Number(selfPickup.value);
  const amount = Number(promotion.discount);
  const discountType = smpPromotionDiscountType ?? DiscountType.Empty;
  // Compared with half the online price below. For an online price of 100, a discounted price of
  // 40 sets discountMoreThanHalf, but exactly 50 doesn't.
  const discountedPrice = getDiscountedPriceByDiscountType(onlinePrice, amount, discountType);
  /** `DiscountForm` calls this after each change of the amount. */
  const clearErrors = () => change({smpPromotionError: {}});
  // The preview waits until both the name and the online price are filled. An empty online price
  // would otherwise be previewed as 0.
  return (
    <>
      <DiscountForm
        discountMoreThanHalf={discountedPrice < onlinePrice / 2}
        discountType={smpPromotionDiscountType}
        error={smpPromotionError}
        isDiscountMoreThanOrigin={getIsDiscountMoreThanOrigin({
          onlinePrice,
          selfPickupPrice,
          discount: amount,
          discountType,
        })}
        onClose={onClose}
        onError={clearErrors}
        setDiscountType={type => change({smpPromotionDiscountType: type})}
        setValue={value => change({smpPromotion: {...promotion, discount: value}})}
        showIncomingWarning={startsLater}
        value={amount}
      />
      {primaryName.value !== '' && online.value !== '' && (
        <NewSMPMenuPreview
          {...{onlinePrice, selfPickupPrice, selfPickupAvailable, discountType}}
          discountAmount={amount}
          imageUrl={photo.url}
          menuName={primaryName.value}
        />
      )}
    </>
  );
}

function Duration({promotion}: {promotion: SmpPromotion}) {
  const change = useChangeItemForm();
  const {smpPromotionError} = useItemFormFields('smpPromotionError');
  // The form stores the promotion as one object, so each change is merged into the current one.
  // Passing only the changed date would lose the amount and the other date.
  const changePromotion = (changed: Partial<SmpPromotion>) => change({smpPromotion: {...promotion, ...changed}});
  // Returns a handler for one error flag. Each handler also resets errValidDate, and the remaining
  // flags keep their values: clearing errStartDate leaves errEndDate as it was.
  const clearError = (flag: keyof DiscountErrors) => () =>
    change({smpPromotionError: {...smpPromotionError, [flag]: false, errValidDate: false}});
  // The form wraps noExpired in an object with a value, whereas PromotionDuration takes a plain
  // boolean. It is unwrapped in the state and wrapped again in setNoExpired.
  return (
    <PromotionDuration
      onErrorEndDate={clearError('errEndDate')}
      onErrorStatDate={clearError('errStartDate')}
      onErrorValidDate={clearError('errValidDate')}
      setEndDate={endDate => changePromotion({endDate})}
      setNoExpired={value => changePromotion({noExpired: {value}})}
      setStartDate={startDate => changePromotion({startDate})}
      state={{...promotion, noExpired: promotion.noExpired.value, error: smpPromotionError}}
    />
  );
}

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

/** The discount of the item. It is saved together with the item, but deleted at once. */
export function SMPMenuPromotion({shop}: {shop: Business}) {
  const dispatch = useAppDispatch();
  const change = useChangeItemForm();
  const isUnmounted = useUnmountCheck();
  const {smpPromotion, isBundleMenu, params} = useItemFormFields('smpPromotion', 'isBundleMenu', 'params');
  const item = params?.item;
  const stored = getItemDiscount(item);

  const add = () =>
    change({
      smpPromotion: {discount: String(DEFAULT_DISCOUNT_AMOUNT), startDate: new Date(), noExpired: {value: true}},
      smpPromotionDiscountType: DiscountType.Percentage,
    });
  const clear = () =>
    change({
      smpPromotion: undefined,
      smpPromotionDiscountType: undefined,
      smpPromotionError: {},
      incomingSMP: undefined,
      params: item && {item: {...item, appliedSelfMenuPromotion: null, incomingSelfMenuPromotion: null}},
    });
  const [remove, isRemoving] = useOneAtATime(async (id: string) => {
    const [, error] = await execPromise(dispatch(actionsMenu.deletePromotion(id, item?.id, shop)));
    // After a failure, the discount still exists, so it stays in the form.
    if (!error && !isUnmounted()) clear();
  });
  const askToRemove = (id: string) =>
    dispatch(
      actionsAlert.setCustomAlert(t('promotion.menuPromotionDeleteConfirm.title'), '', [
        {text: t('promotion.menuPromotionDeleteConfirm.cancel')},
        {text: t('promotion.menuPromotionDeleteConfirm.ok'), onPress: () => remove(id)},
      ]),
    );
  const close = () => (stored ? askToRemove(String(stored.id)) : clear());
  return (
    <Section>
      <Saving visible={isRemoving} />
      {smpPromotion ? (
        <>
          <DiscountSelection promotion={smpPromotion} onClose={isBundleMenu ? undefined : close} />
          <Duration promotion={smpPromotion} />
        </>
      ) : (
        <CreateDiscount onPress={add} />
      )}
    </Section>
  );
}

function DiscountSelection({promotion, onClose}: {promotion: SmpPromotion; onClose?: () => void}) {
  const change = useChangeItemForm();
  const {
    smpPromotionDiscountType,
    smpPromotionError,
    incomingSMP,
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
  const selfPickupPrice = selfPickup.value === '' ? undefined : Number(selfPickup.value);
  const discount = Number(promotion.discount);
  const discountType = smpPromotionDiscountType ?? DiscountType.Empty;
  return (
    <>
      <DiscountForm
        discountMoreThanHalf={getDiscountedPriceByDiscountType(onlinePrice, discount, discountType) < onlinePrice / 2}
        discountType={smpPromotionDiscountType}
        error={smpPromotionError}
        isDiscountMoreThanOrigin={getIsDiscountMoreThanOrigin({onlinePrice, selfPickupPrice, discount, discountType})}
        onClose={onClose}
        onError={() => change({smpPromotionError: {}})}
        setDiscountType={type => change({smpPromotionDiscountType: type})}
        setValue={value => change({smpPromotion: {...promotion, discount: value}})}
        showIncomingWarning={incomingSMP}
        value={discount}
      />
      {primaryName.value !== '' && online.value !== '' && (
        <NewSMPMenuPreview
          {...{onlinePrice, selfPickupPrice, selfPickupAvailable, discountType}}
          discountAmount={discount}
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
  const set = (changed: Partial<SmpPromotion>) => change({smpPromotion: {...promotion, ...changed}});
  const clearError = (flag: keyof DiscountErrors) => () =>
    change({smpPromotionError: {...smpPromotionError, [flag]: false, errValidDate: false}});
  return (
    <PromotionDuration
      onErrorEndDate={clearError('errEndDate')}
      onErrorStatDate={clearError('errStartDate')}
      onErrorValidDate={clearError('errValidDate')}
      setEndDate={endDate => set({endDate})}
      setNoExpired={value => set({noExpired: {value}})}
      setStartDate={startDate => set({startDate})}
      state={{...promotion, noExpired: promotion.noExpired.value, error: smpPromotionError}}
    />
  );
}

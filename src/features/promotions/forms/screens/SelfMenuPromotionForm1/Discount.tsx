/*
 * Connects the shared discount form and the price preview to the form state in the store. Input
 * goes out through `changeForm`, and the new text comes back through the selector to recompute
 * both warnings and the preview. A switch of the discount type also puts the default amount back,
 * so a number typed for one type isn't carried over to the other.
 */
import type {MenuItem} from '@/shared/menu/menuRecords';
import {DiscountType} from '@/shared/promotions/kinds';
import {DiscountForm} from '@/shared/promotions/menuDiscount/DiscountForm';
import {NewSMPMenuPreview} from '@/shared/promotions/menuDiscount/NewSMPMenuPreview';
import {DEFAULT_DISCOUNT_AMOUNT, getIsDiscountMoreThanOrigin} from '@/shared/promotions/menuDiscount/priceRules';
import {useAppSelector} from '@/store/hooks';

import {exactDiscountedPrice} from '../../menuDiscount/exactDiscountedPrice';
import {changeForm, clearErrors} from './smpForm';

type Props = {menu: MenuItem; isCombo: boolean};

/** The discount, and a preview of the item with its new prices. */
export function Discount({menu, isCombo}: Props) {
  const {discount: text, discountType, error} = useAppSelector(({ui}) => ui.smpPromotionFormPage);
  // An empty text counts as 0.
  const discount = Number(text);
  const onlinePrice = menu.price?.exact ?? 0;
  const selfPickupPrice = menu.selfPickupPrice?.exact ?? undefined;
  // Rounding up comes before the comparison, which is strict. For a price of 100, a result of 49.5
  // becomes 50 and doesn't warn, while 49 does.
  const isMoreThanHalf = Math.ceil(exactDiscountedPrice(onlinePrice, discount, discountType)) < onlinePrice / 2;
  return (
    <>
      <DiscountForm
        discountMoreThanHalf={isMoreThanHalf}
        discountType={discountType}
        error={error}
        isDiscountMoreThanOrigin={getIsDiscountMoreThanOrigin({onlinePrice, selfPickupPrice, discount, discountType})}
        onError={() => clearErrors('errDiscount', 'errNumber')}
        setDiscountType={type =>
          changeForm({
            discountType: type === DiscountType.Percentage ? type : DiscountType.Amount,
            discount: String(DEFAULT_DISCOUNT_AMOUNT),
          })
        }
        setValue={value => changeForm({discount: value})}
        value={discount}
      />
      <NewSMPMenuPreview
        {...{onlinePrice, selfPickupPrice, discountType}}
        discountAmount={discount}
        imageUrl={menu.photo?.thumbnailUrl ?? undefined}
        menuName={menu.name.primary}
        selfPickupAvailable={isCombo || menu.selfPickupAvailable}
      />
    </>
  );
}

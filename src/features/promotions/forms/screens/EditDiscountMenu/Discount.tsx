/*
 * Connects the discount part of the edit screen to the shared form and preview. It keeps no state:
 * the draft comes from the caller, each input goes back through `onChange`, and the next render
 * derives the warnings and the preview from the new draft, so both show the same discount.
 */
import {DiscountType} from '@/shared/promotions/kinds';
import {DiscountForm} from '@/shared/promotions/menuDiscount/DiscountForm';
import {NewSMPMenuPreview} from '@/shared/promotions/menuDiscount/NewSMPMenuPreview';
import {getIsDiscountMoreThanOrigin} from '@/shared/promotions/menuDiscount/priceRules';
import type {DiscountErrors} from '@/shared/promotions/menuDiscount/validateSmpForm';

import type {PromotionFields} from '../../../list/records';
import {exactDiscountedPrice} from '../../menuDiscount/exactDiscountedPrice';
import {type DiscountDraft, pricesOf} from './discountDraft';

type Props = {
  fields: PromotionFields;
  draft: DiscountDraft;
  error: DiscountErrors;
  /**
   * Gets only the field that changed, either the type or the amount, so the caller has to merge it
   * into the draft.
   */
  onChange: (change: Partial<DiscountDraft>) => void;
  clearErrors: () => void;
};

/** The fields for the discount, and a preview of the new prices. */
export function Discount({fields, draft, error, onChange, clearErrors}: Props) {
  const {originalPrice, selfPickupPrice} = pricesOf(fields);
  const discount = Number(draft.discountAmount);
  const discountType = draft.discountType ?? DiscountType.Empty;
  // Shared by the check against the original prices and the preview, so that both work with the
  // same pair.
  const prices = {onlinePrice: originalPrice, selfPickupPrice};
  // The warning for more than half looks at the online price only, and exactly half doesn't count:
  // from an original price of 100, a result of 50 gives false and 49 gives true.
  return (
    <>
      <DiscountForm
        discountMoreThanHalf={exactDiscountedPrice(originalPrice, discount, discountType) < originalPrice / 2}
        discountType={discountType}
        error={error}
        isDiscountMoreThanOrigin={getIsDiscountMoreThanOrigin({...prices, discount, discountType})}
        onError={clearErrors}
        setDiscountType={type => onChange({discountType: type})}
        setValue={discountAmount => onChange({discountAmount})}
        value={discount}
      />
      <NewSMPMenuPreview
        {...prices}
        discountAmount={discount}
        discountType={discountType}
        imageUrl={fields.photo?.largeUrl ?? undefined}
        menuName={fields.name ?? ''}
        selfPickupAvailable
      />
    </>
  );
}

import {PromotionCreateType, type PromotionType} from '@/shared/promotions/kinds';
import {ComboPartnerPopup} from './ComboPartnerPopup';
import {CreateNextPromotionPopup} from './CreateNextPromotionPopup';
import {PromotionBenefitBottomSheet} from './PromotionBenefitBottomSheet';
import {PromotionCreateTypeBottomSheet} from './PromotionCreateTypeBottomSheet';
import type {CreatePopup, useCreateFlow} from './useCreateFlow';

type Props = {
  /** The kind of promotion that the list shows. */
  kind: PromotionType;
  /** The popup that is open. */
  popup?: CreatePopup;
  onClose: () => void;
  createFlow: ReturnType<typeof useCreateFlow>;
};

/** The popups that lead to a new promotion. The one that recommends order discounts opens by itself. */
export const CreatePopups = ({kind, popup, onClose, createFlow}: Props) => {
  const {onCreatePromotion, createPromotion, goToSelectMenu} = createFlow;
  return (
    <>
      <PromotionBenefitBottomSheet type={kind} onCreatePromotion={onCreatePromotion} />
      {popup === 'createType' && (
        <PromotionCreateTypeBottomSheet onClose={onClose} onSelectCreateType={createPromotion} />
      )}
      <ComboPartnerPopup isVisible={popup === 'comboPartner'} onClose={onClose} goToSelectMenu={goToSelectMenu} />
      {popup === 'createNext' && (
        <CreateNextPromotionPopup
          onClose={onClose}
          onCreateNext={() => createPromotion(PromotionCreateType.MinimumPurchasePromotion)}
        />
      )}
    </>
  );
};

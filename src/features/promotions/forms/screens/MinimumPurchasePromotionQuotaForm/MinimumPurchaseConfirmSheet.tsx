/*
 * Presents the terms of an order discount for a last confirmation. Both halves of the input come
 * straight from the store, so the caller passes just visibility and callbacks.
 */
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';

import {OrderDiscountSheet} from '../../../list/orderDiscounts/OrderDiscountSheet';
import {getPromotionTitle, orderDiscountRequest} from '../../orderDiscount/request';

type Props = {visible: boolean; onClose: () => void; callback: () => void};

/** Shows all terms of a new order discount before it is created. */
export function MinimumPurchaseConfirmSheet({visible, onClose, callback: createDiscount}: Props) {
  const form = useAppSelector(({ui}) => ui.minimumPurchasePromotionPage);
  const quotas = useAppSelector(({ui}) => ui.enablePromotionManagePage);
  // Runs on each render, even while the sheet is hidden, so it must also cope with quotas that
  // haven't passed validation yet.
  const {date, quota} = orderDiscountRequest(form, quotas);
  return (
    <OrderDiscountSheet
      date={date}
      heading={t('minimumPurchasePromotion.confirmModal.title')}
      isNoExpired={form.noExpired.value}
      onClose={onClose}
      quota={quota}
      testID="orderDiscount_summary"
      title={getPromotionTitle(form)}
      visible={visible}
    >
      <AppButton
        onPress={() => {
          // Closes first, so that the sheet doesn't stay open while the page shows its saving
          // state.
          onClose();
          createDiscount();
        }}
        testID="orderDiscount_confirm"
        text={t('minimumPurchasePromotion.confirmAndSave')}
      />
    </OrderDiscountSheet>
  );
}

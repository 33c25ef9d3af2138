import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';

import {OrderDiscountSheet} from '../../../list/orderDiscounts/OrderDiscountSheet';
import {getPromotionTitle, orderDiscountRequest} from '../../orderDiscount/request';

type Props = {visible: boolean; onClose: () => void; callback: () => void};

/** Shows all terms of a new order discount before it is created. */
export function MinimumPurchaseConfirmSheet({visible, onClose, callback}: Props) {
  const page = useAppSelector(({ui}) => ui.minimumPurchasePromotionPage);
  const limits = useAppSelector(({ui}) => ui.enablePromotionManagePage);
  const {date, quota} = orderDiscountRequest(page, limits);
  return (
    <OrderDiscountSheet
      date={date}
      heading={t('minimumPurchasePromotion.confirmModal.title')}
      isNoExpired={page.noExpired.value}
      onClose={onClose}
      quota={quota}
      testID="orderDiscount_summary"
      title={getPromotionTitle(page)}
      visible={visible}
    >
      <AppButton
        onPress={() => {
          onClose();
          callback();
        }}
        testID="orderDiscount_confirm"
        text={t('minimumPurchasePromotion.confirmAndSave')}
      />
    </OrderDiscountSheet>
  );
}

import {getCurrentRoute, goBack} from '@/base/navigate';
import {type AsyncOrderBottomSheetType, eventAsyncOrder} from '@/features/orders/order/state/asyncOrder';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Gray} from '@/ui/tokens';

import {getBottomSheetImage} from './asyncOrderPictures';

/** Screens that close together with the sheet: after this change of the order, they have no purpose any more. */
const screensToLeave: Partial<Record<AsyncOrderBottomSheetType, string[]>> = {
  edited: ['editOrder', 'editOrderSummary'],
  cancelOrderOutsynced: ['orderDetail'],
};

/** Tells staff that their change of an order takes some minutes, or that others have cancelled the order. */
export function UpdateOrderInfoBottomSheet() {
  const dispatch = useAppDispatch();
  const {bottomSheetType: type, orderLabel} = useAppSelector(({asyncOrder}) => asyncOrder);
  const picture = type && getBottomSheetImage(type);
  if (!type || !picture) return null;

  const confirm = () => {
    dispatch(eventAsyncOrder.closeBottomSheet());
    if (screensToLeave[type]?.includes(getCurrentRoute())) goBack();
  };

  return (
    <ModalBottomSheet visible onDismiss={confirm}>
      {picture}
      <Box gap="S8" my="S16">
        <AppText role="heading" color={Gray[700]} fontWeight="Bold" fontSize="S18">
          {[orderLabel, t(`asyncOrder.${type}.title`)].filter(Boolean).join(' ')}
        </AppText>
        <AppText color={Gray[550]}>{t(`asyncOrder.${type}.description`)}</AppText>
      </Box>
      <AppButton look="brand" text={t('asyncOrder.understood')} onPress={confirm} />
    </ModalBottomSheet>
  );
}

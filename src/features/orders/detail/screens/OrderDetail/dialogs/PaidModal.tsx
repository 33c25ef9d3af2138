/*
 * Shows three paragraphs about income under a picture. A flag in the store controls the modal, so
 * a component elsewhere can open it, and the only button clears the flag again.
 */
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {InfoModal} from '@/ui/InfoModal';
import {IncomePicture} from '../../../pictures/scenes';

/** Opens from "Paid" beside the price. Says where staff find the income from e-payment orders. */
export function PaidModal() {
  const dispatch = useAppDispatch();
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visiblePaidModal);
  const close = () => dispatch(eventOrderDetailPage.setOrderDetailPage({visiblePaidModal: false}));
  // Each paragraph's text is also its React key, so the three translations have to differ from
  // each other in every language.
  return (
    <InfoModal
      isVisible={isVisible}
      picture={<IncomePicture />}
      title={t('order.paid_info_modal.title')}
      buttons={<AppButton text={t('common.close')} onPress={close} testID="paidModal_close" />}
    >
      {[t('order.paid_info_modal.text1'), t('order.paid_info_modal.text2'), t('order.paid_info_modal.text3')].map(
        text => (
          <AppText key={text} fontSize="S16" textAlign="center">
            {text}
          </AppText>
        ),
      )}
    </InfoModal>
  );
}

/*
 * Shows two dialogs about editing an order: one warns about discounts and leads on to the editor,
 * the other says when editing is closed. Flags in the store's `orderDetailPage` state open them,
 * and their buttons set the flags back to false. Since the flags are shared, each mounted copy of
 * these notices follows the same ones.
 */
import {useEffect, useEffectEvent} from 'react';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {useOrderDetail} from '@/shared/orders/useOrderDetail';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {InfoModal} from '@/ui/InfoModal';
import {actionsOrderDetailPage} from '../operations/orderDetailPage';
import {getCustomTrackOrderData, trackImpressOrderDetail} from '../orderTracking';
import {DiscountPicture} from '../pictures/DiscountPicture';
import {eventOrderDetailPage} from '../state/orderDetailPage';
import {useOrderRestaurant} from '../useOrderRestaurant';
import {DiscountMinimums} from './DiscountMinimums';

/** Warns staff that the customer may lose a discount if an edit makes the order cheaper. */
function CouponAndPromotionInfoEditOrderModal() {
  const dispatch = useAppDispatch();
  const order = useOrderDetail();
  const uiMode = useOrderRestaurant()?.businessInformation.uiMode;
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visibleCouponAndPromotionInfoEditOrderModal);
  // Passed on to the editor when staff confirm.
  const origin = useAppSelector(state => state.ui.orderDetailPage.editOrigin);
  // This thunk only returns texts, and changes nothing.
  const {title, couponPriceText, promotionPriceText} = dispatch(actionsOrderDetailPage.couponAndPromotionDetail());

  // Reads the latest order and mode without making them dependencies of the effect below.
  // Otherwise a reload of the order while the dialog is open would count as another impression.
  const track = useEffectEvent(
    () => order && uiMode && trackImpressOrderDetail(order, uiMode, 'editOrderCouponAlertModal'),
  );
  // Runs when the dialog opens. If the order or the mode is missing at that moment, this
  // impression isn't tracked later either.
  useEffect(() => {
    if (isVisible) track();
  }, [isVisible]);

  // Both buttons close the dialog here, and `category` tells the tracking which one it was.
  const close = (category: string) => {
    customTrackEvent({ec: category, ea: EVENT_ACTION.click, c: getCustomTrackOrderData()});
    dispatch(eventOrderDetailPage.setOrderDetailPage({visibleCouponAndPromotionInfoEditOrderModal: false}));
  };
  return (
    <InfoModal
      isVisible={isVisible}
      picture={<DiscountPicture hasCoupon={Boolean(couponPriceText)} hasPromotion={Boolean(promotionPriceText)} />}
      title={title}
      buttons={
        <ButtonGroup
          textLeft={t('common.goBack')}
          textRight={t('common.ok')}
          onPressLeft={() => close('backButton')}
          onPressRight={() => {
            // Reset the flag before leaving the page. If it stayed true, the dialog would still be
            // open when staff come back from the editor.
            close('editButton');
            navigate('editOrder', {origin});
          }}
          testIDLeft="editorder_cancel"
          testIDRight="editOrder_ok"
        />
      }
    >
      <AppText fontSize="S16" textAlign="center">
        {t('order.couponEditOrderModal.description')}
      </AppText>
      <DiscountMinimums {...{promotionPriceText, couponPriceText}} />
    </InfoModal>
  );
}

const formatTime = (date?: string) => formatDate(date, 'HH:mm');

/** Says at which times orders can't be edited. */
function CannotEditOrderModal() {
  const dispatch = useAppDispatch();
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visibleCannotEditOrderModal);
  // The server's answer may be missing or have no reason, so both dates are optional below. The
  // dialog stays mounted while hidden and runs this code then too.
  const reason = useAppSelector(state => state.orderDetail.canEditOrder?.reason);
  // Title and text get the same two times, so they can't contradict each other.
  const dates = {enabledDate: formatTime(reason?.enabledDate), disabledDate: formatTime(reason?.disabledDate)};
  const close = () => dispatch(eventOrderDetailPage.setOrderDetailPage({visibleCannotEditOrderModal: false}));
  return (
    <InfoModal
      isVisible={isVisible}
      title={t('order.popupCannotEditOrder.title', dates)}
      buttons={<AppButton text={t('order.popupCannotEditOrder.button')} onPress={close} testID="cannotEdit_close" />}
    >
      <AppText fontSize="S16" textAlign="center">
        {t('order.popupCannotEditOrder.body', dates)}
      </AppText>
    </InfoModal>
  );
}

/** The notices before an edit. Render them on each page that leads to the editor: a covered page shows no dialogs. */
export const EditNotices = () => (
  <>
    <CouponAndPromotionInfoEditOrderModal />
    <CannotEditOrderModal />
  </>
);

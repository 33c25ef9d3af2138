/*
 * Warns staff before an edit that the customer's discounts depend on a minimum price, and shows
 * those minimums. A flag in the store opens the notice. Both buttons go through the same close
 * function, which tracks the press and clears the flag; only the right one then goes on to the
 * editor.
 */
import {useEffect, useEffectEvent} from 'react';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {DiscountMinimums} from '@/features/orders/order/components/DiscountMinimums';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {getCustomTrackOrderData, trackImpressOrderDetail} from '@/features/orders/order/orderTracking';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {Notice} from '@/ui/Notice';
import {useOpenOrder} from '../../../openOrder';
import {DiscountPicture} from '../../../pictures/scenes';

/** An edit can bring the order under the price from which the customer's discounts hold. */
export function CouponAndPromotionInfoEditOrderModal() {
  const dispatch = useAppDispatch();
  const order = useOpenOrder();
  const uiMode = useOrderRestaurant()?.businessInformation.uiMode;
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visibleCouponAndPromotionInfoEditOrderModal);
  // Where the edit was started. It was stored before this notice opened, and is passed on to the
  // editor's route.
  const origin = useAppSelector(state => state.ui.orderDetailPage.editOrigin);
  // The dispatched operation returns its result directly, so the texts are worked out anew on each
  // render.
  const {title, couponPriceText, promotionPriceText} = dispatch(actionsOrderDetailPage.couponAndPromotionDetail());

  // Sends nothing while the restaurant's uiMode is missing. As an effect event it sees the latest
  // order without making the effect run again when the order changes.
  const track = useEffectEvent(() => uiMode && trackImpressOrderDetail(order, uiMode, 'editOrderCouponAlertModal'));
  useEffect(() => {
    if (isVisible) track();
  }, [isVisible]);

  // The category is what tells the two buttons apart in tracking, since the action is a click for
  // both.
  const close = (category: string) => {
    customTrackEvent({ec: category, ea: EVENT_ACTION.click, c: getCustomTrackOrderData()});
    dispatch(eventOrderDetailPage.setOrderDetailPage({visibleCouponAndPromotionInfoEditOrderModal: false}));
  };
  // A price text that is missing or empty also removes its discount from the picture.
  return (
    <Notice
      isVisible={isVisible}
      picture={<DiscountPicture hasCoupon={Boolean(couponPriceText)} hasPromotion={Boolean(promotionPriceText)} />}
      title={title}
      buttons={
        <ButtonGroup
          textLeft={t('common.goBack')}
          textRight={t('common.ok')}
          onPressLeft={() => close('backButton')}
          onPressRight={() => {
            // Clears the flag before navigating. The flag is in the store, so it would otherwise
            // stay set while the editor is open.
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
    </Notice>
  );
}

/*
 * Shows a dialog while its flag in the order page's store state is set, with a text that depends
 * on whether a rider fetches the food. OK saves the choice not to show it again, if ticked, then
 * clears the flag and leaves the order's page.
 */
import {useState} from 'react';

import {CUSTOMER_TYPE} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {eventOrderDetailPage} from '@/features/orders/order/state/orderDetailPage';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {InfoModal} from '@/ui/InfoModal';
import {CookingPicture} from '../../../pictures/scenes';
import {useOpenOrder} from '../../../useOpenOrder';
import {leaveDetail} from '../leaveDetail';

/**
 * Typed as plain strings so that `includes` accepts any `customerType`, also one outside these
 * two.
 */
const FETCHED_BY_RIDER: readonly string[] = [CUSTOMER_TYPE.DELIVERY, CUSTOMER_TYPE.CLOUD_KITCHEN];

/** Shown after staff accept an order: the kitchen can start. */
export function PreparingOrderModal() {
  const dispatch = useAppDispatch();
  const {customerType} = useOpenOrder();
  const isVisible = useAppSelector(state => state.ui.orderDetailPage.visiblePreparingOrderModal);
  const [mustNotShowAgain, setMustNotShowAgain] = useState(false);

  const close = () => {
    // The tick counts only at this moment: ticking and unticking the box before pressing OK stores
    // nothing.
    if (mustNotShowAgain) fireAndForget(dispatch(actionsStorage.set('disablePreparingOrderPopup', true)));
    dispatch(eventOrderDetailPage.setOrderDetailPage({visiblePreparingOrderModal: false}));
    leaveDetail();
  };
  // Any type outside the list gets the text without a rider. For example, `DINE_IN` leads to
  // `descriptionNotDelivery`.
  const hasRider = FETCHED_BY_RIDER.includes(customerType);
  return (
    <InfoModal
      isVisible={isVisible}
      picture={<CookingPicture />}
      title={t('order.preparingOrder.title')}
      buttons={<AppButton text={t('common.ok')} onPress={close} testID="closeModalButton" />}
    >
      <AppText fontSize="S16" textAlign="center">
        {t(hasRider ? 'order.preparingOrder.description' : 'order.preparingOrder.descriptionNotDelivery')}
      </AppText>
      <CheckBox
        active={mustNotShowAgain}
        onActive={() => setMustNotShowAgain(!mustNotShowAgain)}
        text={t('order.preparingOrder.dontShowAgain')}
        testID="preparingOrder_dontShowAgain"
      />
    </InfoModal>
  );
}

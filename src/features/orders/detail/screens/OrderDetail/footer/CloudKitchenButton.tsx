/*
 * Picks the footer of a cloud kitchen's order by its status. Until the restaurants are done, it
 * shows disabled buttons that only report the group's progress. At `READY_TO_CALL_ROAMLY` the
 * button becomes pressable as soon as the number of ticks equals the number of dishes.
 */
import {ORDER_STATUS} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';

import {useOpenOrder} from '../../../useOpenOrder';
import {getKitchenItems} from '../items/kitchenItems';
import {BarButton, FooterBar} from './FooterBar';
import {withGroupProgress} from './groupProgress';
import {useMarkReady} from './markReady';

/**
 * The next step of a cloud kitchen's order. Its restaurants accept and cook by themselves. The kitchen only calls the
 * rider, once all dishes are ticked.
 */
export function CloudKitchenButton() {
  const order = useOpenOrder();
  const tickedCount = useAppSelector(state => state.ui.orderDetailPage.checkOrder.length);
  const markReady = useMarkReady();
  switch (order.orderStatus) {
    case ORDER_STATUS.CREATED:
      return (
        <FooterBar>
          <BarButton disabled text={withGroupProgress(t('order.accept_order'), order)} testID="acceptOrderButton" />
        </FooterBar>
      );
    // A rider may be confirmed or even have arrived while the restaurants still cook. For the
    // kitchen that changes nothing, so all three statuses share one button.
    case ORDER_STATUS.IN_PROGRESS:
    case ORDER_STATUS.DRIVER_CONFIRMED:
    case ORDER_STATUS.DRIVER_ARRIVED:
      return (
        <FooterBar>
          <BarButton disabled text={withGroupProgress(t('order.ready_to_serve'), order)} testID="readyToServeButton" />
        </FooterBar>
      );
    // Compares only the counts: with 5 dishes, 4 ticks keep the button disabled and the fifth
    // enables it. `checkOrder` must therefore hold exactly one entry per ticked dish.
    case ORDER_STATUS.READY_TO_CALL_ROAMLY:
      return (
        <FooterBar>
          <BarButton
            disabled={tickedCount !== getKitchenItems(order).length}
            text={t('order.cloudKitchen.assign_roamly')}
            onPress={markReady}
            testID="assignRoamlyButton"
          />
        </FooterBar>
      );
    default:
      return null;
  }
}

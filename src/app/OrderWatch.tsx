/*
 * Mounts the order listeners and the toasts side by side in one fragment, and runs two hooks next
 * to them. The component takes no props and passes no data between its children. What it sends
 * itself is one store action, when the update notice closes. Hooks and children work for as long
 * as this component stays mounted.
 */
import {MqttForeground} from '@/features/orders/alerts/MqttForeground';
import {Service} from '@/features/orders/alerts/Service';
import {useTabAlert} from '@/features/orders/alerts/useTabAlert';
import {ToastMessage} from '@/features/popups/cards/ToastMessage';
import {FirstTimeToolTip} from '@/features/popups/FirstTimeToolTip';
import {t} from '@/i18n/i18n';
import {UpdateOrderInfoBottomSheet} from '@/navigation/UpdateOrderInfoBottomSheet';
import {useAppDispatch} from '@/store/hooks';
import {AppStateListener} from './AppStateListener';
import {actionsAppReady} from './operations/appReady';
import {NotificationHandler} from './toasts/NotificationHandler';
import {useRenewal} from './useRenewal';

/**
 * Runs beside every screen. Receives orders by push message (`Service`) and order channel (`MqttForeground`), shows
 * toasts, and reloads the shops (`useRenewal`).
 */
export default function OrderWatch() {
  const dispatch = useAppDispatch();
  // Hooks must run in the same order in each render, so keep both calls above the `return` and
  // outside conditions.
  useRenewal();
  useTabAlert();
  // `NotificationHandler` and `FirstTimeToolTip` are children of `ToastMessage`, so they render
  // where and when it renders its children. The listeners stand outside it and don't depend on
  // that.
  return (
    <>
      <Service />
      <AppStateListener />
      <UpdateOrderInfoBottomSheet />
      <ToastMessage>
        <NotificationHandler onCloseUpdateNotice={() => dispatch(actionsAppReady.setUpdateAppToast(false))} />
        <FirstTimeToolTip title={t('order.newOrderTooltip')} />
      </ToastMessage>
      <MqttForeground />
    </>
  );
}

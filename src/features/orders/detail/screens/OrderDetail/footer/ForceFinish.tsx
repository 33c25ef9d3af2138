/*
 * Offers a cloud kitchen a button to finish an order that is ready for pick-up but has no
 * confirmed rider. The waiting time counts from the order's last update. A press before its end
 * only shows an alert, and a later one asks for confirmation before `finish` tracks and sends the
 * request. The button's paleness is only a hint: it stays pressable, and each press checks the
 * time anew.
 */
import {useState} from 'react';
import {StyleSheet} from 'react-native';

import {ORDER_STATUS} from '@/base/constants/orders';
import {fireAndForget} from '@/base/fireAndForget';
import {secondsSince} from '@/base/secondsSince';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useInterval} from '@/base/useInterval';
import {useIsCloudKitchen} from '@/features/orders/order/cloudKitchen';
import {actionsOrder} from '@/features/orders/order/operations/order';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton, type AppButtonProps} from '@/ui/AppButton';
import {Space} from '@/ui/tokens';

import {useOpenOrder} from '../../../useOpenOrder';

/**
 * 15 minutes.
 */
const WAIT_SECONDS = 900;
const REFRESH_INTERVAL_MS = 10_000;

/**
 * Strictly more: at exactly 900 seconds staff still have to wait, at 901 they don't.
 */
const isWaitOver = (since: number) => secondsSince(since) > WAIT_SECONDS;

/** Finishes a cloud kitchen's order for which no rider was found, after the kitchen has delivered it itself. */
export function ForceFinish() {
  const dispatch = useAppDispatch();
  const {id, orderStatus, driverConfirmedTime, updatedTime} = useOpenOrder();
  const isCloudKitchen = useIsCloudKitchen();
  // Null and undefined both mean that no rider has confirmed. Any other value counts as a rider
  // and hides the button.
  const hasRider = driverConfirmedTime !== null && driverConfirmedTime !== undefined;
  if (!isCloudKitchen || orderStatus !== ORDER_STATUS.READY_TO_PICK_UP || hasRider) return null;

  const finish = () => {
    customTrackEvent({ec: 'forceFinishCloudKitchen', ea: EVENT_ACTION.click, el: 'cloudKitchen'});
    fireAndForget(dispatch(actionsOrder.forceFinishCK(id)));
  };
  const confirmFinish = () => {
    // Checks the clock instead of relying on the button's look, which can lag behind by one
    // refresh interval.
    if (!isWaitOver(updatedTime ?? 0)) {
      dispatch(actionsAlert.setCustomAlert(t('order.forceFinish.waitTitle'), t('order.forceFinish.waitDescription')));
      return;
    }
    dispatch(
      actionsAlert.setCustomAlert(t('order.forceFinish.deliveredTitle'), t('order.forceFinish.deliveredDescription'), [
        {text: t('common.cancel')},
        {text: t('common.confirm'), onPress: finish},
      ]),
    );
  };
  return <CountdownButton since={updatedTime ?? 0} text={t('order.delivered')} onPress={confirmFinish} />;
}

/** Pale until the waiting time is over. A press before that tells staff to wait longer. */
function CountdownButton({since, ...button}: AppButtonProps & {since: number}) {
  // The function sets the right look at the first render, so a wait that is already over doesn't
  // start out pale.
  const [isActive, setIsActive] = useState(() => isWaitOver(since));
  // Time passing doesn't render anything by itself, so this looks again every 10 seconds. Once
  // active, the delay is null, as there is nothing left to wait for.
  useInterval(() => setIsActive(isWaitOver(since)), isActive ? null : REFRESH_INTERVAL_MS);
  return <AppButton mode="flat" size="medium" {...button} style={[styles.button, !isActive && styles.pale]} />;
}

const styles = StyleSheet.create({button: {margin: Space.S16, minHeight: 44}, pale: {opacity: 0.5}});

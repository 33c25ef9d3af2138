/*
 * Asks a question about one order in a modal and hands the answer, together with the state of the
 * checkbox, to the parent's callbacks. The popup doesn't hide itself: it is visible for as long as
 * the parent renders it, so `onClose` and `onConfirm` have to lead to its removal. Each button
 * calls its tracker before its callback.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {AppModal} from '@/ui/AppModal';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {CheckBox} from '@/ui/CheckBox';
import {Message} from '@/ui/Message';
import {Receipt, Scene, Sign, signs} from '@/ui/pictures/parts';
import {Green, Radius, Space} from '@/ui/tokens';

export type ConfirmationTrackers = {
  trackImpress?: () => void;
  /** `doNotShow`: the user wants no more such questions today. */
  trackClosePress?: (doNotShow: boolean) => void;
  trackConfirmPress?: (doNotShow: boolean) => void;
};

type Props = ConfirmationTrackers & {
  order: Parameters<typeof getOrderLabel>[0];
  /**
   * Gets true only if the user ticked the checkbox and then pressed the left button.
   */
  onClose: (doNotShow: boolean) => void;
  onConfirm: (doNotShow: boolean) => void;
};

/** Asks staff to confirm that an order is ready, since they can't cancel the order after that. */
export function ReadyToPickupConfirmationPopup({
  order,
  onClose,
  onConfirm,
  trackImpress,
  trackClosePress,
  trackConfirmPress,
}: Props) {
  // Kept until the popup unmounts. The provider uses the order's id as `key`, so a question about
  // a different order starts unticked.
  const [doNotShow, setDoNotShow] = useState(false);
  // With an effect event, the effect can run on mount only and needn't list the tracker as a
  // dependency. A parent that passes a new function at each render causes no further impression.
  const impress = useEffectEvent(() => trackImpress?.());
  useEffect(() => impress(), []);

  // Leaving by the backdrop or the back button passes false even if the box is ticked, and calls
  // no tracker.
  const dismiss = () => onClose(false);
  return (
    <AppModal isVisible onBackdropPress={dismiss} onBackButtonPress={dismiss}>
      <View style={styles.content}>
        <View style={styles.picture}>
          <Scene width="100%" height={140} ground={Green[100]}>
            <Receipt x={84} y={34} />
            <Sign x={136} y={26} scale={1.5} d={signs.check} color={Green[600]} />
          </Scene>
        </View>
        <Message
          title={`${getOrderLabel(order)}: ${t('order.readyToPickupConfirmationPopup.title')}`}
          text={t('order.readyToPickupConfirmationPopup.description')}
        />
        <CheckBox
          active={doNotShow}
          onActive={() => setDoNotShow(!doNotShow)}
          text={t('order.readyToPickupConfirmationPopup.notShowAgainToday')}
          style={styles.checkBox}
          testID="readyToPickup_notShowAgainToday"
        />
        <ButtonGroup
          textLeft={t('order.readyToPickupConfirmationPopup.notYet')}
          onPressLeft={() => {
            trackClosePress?.(doNotShow);
            onClose(doNotShow);
          }}
          testIDLeft="readyToPickup_notYet"
          textRight={t('order.readyToPickupConfirmationPopup.ready')}
          onPressRight={() => {
            trackConfirmPress?.(doNotShow);
            onConfirm(doNotShow);
          }}
          testIDRight="readyToPickup_ready"
        />
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({
  content: {gap: Space.S8, padding: Space.S8},
  picture: {borderRadius: Radius.R8, overflow: 'hidden', backgroundColor: Green[10]},
  checkBox: {paddingVertical: Space.S12},
});

/*
 * Watches the open order's entry in the store's list of pending edits and opens a dialog one
 * second after that entry turns out to be paid. Pressing OK tracks the click, hides the dialog and
 * dispatches the removal of the entry. Visibility is local state that the effect only ever sets to
 * true, so `close` has to reset it itself.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {actionsOrderUpdatePending} from '@/features/orders/order/operations/orderUpdatePending';
import {getCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {Stamp} from '@/features/orders/order/pictures/Stamp';
import {isThaiLocale, t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {InfoModal} from '@/ui/InfoModal';
import {Green} from '@/ui/tokens';
import {CreditPaidPicture} from '../../../pictures/scenes';
import {useOpenOrder} from '../../../useOpenOrder';

const OPENING_DELAY_MS = 1000;

/** Says that the customer has paid for an edit. Staff have nothing to confirm. */
export function PopupConfirmEditSuccess() {
  const dispatch = useAppDispatch();
  const {id} = useOpenOrder();
  // An order without an entry gives undefined here. That isn't `false`, so `isPaid` stays false
  // and no timer starts.
  const edit = useAppSelector(state => state.orderUpdatePending.orderPendings.find(entry => entry.id === id));
  // The list only has edits that the customer has to pay for. False: this is done.
  const isPaid = edit?.updatePending === false;
  const [isVisible, setIsVisible] = useState(false);

  useEffect(() => {
    if (!isPaid) return undefined;
    const timer = setTimeout(() => setIsVisible(true), OPENING_DELAY_MS);
    // Runs when the page goes away or `isPaid` changes within the second, so that the dialog can't
    // open for a state that has passed.
    return () => clearTimeout(timer);
  }, [isPaid]);

  const close = () => {
    customTrackEvent({ec: 'acceptButton', ea: EVENT_ACTION.click, c: getCustomTrackOrderData()});
    // Removing the entry makes `isPaid` false, but that alone wouldn't hide a dialog that is
    // already open.
    setIsVisible(false);
    dispatch(actionsOrderUpdatePending.removeUpdatePendingById(id));
  };
  return (
    <InfoModal
      isVisible={isVisible}
      picture={
        <View>
          <CreditPaidPicture />
          <View style={styles.stamp}>
            <Stamp text={isThaiLocale() ? 'แก้ไขแล้ว' : 'Confirmed'} color={Green[500]} angle={-23} />
          </View>
        </View>
      }
      title={t('order.popupEditSuccess.title')}
      titleTestID="editOrderSucessPopup_title"
      buttons={<AppButton text={t('common.ok')} onPress={close} testID="editOrderSucessPopup_button_ok" />}
    >
      <AppText fontSize="S16" textAlign="center" testID="editOrderSucessPopup_description">
        {t('order.popupEditSuccess.description')}
      </AppText>
    </InfoModal>
  );
}

const styles = StyleSheet.create({stamp: {position: 'absolute', top: 16, left: -16}});

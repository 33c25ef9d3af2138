/*
 * Opens the app's dialogs, sheets, alerts, toasts and spinner from rows of buttons. There are two
 * ways: the modal, sheet, confirmation and spinner are rendered here and follow the local state
 * `open`, while custom alerts and toasts are dispatched to the store and drawn elsewhere. The
 * system alert goes through `AlertAPI` instead.
 */
import {useState} from 'react';
import {StyleSheet} from 'react-native';

import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {AlertAPI} from '@/ui/alertApi';
import {ConfirmModal} from '@/ui/ConfirmModal';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {actionsToast} from '@/ui/operations/toast';
import {Radio} from '@/ui/Radio';
import {Spinner} from '@/ui/Spinner';
import {TextMultipleStyle} from '@/ui/TextMultipleStyle';
import {FontWeight, Space} from '@/ui/tokens';

import {Row} from './Section';
import {ToolTipSamples} from './ToolTipSamples';

type Open = 'modal' | 'sheet' | 'confirm' | 'spinner';

/**
 * Mixes Thai and English and is long enough to wrap in a dialog.
 */
const message = 'ปู่ที่ญี่ปุ่นอยากกินกุ้งเผา: are you sure that you want to leave this page?';

export function DialogSamples() {
  const dispatch = useAppDispatch();
  // One value instead of four flags, so at most one of the four can be open. Undefined means that
  // none is.
  const [open, setOpen] = useState<Open>();
  const close = () => setOpen(undefined);

  const showSpinner = () => {
    setOpen('spinner');
    // The spinner has no button and gets no handler for closing, so a timer takes it away after
    // two seconds.
    setTimeout(close, 2000);
  };

  // Makes one button from each text: `showAlert('Now', 'Later', 'Never')` gives three. The buttons
  // have no `onPress`, so they show what the alert does by itself.
  const showAlert = (...texts: string[]) => {
    const buttons = texts.map(text => ({text}));
    dispatch(actionsAlert.setCustomAlert('ออกจากหน้านี้?', message, buttons, {canGoBack: true, showCloseIcon: true}));
  };

  const showAlertTwice = () => {
    // Runs as the press handler of the first alert's button, to check that an alert can open
    // another one from there.
    const showSecondAlert = () => showAlert('Cancel', 'Leave');
    // "-$codeStyle-" separates the parts. The second part is bold.
    const styled = (
      <TextMultipleStyle stylePositions={[undefined, FontWeight.Bold]}>
        Its button asks -$codeStyle-once more-$codeStyle-.
      </TextMultipleStyle>
    );
    const buttons = [{text: 'Go on', onPress: showSecondAlert}];
    // The plain message stays empty, because `altMessage` brings the styled text.
    dispatch(actionsAlert.setCustomAlert('First', '', buttons, {altMessage: styled}));
  };

  return (
    <>
      <Row>
        <AppButton mode="flat" onPress={() => setOpen('modal')} text="Modal" />
        <AppButton mode="flat" onPress={() => setOpen('sheet')} text="Sheet" />
        <AppButton mode="flat" onPress={() => setOpen('confirm')} text="Confirm" />
        <AppButton mode="flat" onPress={showSpinner} text="Spinner" />
      </Row>
      <Row>
        <AppButton mode="flat" onPress={() => showAlert('OK')} text="Alert" />
        <AppButton mode="flat" onPress={() => showAlert('Cancel', 'Leave')} text="Alert with two" />
        <AppButton mode="flat" onPress={() => showAlert('Now', 'Later', 'Never')} text="Alert with three" />
        <AppButton mode="flat" onPress={showAlertTwice} text="Alert after alert" />
        <AppButton mode="flat" onPress={() => AlertAPI.showAlert('System alert', message)} text="System alert" />
      </Row>
      <Row>
        <AppButton mode="flat" onPress={() => dispatch(actionsToast.show('บันทึกเรียบร้อยแล้ว กั้น'))} text="Toast" />
        <AppButton
          mode="flat"
          onPress={() => dispatch(actionsToast.show('Order changed', undefined, 'View', () => setOpen('sheet')))}
          text="Toast with action"
        />
      </Row>
      <ToolTipSamples />

      <AppModal isVisible={open === 'modal'} onBackButtonPress={close} onCloseButtonPress={close} title="ที่อยู่ร้าน">
        <AppText style={styles.text}>{message}</AppText>
        <AppButton onPress={close} />
      </AppModal>
      <ModalBottomSheet onDismiss={close} onDone={close} title="เลือกที่อยู่" visible={open === 'sheet'}>
        {['กุ้ง', 'ปู่', 'ญี่ปุ่น'].map(name => (
          <Radio key={name} onActive={close} style={styles.choice} text={name} />
        ))}
      </ModalBottomSheet>
      <ConfirmModal
        isVisible={open === 'confirm'}
        onBackButtonPress={close}
        onCancelPress={close}
        onConfirmPress={close}
      >
        <AppText>{message}</AppText>
      </ConfirmModal>
      <Spinner visible={open === 'spinner'} />
    </>
  );
}

/**
 * The rows of the sheet have a minimum height instead of a fixed one, so they can grow with larger
 * text.
 */
const styles = StyleSheet.create({
  text: {padding: Space.S16},
  choice: {minHeight: 48},
});

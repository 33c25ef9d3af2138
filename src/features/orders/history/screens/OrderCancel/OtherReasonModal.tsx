/*
 * Shows a dialog with one text field for a reason of staff's own, and passes the text on if it
 * isn't empty. The parent controls whether it is visible, while the text and the error live here.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {FormTextField} from '@/ui/FormTextField';
import {Space} from '@/ui/tokens';

import {trackOtherReasonCancel, trackOtherReasonImpression, trackOtherReasonPress} from '../../cancelTracking';

type Props = {visible: boolean; closeModal: () => void; onSelectReason: (reason: string) => void};

/** Lets staff type a reason. The text stays until the cancel page closes. */
export function OtherReasonModal({visible, closeModal, onSelectReason}: Props) {
  const [reason, setReason] = useState('');
  // Set only by a press on the next button, so the error doesn't show before staff have tried to
  // go on.
  const [isMissing, setIsMissing] = useState(false);
  // The component stays mounted while hidden, so the impression depends on `visible`: it is sent
  // at each opening and not on closing.
  useEffect(() => {
    if (visible) trackOtherReasonImpression();
  }, [visible]);

  // Typing and the clear button both come here, so either one removes the error.
  const change = (text: string) => {
    setReason(text);
    setIsMissing(false);
  };
  // Serves the close button and a press on the backdrop, so both are tracked as giving up. The
  // text is kept.
  const close = () => {
    trackOtherReasonCancel();
    closeModal();
  };
  const submit = () => {
    if (reason === '') {
      setIsMissing(true);
      return;
    }
    trackOtherReasonPress(reason);
    // Doesn't call `closeModal` itself: the page's `onSelectReason` closes the dialog as its first
    // step. Another parent would have to do the same.
    onSelectReason(reason);
  };
  return (
    <AppModal isVisible={visible} onBackdropPress={close}>
      <View style={styles.content}>
        <AppText role="heading" fontWeight="Bold" fontSize="S18" textAlign="center">
          {t('order.otherCancel.title')}
        </AppText>
        <FormTextField
          $clearable
          $errorMessage={isMissing ? t('order.otherCancel.error') : undefined}
          $label={t('order.otherCancel.placeholder')}
          $onClearText={() => change('')}
          autoCapitalize="none"
          autoCorrect={false}
          onChangeText={change}
          testID="otherReason"
          value={reason}
        />
        <ButtonGroup
          textLeft={t('order.otherCancelModal.close')}
          textRight={t('order.otherCancelModal.next')}
          onPressLeft={close}
          onPressRight={submit}
          testIDLeft="otherReason_close"
          testIDRight="otherReason_next"
        />
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({content: {gap: Space.S16, padding: Space.S8}});

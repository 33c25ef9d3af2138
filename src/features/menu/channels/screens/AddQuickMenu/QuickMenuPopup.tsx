/*
 * Shows a modal with a picture, a question and two buttons, and tracks when it appears. It holds
 * no state: the parent decides through `visible` whether it is open, and the buttons just call
 * back.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {Message} from '@/ui/Message';
import {Space} from '@/ui/tokens';
import {StockPicture} from '../../../pictures';

/**
 * Neither button closes the popup by itself, so the parent has to set `visible` to false in both
 * callbacks.
 */
type Props = {visible: boolean; onNext: () => void; onDismiss: () => void};

/** Asks whether the shop has the selected items in stock. */
export function QuickMenuPopup({visible, onNext, onDismiss}: Props) {
  // The component can stay mounted while hidden. Depending on `visible` counts each opening once,
  // and a hidden first render counts nothing.
  useEffect(() => {
    if (visible) {
      customTrackEvent({ec: 'addCokeMenu', ea: EVENT_ACTION.impress, el: 'addCokeMenu', c: {layer: 'confirm'}});
    }
  }, [visible]);
  return (
    <AppModal isVisible={visible}>
      <View style={styles.picture}>
        <StockPicture width={220} height={130} />
      </View>
      <Message
        title={t('addQuickMenu.availablePopup.checkAvailable')}
        text={t('addQuickMenu.availablePopup.confirmation')}
      />
      <AppButton
        size="medium"
        onPress={onNext}
        style={styles.button}
        text={t('addQuickMenu.availablePopup.confirm')}
        testID="addQuickMenu_confirm"
      />
      <AppButton
        mode="flat"
        size="medium"
        onPress={onDismiss}
        style={styles.button}
        text={t('addQuickMenu.availablePopup.notSure')}
        testID="addQuickMenu_notSure"
      />
    </AppModal>
  );
}

const styles = StyleSheet.create({
  picture: {alignItems: 'center'},
  button: {marginHorizontal: Space.S8, marginVertical: Space.S4},
});

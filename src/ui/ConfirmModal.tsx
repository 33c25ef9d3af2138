import type {ReactNode} from 'react';
import {type ModalProps, StyleSheet, useWindowDimensions, View} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppButton} from './AppButton';
import {Backdrop, takesPresses} from './Backdrop';
import {OverApp} from './OverApp';
import {Column, Gray, Radius, Space} from './tokens';

type Props = {
  isVisible?: boolean;
  children?: ReactNode;
  /** "Confirm" when left out. */
  confirmText?: string;
  /** "Cancel" when left out. */
  cancelText?: string;
  onConfirmPress?: () => void;
  onCancelPress?: () => void;
  onlyConfirm?: boolean;
  disableConfirm?: boolean;
  /** Any press that no button takes, those on the card too. */
  onBackdropPress?: () => void;
  onBackButtonPress?: () => void;
  animationType?: ModalProps['animationType'];
};

/** A question above a confirm and a cancel button. It never closes itself. */
export function ConfirmModal({
  isVisible = false,
  children,
  confirmText = t('confirm'),
  cancelText = t('common.cancel'),
  onConfirmPress,
  onCancelPress,
  onlyConfirm = false,
  disableConfirm,
  onBackdropPress,
  onBackButtonPress,
  animationType = 'fade',
}: Props) {
  const {height} = useWindowDimensions();
  return (
    <OverApp visible={isVisible} animationType={animationType} onRequestClose={onBackButtonPress}>
      <Backdrop onPress={onBackdropPress} style={styles.backdrop}>
        <View style={styles.column}>
          <View style={[styles.card, {maxHeight: 0.8 * height}]}>
            <View style={styles.body}>{children}</View>
            {/* A disabled button leaves its press to what lies around it: that isn't a press beside the dialog. */}
            <View style={styles.buttons} {...(disableConfirm && takesPresses)}>
              {!onlyConfirm && (
                <AppButton
                  mode="flat"
                  numberOfLines={2}
                  onPress={onCancelPress}
                  style={styles.button}
                  testID="modal_cancel_button"
                  text={cancelText}
                />
              )}
              <AppButton
                disabled={disableConfirm}
                numberOfLines={2}
                onPress={onConfirmPress}
                style={styles.button}
                testID="modal_confirm_button"
                text={confirmText}
              />
            </View>
          </View>
        </View>
      </Backdrop>
    </OverApp>
  );
}

const styles = StyleSheet.create({
  backdrop: {paddingHorizontal: Space.S8},
  // Keeps the card readable on tablets.
  column: Column.Form,
  card: {margin: Space.S8, borderRadius: Radius.R8, backgroundColor: Gray.white},
  body: {flexShrink: 1, padding: Space.S16, paddingBottom: Space.S8},
  buttons: {flexDirection: 'row', justifyContent: 'center', padding: Space.S16},
  button: {flex: 1, marginHorizontal: Space.S4},
});

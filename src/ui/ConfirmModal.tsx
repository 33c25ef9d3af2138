import type {ReactNode} from 'react';
import {type ModalProps, StyleSheet, useWindowDimensions, View} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppButton} from './AppButton';
import {Backdrop, keepPressesInside} from './Backdrop';
import {DialogBody} from './DialogBody';
import {OverApp} from './OverApp';
import {Column, Gray, Radius, Space} from './tokens';
import {useButtonRow} from './useButtonRow';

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
  /** For presses beside the buttons, also on the dialog itself. */
  onBackdropPress?: () => void;
  onBackButtonPress?: () => void;
  animationType?: ModalProps['animationType'];
};

/** A question with buttons to confirm and cancel. Only its owner closes it, by `isVisible`. */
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
  const {row, button} = useButtonRow();
  return (
    <OverApp visible={isVisible} animationType={animationType} onRequestClose={onBackButtonPress}>
      <Backdrop onPress={onBackdropPress} style={styles.backdrop}>
        <View style={styles.column}>
          <View style={[styles.card, {maxHeight: 0.8 * height}]}>
            <DialogBody contentStyle={styles.body}>{children}</DialogBody>
            {/* Without `keepPressesInside`, a press on the disabled button would press the backdrop. */}
            <View style={[row, styles.buttons]} {...(disableConfirm && keepPressesInside)}>
              {!onlyConfirm && (
                <AppButton
                  mode="flat"
                  numberOfLines={2}
                  onPress={onCancelPress}
                  style={button}
                  testID="modal_cancel_button"
                  text={cancelText}
                />
              )}
              <AppButton
                disabled={disableConfirm}
                numberOfLines={2}
                onPress={onConfirmPress}
                style={button}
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
  // Limits the width on tablets, and shrinks above the keyboard.
  column: {...Column.Form, flexShrink: 1},
  card: {flexShrink: 1, margin: Space.S8, borderRadius: Radius.R8, backgroundColor: Gray.white},
  body: {padding: Space.S16, paddingBottom: Space.S8},
  buttons: {paddingHorizontal: Space.S16 + Space.S4, paddingVertical: Space.S16},
});

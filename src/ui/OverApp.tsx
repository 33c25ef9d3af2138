import {type ReactNode, useEffect} from 'react';
import {Keyboard, Modal, type ModalProps, StyleSheet, View} from 'react-native';
import {FullWindowOverlay} from 'react-native-screens';

import {facts} from '@/device/facts';

import {keepPressesInside} from './Backdrop';
import {useIsDialogVisible} from './openDialogs';

/** `OverApp` on iOS. Like a system dialog, it hides the keyboard and takes all presses. */
function IosLayer({children}: {children: ReactNode}) {
  useEffect(() => Keyboard.dismiss(), []);
  return (
    <FullWindowOverlay>
      <View style={StyleSheet.absoluteFill} {...keepPressesInside}>
        {children}
      </View>
    </FullWindowOverlay>
  );
}

/**
 * The layer for dialogs and sheets, over all screens. Visible by default. iOS drops a `Modal` that opens while another
 * is open or closing, so iOS gets a `FullWindowOverlay`, which ignores `modal`. Close it before you open a system
 * picker or share sheet, which would open below.
 */
export const OverApp = ({visible: isOpen, children, ...modal}: ModalProps) => {
  const visible = useIsDialogVisible(isOpen);
  if (facts.os === 'ios') return visible && <IosLayer>{children}</IosLayer>;
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent visible={visible} {...modal}>
      {children}
    </Modal>
  );
};

/** On iOS, puts a short message above open dialogs. Presses beside the message reach the dialog. */
export const OverDialogs = ({children}: {children: ReactNode}) =>
  facts.os === 'ios' ? (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>{children}</FullWindowOverlay>
  ) : (
    children
  );

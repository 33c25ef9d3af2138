import {type ReactNode, useEffect} from 'react';
import {Keyboard, Modal, type ModalProps, StyleSheet, View} from 'react-native';
import {FullWindowOverlay} from 'react-native-screens';

import {facts} from '@/device/facts';

import {takesPresses} from './Backdrop';
import {useDialog} from './useMispressGuard';

/** Like a dialog of the system's it sends the keyboard away, and keeps its presses from what it was opened in. */
function WindowLayer({children}: {children: ReactNode}) {
  useEffect(() => Keyboard.dismiss(), []);
  return (
    <FullWindowOverlay>
      <View style={StyleSheet.absoluteFill} {...takesPresses}>
        {children}
      </View>
    </FullWindowOverlay>
  );
}

/**
 * A layer over everything, in which dialogs lie. iOS drops a dialog of the system's that opens while another one is
 * open or still closing, so there it's a layer of the window. Pickers and sheets of iOS itself open below it: close it
 * before.
 */
export const OverApp = ({visible: isOpen, children, ...modal}: ModalProps) => {
  const visible = useDialog(isOpen);
  if (facts.os === 'ios') return visible && <WindowLayer>{children}</WindowLayer>;
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent visible={visible} {...modal}>
      {children}
    </Modal>
  );
};

/** Brings a short message over the dialogs and modal screens of iOS. Presses beside it go to what lies below. */
export const OverDialogs = ({children}: {children: ReactNode}) =>
  facts.os === 'ios' ? (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={false}>{children}</FullWindowOverlay>
  ) : (
    children
  );

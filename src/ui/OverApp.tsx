import {Modal, type ModalProps} from 'react-native';
import {FullWindowOverlay} from 'react-native-screens';

import {facts} from '@/device/facts';

/**
 * A layer over everything, in which dialogs lie. iOS drops a dialog of the system's that opens while another one is
 * open or still closing, so there it's a layer of the window. Pickers and sheets of iOS itself open below it: close it
 * before.
 */
export const OverApp = ({visible = true, children, ...modal}: ModalProps) => {
  if (facts.os === 'ios') return visible && <FullWindowOverlay>{children}</FullWindowOverlay>;
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent visible={visible} {...modal}>
      {children}
    </Modal>
  );
};

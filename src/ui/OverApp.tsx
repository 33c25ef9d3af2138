import type {ReactNode} from 'react';
import {Modal} from 'react-native';
import {FullWindowOverlay} from 'react-native-screens';

import {facts} from '@/device/facts';

type Props = {
  /** What a screen reader says as the layer opens. */
  title?: string;
  onBackButtonPress: () => void;
  children: ReactNode;
};

/** A layer over everything, dialogs included. iOS shows no second dialog while one is open, so there it's a window layer. */
export const OverApp = ({title, onBackButtonPress, children}: Props) =>
  facts.os === 'ios' ? (
    <FullWindowOverlay>{children}</FullWindowOverlay>
  ) : (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      accessibilityLabel={title}
      onRequestClose={onBackButtonPress}
    >
      {children}
    </Modal>
  );

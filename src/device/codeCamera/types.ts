import type {ComponentType} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

type Props = {
  /** Called with the text of a QR code, again and again as long as the camera sees the code. */
  onRead: (text: string) => void;
  /** Called if there is no camera, or if the app may not use it. */
  onUnavailable: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Shows the camera's picture, and reads QR codes in it. Ask for the camera permission before you mount it. */
export type CodeCameraView = ComponentType<Props>;

import type {ComponentType} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

type Props = {
  /** The text of a QR code in the picture, again and again as long as it is there. */
  onRead: (text: string) => void;
  /** There is no camera, or none that the app may use. */
  onMissing: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** What the camera sees. The user must have been asked for the camera before. */
export type CodeCameraView = ComponentType<Props>;

/*
 * Wraps Expo's camera view, limits it to QR codes and passes on the text of each scan. Two paths
 * lead to `onUnavailable`: a mount error of the view, and a check after mounting that finds no
 * granted permission.
 */
import {CameraView} from 'expo-camera';
import {useEffect, useEffectEvent} from 'react';

import {permissions} from '../permissions';
import type {CodeCameraView} from './types';

export const CodeCamera: CodeCameraView = ({onRead, onUnavailable, ...viewProps}) => {
  const reportUnavailable = useEffectEvent(onUnavailable);
  // Without the permission, the camera view reports no error: it only stays dark.
  useEffect(() => {
    permissions.check('camera').then(
      status => status !== 'granted' && reportUnavailable(),
      () => {},
    );
  }, []);
  return (
    <CameraView
      {...viewProps}
      barcodeScannerSettings={{barcodeTypes: ['qr']}}
      onBarcodeScanned={({data}) => onRead(data)}
      onMountError={onUnavailable}
    />
  );
};

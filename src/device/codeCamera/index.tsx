import {CameraView} from 'expo-camera';
import {useEffect, useEffectEvent} from 'react';

import {permissions} from '../permissions';
import type {CodeCameraView} from './types';

export const CodeCamera: CodeCameraView = ({onRead, onMissing, ...viewProps}) => {
  const reportMissing = useEffectEvent(onMissing);
  // Without the permission, the camera view reports no error: it only stays dark.
  useEffect(() => {
    permissions.check('camera').then(
      status => status !== 'granted' && reportMissing(),
      () => {},
    );
  }, []);
  return (
    <CameraView
      {...viewProps}
      barcodeScannerSettings={{barcodeTypes: ['qr']}}
      onBarcodeScanned={({data}) => onRead(data)}
      onMountError={onMissing}
    />
  );
};

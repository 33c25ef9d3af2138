import {CameraView} from 'expo-camera';
import {useEffect, useEffectEvent} from 'react';

import {permissions} from '../permissions';
import type {CodeCameraView} from './types';

export const CodeCamera: CodeCameraView = ({onRead, onMissing, ...view}) => {
  const miss = useEffectEvent(onMissing);
  // Without the leave there is no error, only a dark picture.
  useEffect(() => {
    permissions.check('camera').then(
      status => status !== 'granted' && miss(),
      () => {},
    );
  }, []);
  return (
    <CameraView
      {...view}
      barcodeScannerSettings={{barcodeTypes: ['qr']}}
      onBarcodeScanned={({data}) => onRead(data)}
      onMountError={onMissing}
    />
  );
};

import type {CaptureView} from './types';

/** Set `failure` to let a capture fail. */
export const camera: {failure?: Error} = {};

export const captureView: CaptureView = async () => {
  if (camera.failure) throw camera.failure;
  return 'file:///captured.jpg';
};

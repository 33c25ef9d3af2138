import type {CaptureView} from './types';

/** Set `failure` to let a capture fail. */
export const nextCapture: {failure?: Error} = {};

export const captureView: CaptureView = async () => {
  if (nextCapture.failure) throw nextCapture.failure;
  return 'file:///captured.jpg';
};

/*
 * Shows the captcha in a native widget and limits how long it may load. `open` starts a timer of
 * 10 seconds, which loading, closing or unmounting cancels; if it runs out, the widget is closed
 * and the caller gets an error.
 */
import {type ComponentRef, useEffect, useImperativeHandle, useRef} from 'react';
import Recaptcha from 'react-native-recaptcha-that-works';

import {type CaptchaWidget, MAX_LOAD_MS} from './types';

export const Captcha: CaptchaWidget = ({ref, onError, ...props}) => {
  const widget = useRef<ComponentRef<typeof Recaptcha>>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const stopWaiting = () => clearTimeout(timer.current);
  useEffect(() => () => clearTimeout(timer.current), []);

  useImperativeHandle(ref, () => ({
    open: () => {
      widget.current?.open();
      // A second `open` would otherwise lose the first timer's id, and that timer could no longer
      // be cancelled.
      stopWaiting();
      // If the service can't be reached, the widget reports no error, and stays over the whole app.
      timer.current = setTimeout(() => {
        widget.current?.close();
        onError(new Error('The captcha service did not load'));
      }, MAX_LOAD_MS);
    },
  }));
  return (
    <Recaptcha {...props} ref={widget} onClose={stopWaiting} onError={onError} onLoad={stopWaiting} size="invisible" />
  );
};

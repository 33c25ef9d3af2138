import {type ComponentRef, useImperativeHandle, useRef} from 'react';
import Recaptcha from 'react-native-recaptcha-that-works';

import type {CaptchaWidget} from './types';

export const Captcha: CaptchaWidget = ({ref, ...props}) => {
  const widget = useRef<ComponentRef<typeof Recaptcha>>(null);
  useImperativeHandle(ref, () => ({open: () => widget.current?.open()}));
  return <Recaptcha {...props} ref={widget} size="invisible" />;
};

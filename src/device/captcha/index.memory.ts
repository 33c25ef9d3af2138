/*
 * Plays the captcha service in tests: `open` reads the answer at that moment and reports it before
 * it returns, a string to `onVerify` and an error to `onError`.
 */
import {useImperativeHandle} from 'react';

import type {CaptchaWidget} from './types';

/** The service's response: a token, or an error. */
export const captchaService: {answer: string | Error} = {answer: 'a person'};

export const Captcha: CaptchaWidget = ({ref, onVerify, onError}) => {
  useImperativeHandle(ref, () => ({
    open: () => {
      const {answer} = captchaService;
      if (typeof answer === 'string') onVerify(answer);
      else onError(answer);
    },
  }));
  return null;
};

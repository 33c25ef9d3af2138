/*
 * Runs Google's invisible reCAPTCHA in browsers. The first `open` adds the service's script to the
 * page, and all widgets share that one load. Each component then renders its widget once, into its
 * own `div`, and starts a check with it; the result comes back through the callbacks.
 */
import {useEffect, useImperativeHandle, useRef} from 'react';

import {type CaptchaWidget, MAX_LOAD_MS} from './types';

type Service = {
  ready: (done: () => void) => void;
  render: (
    container: HTMLElement,
    settings: {
      sitekey: string;
      size: 'invisible';
      callback: (token: string) => void;
      'error-callback': () => void;
    },
  ) => number;
  execute: (widget: number) => void;
  reset: (widget: number) => void;
};

declare global {
  interface Window {
    grecaptcha?: Service;
  }
}

/**
 * Kept outside the component, so that a second widget, or a second `open` during loading, doesn't
 * add the script again.
 */
let loading: Promise<Service> | undefined;

function loadService(): Promise<Service> {
  return new Promise<Service>((resolve, reject) => {
    const timeOut = () => reject(new Error('The captcha service did not answer'));
    // Needs no cancelling: once the promise is settled, a late `reject` has no effect.
    setTimeout(timeOut, MAX_LOAD_MS);
    const script = document.createElement('script');
    script.src = 'https://www.google.com/recaptcha/api.js?render=explicit';
    script.onload = () => {
      const service = window.grecaptcha;
      if (service) service.ready(() => resolve(service));
      else reject(new Error('The captcha service is not there'));
    };
    script.onerror = () => reject(new Error('The captcha service did not load'));
    document.head.append(script);
  });
}

export const Captcha: CaptchaWidget = ({ref, siteKey, onVerify, onError}) => {
  const container = useRef<HTMLDivElement>(null);
  const widget = useRef<number>(undefined);
  // The service keeps the functions it got at the first render, so they read the newest props from
  // here.
  const callbacks = useRef({onVerify, onError});
  useEffect(() => {
    callbacks.current = {onVerify, onError};
  });

  const createWidget = (service: Service, parent: HTMLElement) =>
    service.render(parent, {
      sitekey: siteKey,
      size: 'invisible',
      callback: token => callbacks.current.onVerify(token),
      'error-callback': () => callbacks.current.onError(new Error('The captcha service answered with an error')),
    });

  useImperativeHandle(ref, () => ({
    open: () => {
      loading ??= loadService();
      loading
        .then(service => {
          // The component may have been unmounted while the script was loading.
          if (!container.current) return;
          // The service refuses to render twice into one element, so later checks reset the
          // existing widget.
          if (widget.current === undefined) widget.current = createWidget(service, container.current);
          else service.reset(widget.current);
          service.execute(widget.current);
        })
        .catch(error => {
          // A rejected promise would otherwise stay here, and each later `open` would fail without
          // a new attempt.
          loading = undefined;
          callbacks.current.onError(error);
        });
    },
  }));

  return <div ref={container} />;
};

/*
 * Reports the views and presses of the login screen as tracking events, which share one label.
 * Pressing login or register also sends a second event under another name through `trackEvent`.
 */
import {customTrackEvent, EVENT_ACTION, trackEvent} from '@/base/tracking';

const LOGIN = 'log-in';

/** `ec`: name of the event, `ea`: action, `el`: label. */
export const loginTracker = {
  impressLogin: () => customTrackEvent({ec: 'loginStartImpress', ea: EVENT_ACTION.impress, el: LOGIN}),

  clickLogin() {
    customTrackEvent({ec: 'loginStartLogin', ea: EVENT_ACTION.click, el: LOGIN});
    trackEvent('login_pressed');
  },

  clickForgetPassword: () => customTrackEvent({ec: 'loginStartForget', ea: EVENT_ACTION.click, el: LOGIN}),

  clickRegister() {
    customTrackEvent({ec: 'loginStartRegister', ea: EVENT_ACTION.click, el: LOGIN});
    trackEvent('signup_pressed');
  },
};

/*
 * Runs device work that fails and checks which alert text ends up in the store. `fails` and
 * `opens` return functions instead of promises, so that the work of a case starts only inside its
 * test, after the language is set and the store is reset.
 */
import {store} from '@/app/store';
import {markFailureHandled} from '@/base/showFailure';
import {links} from '@/device/links';
import {NotAllowed} from '@/device/permissions/types';
import {changeLanguage} from '@/i18n/i18n';

import {alertIfDeviceFails, openOutside} from './alertIfDeviceFails';

const fails = (failure: Error) => () => alertIfDeviceFails(Promise.reject(failure));
/**
 * The mail case expects no `?subject=A`, because `openOutside` takes the fallback text only up to
 * the question mark.
 */
const opens = (url: string) => () => {
  jest.spyOn(links, 'open').mockRejectedValueOnce(new Error('No Activity found to handle Intent'));
  return openOutside(url);
};

test.each([
  ['the phone number if no app can call it', opens('tel:021234567'), expect.stringMatching(/^Unable .*\n021234567$/)],
  [
    'the mail address if there is no mail app',
    opens('mailto:help@example.com?subject=A'),
    expect.stringMatching(/^Unable .*\nhelp@example\.com$/),
  ],
  ['a general text if no app can open a page', opens('https://example.com'), expect.stringMatching(/^Unable .*\.$/)],
  ['a general text if a picture can not be saved', fails(new Error('No room')), expect.stringMatching(/^Unable .*\.$/)],
  [
    'how to allow access if the user has refused it',
    fails(new NotAllowed('photos')),
    expect.stringMatching(/would like to access the files/),
  ],
  ['nothing if the failure was shown before', fails(markFailureHandled(new Error('Told'))), undefined],
])('the alert shows %s', async (_, press, text) => {
  await changeLanguage('en');
  // The store outlives a case, and the last one expects no message at all.
  store.dispatch({type: 'RESET'});
  // The failure comes back as the second element, even when no alert is shown, because
  // `alertIfDeviceFails` resolves instead of rejecting.
  expect(await press()).toEqual([undefined, expect.any(Error)]);
  const {message} = store.getState().customAlert;
  expect(message).toEqual(text);
});

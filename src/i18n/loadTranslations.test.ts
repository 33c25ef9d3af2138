/*
 * Runs `loadTranslations` against a test backend and looks at the result through `t`. The address
 * comes from the config in the store, so the config has to be there before a test loads anything.
 */
import {store} from '@/app/store';
import {eventConfig} from '@/config/state/config';
import {backend, runBackend} from '@/testing/backend';

import {i18n, t} from './i18n';
import {loadTranslations} from './loadTranslations';
import {Locale} from './locale';

runBackend();
// Without a config that has the address, `loadTranslations` returns early and sends no request.
// The list of requests is emptied so that a test sees only its own.
beforeEach(() => {
  backend.requests.length = 0;
  store.dispatch(eventConfig.setConfig(backend.config));
});

const requestedPaths = () => backend.requests.map(({path}) => path);

it('replaces single texts of the language that was current at the request', async () => {
  i18n.locale = Locale.TH;
  backend.translations.th = {account: {deleteUser: {otp: {title: 'ใหม่'}}}};
  const others = [t('confirm'), t('account.deleteUser.otp.description')];

  // Not awaited yet: the call has already read the language "th" when the next line switches to
  // English. The answer must still be stored as Thai.
  const loading = loadTranslations();
  i18n.locale = Locale.EN;
  await loading;

  expect(requestedPaths()).toEqual(['translations/th.json']);
  expect(t('account.deleteUser.otp.title')).not.toBe('ใหม่');
  i18n.locale = Locale.TH;
  expect(t('account.deleteUser.otp.title')).toBe('ใหม่');
  // The description is in the same group `otp` as the new title, so this shows that a group is
  // merged and not replaced.
  expect([t('confirm'), t('account.deleteUser.otp.description')]).toEqual(others);
});

// Both failures happen before `i18n.store` is called: a list doesn't pass the check for a record,
// and a 404 is thrown before the body is read.
it.each([
  ['is not a table of texts', 'expected object', () => void (backend.translations.th = ['confirm'])],
  ['is an error', 'status 404', () => void backend.fail({path: 'translations/*', status: 404, message: 'not found'})],
])('fails and changes no text if the response %s', async (_name, failure, prepare) => {
  i18n.locale = Locale.TH;
  const before = t('confirm');
  prepare();
  await expect(loadTranslations()).rejects.toThrow(failure);
  expect(t('confirm')).toBe(before);
});

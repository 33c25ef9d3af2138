import {store} from '@/app/store';
import {unleashClient} from '@/config/flagClient';
import {eventConfig} from '@/config/state/config';
import {backend, runBackend} from '@/testing/backend';

import {leaveClosedLanguage} from './closedLanguage';
import {dateLib} from './dates';
import {i18n, t} from './i18n';
import {loadTranslations} from './loadTranslations';
import {Locale} from './locale';

const on = new Map<string, string>();

runBackend();
beforeAll(() => {
  const {Context} = unleashClient;
  jest.spyOn(Context, 'isEnabled').mockImplementation(name => on.has(name));
  jest.spyOn(Context, 'getVariant').mockImplementation(name => ({
    name,
    enabled: on.has(name),
    payload: {type: 'string', value: on.get(name) ?? ''},
  }));
});

beforeEach(() => {
  on.clear();
  backend.requests.length = 0;
  store.dispatch(eventConfig.setConfig(backend.config));
});

const asked = () => backend.requests.map(({path}) => path);

it('corrects single texts of the current language', async () => {
  i18n.locale = Locale.TH;
  backend.translations.th = {account: {deleteUser: {otp: {title: 'ใหม่'}}}};
  const others = [t('confirm'), t('account.deleteUser.otp.description')];

  const loading = loadTranslations();
  i18n.locale = Locale.EN;
  await loading;

  expect(asked()).toEqual(['translations/th.json']);
  expect(t('account.deleteUser.otp.title')).not.toBe('ใหม่');
  i18n.locale = Locale.TH;
  expect(t('account.deleteUser.otp.title')).toBe('ใหม่');
  expect([t('confirm'), t('account.deleteUser.otp.description')]).toEqual(others);
});

it('turns Chinese into English where Chinese is switched off, as soon as the flags have come', async () => {
  const {Context} = unleashClient;
  const isReady = jest.spyOn(Context, 'isReady').mockReturnValue(false);
  i18n.locale = Locale.ZH;
  const early = leaveClosedLanguage();
  on.set('dpq.omx-app.chinese-language.disabled', '');
  Context.emit('ready');
  await early;
  expect([i18n.locale, dateLib.locale()]).toEqual(['en', 'en']);

  on.clear();
  isReady.mockReturnValue(true);
  i18n.locale = Locale.ZH;
  await leaveClosedLanguage();
  expect(i18n.locale).toBe('zh');
});

it.each([
  ['is not a table of texts', 'expected object', () => void (backend.translations.th = ['confirm'])],
  ['is an error', 'status 404', () => void backend.fail({path: 'translations/*', status: 404, message: 'not found'})],
])('leaves the texts alone when the answer %s', async (_name, failure, prepare) => {
  i18n.locale = Locale.TH;
  const before = t('confirm');
  prepare();
  await expect(loadTranslations()).rejects.toThrow(failure);
  expect(t('confirm')).toBe(before);
});

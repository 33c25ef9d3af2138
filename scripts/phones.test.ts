import {existsSync, readFileSync} from 'node:fs';

import {createChannels} from '@/app/channels';
import {channels} from '@/device/notifications/index.memory';

import config from '../app.config';

const read = (file: string) => readFileSync(`${__dirname}/../${file}`, 'utf8');

test('the app contains the sound files of all notification channels', () => {
  createChannels();
  const sounds = channels.flatMap(({sound}) => (sound && sound !== 'default' ? [sound] : []));
  expect(sounds).not.toHaveLength(0);
  const files = sounds.flatMap(sound => [`sounds/${sound}.mp3`, `sounds-ios/${sound}.wav`]);
  expect(files.filter(file => !existsSync(`${__dirname}/../assets/${file}`))).toEqual([]);
});

// Android ends an app whose notification has no icon.
test('the app contains the icon of its notifications', () => {
  const icon = /smallIcon: '(\w+)'/.exec(read('src/device/notifications/index.ts'))?.[1];
  expect(icon).toBeTruthy();
  expect(JSON.stringify(config.plugins)).toContain(`{"name":"${icon}","path":"./assets/images/notification.png"`);
  expect(existsSync(`${__dirname}/../assets/images/notification.png`)).toBe(true);
});

// Without this setting, iOS ends the ringing when the app goes to the background.
test('the app can play sounds in the background on iOS', () => {
  expect(config.ios?.infoPlist?.UIBackgroundModes).toContain('audio');
});

/** Returns the names of the settings that a build with these settings reports as missing. */
function findMissing(settings: Record<string, string>) {
  const {env} = process;
  process.env = {...env, ...settings};
  try {
    jest.isolateModules(() => require('../app.config'));
    return [];
  } catch (error) {
    return String(error).match(/[A-Z]+_[A-Z_]+/g) ?? [error];
  } finally {
    process.env = env;
  }
}

test("a production build fails without its settings, so that the app never sends requests to the user's own device", () => {
  const names = findMissing({APP_KIND: 'production', APP_BUILD: '7'});
  expect(names).toEqual(expect.arrayContaining(['GOOGLE_SERVICES_ANDROID', 'GOOGLE_SERVICES_IOS']));
  const complete = {
    ...Object.fromEntries(names.map(name => [name, `https://${name}.example/`])),
    APP_KIND: 'production',
    APP_BUILD: '7',
    EXPO_PUBLIC_GATEWAY_PROD: 'https://api.platform.example/',
  };
  expect(findMissing({...complete, EXPO_PUBLIC_DOMAIN_PRODUCTION: 'platform.example'})).toEqual([]);
  // A domain that doesn't match the gateway would give the app the feature flags of development.
  expect(findMissing({...complete, EXPO_PUBLIC_DOMAIN_PRODUCTION: 'https://platform.example'})).not.toEqual([]);
  expect(findMissing({})).toEqual([]);

  const fallbacks = ['src/base/settings.ts', 'src/device/remoteConfig/index.web.ts', 'src/device/push/index.web.ts']
    .flatMap(file => [...read(file).matchAll(/env\.(\w+) \|\| `?(?:\$\{)?developmentBackend/g)])
    .map(([, name = '']) => name)
    .filter(name => !/_(BETA|DEV)$/.test(name));
  expect(fallbacks).not.toHaveLength(0);
  expect(names).toEqual(expect.arrayContaining(fallbacks));
});

test('a phone opens the app for links to the domains in APP_LINK_DOMAINS', () => {
  const {env} = process;
  process.env = {...env, APP_LINK_DOMAINS: 'go.example, www.go.example'};
  jest.isolateModules(() => {
    const {android, ios}: typeof config = require('../app.config').default;
    expect(android?.intentFilters?.map(({data}) => data)).toEqual([
      {scheme: 'https', host: 'go.example'},
      {scheme: 'https', host: 'www.go.example'},
    ]);
    expect(ios?.associatedDomains).toEqual(['applinks:go.example', 'applinks:www.go.example']);
  });
  process.env = env;
  expect([config.android?.intentFilters, config.ios?.associatedDomains]).toEqual([[], undefined]);
});

// Both systems end the app at its start if the key has another format.
test.each([
  ['google-services.json', /"current_key": "(.*?)"/g],
  ['GoogleService-Info.plist', /<key>API_KEY<\/key><string>(.*?)<\/string>/g],
])('the placeholder keys in %s have the format that the push service requires', (file, pattern) => {
  const keys = [...read(`plugins/placeholders/${file}`).matchAll(pattern)].map(([, key]) => key);
  expect(keys).not.toHaveLength(0);
  for (const key of keys) expect(key).toMatch(/^A[0-9A-Za-z]{38}$/);
});

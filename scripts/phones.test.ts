import {existsSync, readFileSync} from 'node:fs';

import {createChannels} from '@/app/channels';
import {channels} from '@/device/notifications/index.memory';

import config from '../app.config';

const read = (file: string) => readFileSync(`${__dirname}/../${file}`, 'utf8');

test('each sound that a notification channel names is packaged', () => {
  createChannels();
  const sounds = channels.flatMap(({sound}) => (sound && sound !== 'default' ? [sound] : []));
  expect(sounds).not.toHaveLength(0);
  const files = sounds.flatMap(sound => [`sounds/${sound}.mp3`, `sounds-ios/${sound}.wav`]);
  expect(files.filter(file => !existsSync(`${__dirname}/../assets/${file}`))).toEqual([]);
});

// Android ends an app whose notification has no icon.
test('the icon of the notifications is packaged', () => {
  const icon = /smallIcon: '(\w+)'/.exec(read('src/device/notifications/index.ts'))?.[1];
  expect(icon).toBeTruthy();
  expect(JSON.stringify(config.plugins)).toContain(`{"name":"${icon}","path":"./assets/images/notification.png"`);
  expect(existsSync(`${__dirname}/../assets/images/notification.png`)).toBe(true);
});

// Without it iOS ends the ringing when the app leaves the front.
test('the app may play sounds in the background', () => {
  expect(config.ios?.infoPlist?.UIBackgroundModes).toContain('audio');
});

test('a build for the stores starts with nothing missing', () => {
  const {env} = process;
  const load = () => jest.isolateModules(() => require('../app.config'));
  process.env = {...env, APP_KIND: 'production', APP_BUILD: '7', EXPO_PUBLIC_GATEWAY_PROD: ''};
  expect(load).toThrow(/needs GOOGLE_SERVICES_ANDROID, .*EXPO_PUBLIC_GATEWAY_PROD, /);
  process.env = env;
  expect(load).not.toThrow();
});

// Both systems end an app whose key can't be one.
test.each([
  ['google-services.json', /"current_key": "(.*?)"/g],
  ['GoogleService-Info.plist', /<key>API_KEY<\/key><string>(.*?)<\/string>/g],
])('the push service takes the placeholders in %s', (file, pattern) => {
  const keys = [...read(`plugins/placeholders/${file}`).matchAll(pattern)].map(([, key]) => key);
  expect(keys).not.toHaveLength(0);
  for (const key of keys) expect(key).toMatch(/^A[0-9A-Za-z]{38}$/);
});

import {store} from '@/app/store';
import {eventRemoteConfig} from '@/config/state/remoteConfig';

import {isFromAbroad} from './isFromAbroad';

test.each([
  ['MINI_PROGRAM', true],
  ['ROAMLY', false],
  [null, false],
])('an order from platform %s is from abroad: %s, even if the configured pattern is invalid', (platform, expected) => {
  for (const pattern of ['MINI', '', '(']) {
    store.dispatch(eventRemoteConfig.setRemoteConfig({foreignerAppPlatformRegex: pattern}));
    expect(isFromAbroad(platform)).toBe(expected);
  }
});

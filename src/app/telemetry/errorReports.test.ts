import {errorReports} from '@/base/errorReports';
import {settings} from '@/base/settings';
import {serviceData} from '@/device/analytics/index.memory';
import {reported} from '@/device/crashReports/index.memory';
import {errorService} from '@/device/errorReporting/index.memory';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';

import {forgetUser} from './identifyUser';
import {startErrorReports} from './startErrorReports';

jest.mock('@/base/build', () => ({...jest.requireActual('@/base/build'), appEnvironment: 'prod'}));

it('production builds with a DSN send errors, but not those of a bad network', () => {
  startErrorReports();
  // The first call had no DSN, so `errorReporting.start` was not reached. The setting is read at
  // each call, so the second call starts it.
  expect(errorService.settings).toBeUndefined();
  settings.errorReportingDsn = 'https://key@example.com/1';
  startErrorReports();
  const ignores = (message: string) =>
    errorService.settings?.ignoreErrors.some(what =>
      typeof what === 'string' ? message.includes(what) : what.test(message),
    );
  expect(ignores('timeout of 25000ms exceeded')).toBe(true);
  // The one regular expression in the list matches here, since `\d+KB` accepts any stack size,
  // such as 1040KB.
  expect(ignores('Error: pthread_create (1040KB stack) failed: Try again')).toBe(true);
  expect(ignores('Request failed with status code 401')).toBe(true);
  expect(ignores('Request failed with status code 500')).toBe(false);
});

it('every service knows the user and the business until the logout', () => {
  const setRestaurantId = jest.spyOn(kelvraAnalytics, 'setRestaurantId');
  // `identifyUser` is async, but its service calls come before its first `await`, so their effects
  // can be checked at once.
  errorReports.setUser('7');
  errorReports.setBusiness({id: '5', name: 'Som Tam'});
  expect(reported).toMatchObject({userId: '7', attributes: {'User Id': '7', restaurant: '5'}});
  expect(serviceData).toMatchObject({userId: '7', properties: {restaurantId: '5', restaurantName: 'Som Tam'}});
  expect(errorService.tags).toMatchObject({userId: '7', restaurantId: '5'});
  expect(setRestaurantId).toHaveBeenLastCalledWith(5);

  forgetUser();
  expect(reported).toMatchObject({userId: '', attributes: {restaurant: '0', 'restaurant name': ''}});
  expect(serviceData).toEqual({userId: null, properties: {}});
  // Only the shop's tag is emptied; `forgetUser` doesn't touch the `userId` tag.
  expect(errorService.tags.restaurantId).toBe('');
  expect(setRestaurantId).toHaveBeenLastCalledWith(null);
});

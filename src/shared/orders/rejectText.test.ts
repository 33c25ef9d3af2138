import {i18n} from '@/i18n/i18n';
import {getRejectText} from './rejectText';

beforeAll(() => void (i18n.locale = 'en'));

test.each([
  ['NOT_AVAILABLE', 'Temporarily closed 1 hr.'],
  ['CANNOT_SCANNED', 'Customer fail to make payment'],
  ['ALMOST_CLOSE', 'Closing soon'],
  ['SHOP_CANCELED_TIMEOUT', 'Timed out'],
  ['OTHER', 'No gas'],
  ['Rider had an accident', 'Rider had an accident'],
  [null, ''],
])('the cancellation reason %s is shown as "%s"', (rejectReason, text) => {
  expect(getRejectText({rejectReason, rejectDescription: 'No gas'})).toBe(text);
});

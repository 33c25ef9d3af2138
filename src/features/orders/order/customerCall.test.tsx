/*
 * Checks that `tel` opens the link, and shows the number in an alert if that fails.
 */
import {store} from '@/app/store';
import {links} from '@/device/links';
import {changeLanguage} from '@/i18n/i18n';

import {tel} from './customerCall';

test.each([
  ['can call the customer by phone', async () => {}, undefined],
  [
    "read the number on a tablet that can't call",
    () => Promise.reject(new Error('No Activity found')),
    expect.stringMatching(/081-111-2222$/),
  ],
])('staff %s', async (_, open, text) => {
  await changeLanguage('en');
  const opens = jest.spyOn(links, 'open').mockImplementationOnce(open);
  tel({url: 'tel:0811112222'});
  // `tel` doesn't return the promise of `open`, so let the pending callbacks run before looking
  // for the alert.
  await new Promise(setImmediate);
  expect(opens).toHaveBeenCalledWith('tel:0811112222');
  expect(store.getState().customAlert.message).toEqual(text);
});

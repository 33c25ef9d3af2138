/*
 * Checks where a link in a notice leads: to the support chat, out of the app, or to the app's own
 * web view. `navigate` is replaced, so nothing opens and its calls show the choice.
 */
import * as navigation from '@/base/navigate';
import {links} from '@/device/links';
import {opened} from '@/device/links/index.memory';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {openNoticeLink} from './openNoticeLink';

const navigate = jest.spyOn(navigation, 'navigate').mockReturnValue();
const notice = {popupId: '1', businessIds: [1001]};

runBackend();
beforeEach(async () => {
  await startOverAt(backend);
  // The spy and the list of opened links are shared, so calls from one test would count in the
  // next.
  navigate.mockClear();
  opened.length = 0;
});

test('the chat with support gets to know whether the shop has debts', async () => {
  // The link still counts as the chat's with a query behind it, since only its start is compared.
  await openNoticeLink('dpq://salesforceChat?from=notice', notice);
  const restaurant = expect.objectContaining({id: 1001});
  expect(navigate.mock.calls).toEqual([
    ['salesforceChat', {restaurant, useCase: expect.stringMatching(/^CLOSE_SHOP_GP_(NOT_)?ACTIVE_HAS_NO_DEBT$/)}],
  ]);
  // Shop 7 isn't in the user's list, so nothing happens and no error is thrown.
  await openNoticeLink('dpq://salesforceChat', {...notice, businessIds: [7]});
  backend.fail({operation: 'getBusiness', message: '500 Busy'});
  await expect(openNoticeLink('dpq://salesforceChat', notice)).rejects.toThrow('500');
  // Still the one call from the first link: neither the unknown shop nor the failed load opened a
  // chat.
  expect(navigate).toHaveBeenCalledTimes(1);
});

test("other links open outside the app, or inside if the device can't open them", async () => {
  await openNoticeLink('https://a.example', notice);
  expect([opened, navigate.mock.calls]).toEqual([['https://a.example'], []]);
  jest.spyOn(links, 'canOpen').mockResolvedValueOnce(false);
  await openNoticeLink('https://b.example', notice);
  expect(navigate).toHaveBeenCalledWith('webview', {url: 'https://b.example'});
});

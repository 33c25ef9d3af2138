import {store} from '@/app/store';
import {settle} from '@/base/showFailure';
import {links} from '@/device/links';
import {NotAllowed} from '@/device/permissions/types';
import {changeLanguage} from '@/i18n/i18n';

import {alertIfDeviceFails, openOutside} from './alertIfDeviceFails';

const fails = (failure: Error) => () => alertIfDeviceFails(Promise.reject(failure));
const opens = (url: string) => () => {
  jest.spyOn(links, 'open').mockRejectedValueOnce(new Error('No Activity found to handle Intent'));
  return openOutside(url);
};

test.each([
  ['the number that it can not call', opens('tel:021234567'), expect.stringMatching(/^Unable .*\n021234567$/)],
  [
    'whom to write to without a mail app',
    opens('mailto:help@example.com?subject=A'),
    expect.stringMatching(/^Unable .*\nhelp@example\.com$/),
  ],
  ['that nothing opens a page', opens('https://example.com'), expect.stringMatching(/^Unable .*\.$/)],
  ['that a picture is not saved', fails(new Error('No room')), expect.stringMatching(/^Unable .*\.$/)],
  [
    'where to allow what it needs',
    fails(new NotAllowed('photos')),
    expect.stringMatching(/would like to access the files/),
  ],
  ['nothing that was told', fails(settle(new Error('Told'))), undefined],
])('staff read of their device %s', async (_, press, text) => {
  await changeLanguage('en');
  store.dispatch({type: 'RESET'});
  expect(await press()).toEqual([undefined, expect.any(Error)]);
  const {message} = store.getState().customAlert;
  expect(message).toEqual(text);
});

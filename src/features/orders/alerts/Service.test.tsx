/*
 * Checks that a press reported both as launch message and as press opens once, and that this holds
 * when the component is mounted again.
 */
import {act, render} from '@testing-library/react-native';

import {pushService} from '@/device/push/index.memory';

import {onNotificationOpen} from './openNotification';
import {Service} from './Service';

jest.mock('./openNotification', () => ({onNotificationOpen: jest.fn(async () => {})}));

/**
 * Lists the ids in the order of the calls, so a double or a swap fails.
 */
const opened = () => jest.mocked(onNotificationOpen).mock.calls.map(([{data}]) => data?.orderId);

it('each pressed notification opens once, even if the app has run without a screen before', async () => {
  const press = (orderId: string) => ({messageId: `message ${orderId}`, data: {orderId}});
  pushService.launchMessage = press('1');
  const {unmount} = render(<Service />);
  await act(async () => pushService.press(press('1')));
  await act(async () => pushService.press(press('2')));
  expect(opened()).toEqual(['1', '2']);

  unmount();
  // The pressed ids outlast the unmounting; only message 3 is new.
  pushService.launchMessage = press('3');
  render(<Service />);
  // Gives the launch message, which is read asynchronously, time to arrive.
  await act(async () => {});
  expect(opened()).toEqual(['1', '2', '3']);
});

/*
 * Opens the scanner in a small navigation tree and plays the camera by calling its props. The
 * tests then check what the callback received and which screens remain open.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';

import {navigate} from '@/base/navigate';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import ScanQRCode from './ScanQRCode';

const onBarCodeRead = jest.fn();

async function openScanner(params?: object) {
  renderNavigation({homepage: blank, dealPage: blank, scanner: ScanQRCode});
  await act(async () => navigate('scanner' as 'scanQRCode', params));
}

/**
 * Calls the prop directly, since no real camera delivers codes here.
 */
const read = (text: string) => screen.getByTestId('scanQRCode_camera').props.onRead(text);

// `mockReset` also removes the implementation that a test has set, so `dealPage` doesn't open in
// later tests.
beforeEach(() => onBarCodeRead.mockReset());

it('the scanner passes on only the first code, unchanged, and closes', async () => {
  await openScanner({onBarCodeRead});
  await act(async () => {
    // Both codes arrive without a wait between them, as when a camera reports several in a row.
    read(' first ');
    read('second');
  });
  expect(onBarCodeRead.mock.calls).toEqual([[' first ']]);
  expect(openScreens()).toBe('main homepage manageBranch');
});

it('the scanner closes, but not the screen that the code has opened', async () => {
  // The callback puts `dealPage` on top before the scanner is gone, so simply going back could
  // close the wrong screen.
  onBarCodeRead.mockImplementation(() => navigate('dealPage'));
  await openScanner({onBarCodeRead});
  await act(async () => read('coupon'));
  expect(openScreens()).toBe('main homepage manageBranch dealPage');
});

it('a text field replaces the missing camera, and an invalid callback from a link is ignored', async () => {
  await openScanner({onBarCodeRead: 'text'});
  await act(async () => screen.getByTestId('scanQRCode_camera').props.onUnavailable());
  // With nothing typed, OK must leave the scanner open.
  fireEvent.press(screen.getByTestId('scanQRCode_ok'));
  expect(openScreens()).toContain('scanner');
  fireEvent.changeText(screen.getByTestId('scanQRCode_text'), 'typed');
  await act(async () => fireEvent.press(screen.getByTestId('scanQRCode_ok')));
  expect(openScreens()).toBe('main homepage manageBranch');
});

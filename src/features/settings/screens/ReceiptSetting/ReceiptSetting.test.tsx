/*
 * Runs the receipt settings and the preview together against the real store, with in-memory
 * versions of the device's storage, files, printers and photo chooser. Each test fills the
 * settings through `open`, acts through `press` and `toggle`, then checks the screen or what ended
 * up in `stored`.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Image} from 'react-native';
import {store} from '@/app/store';
import {openLinkedRoute} from '@/base/navigate';
import {user} from '@/device/chooser/index.memory';
import {written} from '@/device/files/index.memory';
import {plugged, sunmiPrinter} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {eventStorage} from '@/store/state/storage';
import {storageState} from '@/store/storageState';
import {frontParams, renderNavigation} from '@/testing/navigation';
import ReceiptPreview from '../ReceiptPreview/ReceiptPreview';
import ReceiptSetting from './ReceiptSetting';

const {dispatch} = store;

// The storage lives outside the store, so `RESET` doesn't empty it. Without `clear`, a text saved
// by one test could satisfy the next one.
beforeEach(() => {
  dispatch({type: 'RESET'});
  stored.clear();
});

/**
 * The settings go into the store before rendering, because the footer field copies its text on the
 * first render only. The empty `act` lets the loading started on mount finish.
 */
async function open(settings: Partial<typeof storageState> = {}) {
  dispatch(eventStorage.setStorage({...storageState, ...settings}));
  renderNavigation({receiptSetting: ReceiptSetting, receiptPreview: ReceiptPreview});
  await act(async () => {});
}

/**
 * The async `act` also waits for promise work that the press starts, such as saving the logo.
 */
const press = (name: string) => act(async () => void fireEvent.press(screen.getByTestId(`receiptSetting_${name}`)));
const pictures = () => screen.UNSAFE_queryAllByType(Image).map(({props}) => props.source?.uri);
const toggle = (name: string, isOn: boolean) =>
  act(async () => void fireEvent(screen.getByTestId(`receiptSetting_${name}`), 'valueChange', isOn));

// `shows` must keep the order of `all`, since `filter` returns the names in that order.
test.each([
  {hasPrinter: true, receiptType: 'RECEIPT', shows: ['autoPrint', 'preview']},
  {hasPrinter: false, receiptType: 'ORDER', shows: ['orderPreview']},
  {hasPrinter: false, receiptType: 'ALL', shows: ['preview', 'orderPreview']},
] as const)('built-in printer: $hasPrinter, prints $receiptType: offers $shows', async ({shows, ...given}) => {
  plugged.sunmi = sunmiPrinter();
  await dispatch(actionsPrinter.setSunmiHasPrinter(given.hasPrinter));
  await open({receiptType: given.receiptType});
  const all = ['autoPrint', 'preview', 'orderPreview'];
  expect(all.filter(name => screen.queryByTestId(`receiptSetting_${name}`))).toEqual(shows);
});

// The preview is pressed without a blur of the field, so this also covers saving the text on the
// way to the preview.
test('the preview shows the new logo and text, and both are saved', async () => {
  await open();
  await toggle('logo', true);
  await toggle('footer', true);
  user.takes = 1;
  written.set('/library.jpg', 'logo');
  await press('editLogo');
  fireEvent.changeText(screen.getByTestId('receiptSetting_footerText'), 'ขอบคุณค่ะ');
  await press('preview');
  expect(screen.getByText(/ขอบคุณค่ะ/)).toBeTruthy();
  const image = `data:image/jpeg;base64,${btoa('logo')}`;
  expect(frontParams()).toEqual({image});
  expect(pictures()).toContain(image);
  // Values are stored as JSON, hence the quotes inside the expected text.
  expect([stored.get('printerLogo'), stored.get('printerFooterText')]).toEqual(['true', '"ขอบคุณค่ะ"']);
});

// The logo is switched on here, as otherwise no logo would be rendered and the check would pass
// for the wrong reason.
test('the preview ignores the picture of a link', async () => {
  await open({printerLogo: true});
  await act(async () => openLinkedRoute('receiptPreview', {image: 'https://example.com/a.jpg'}));
  expect(screen.getByText(/ชื่อลูกค้า/)).toBeTruthy();
  expect(pictures()).not.toContain('https://example.com/a.jpg');
});

test('a text that is still being typed is saved when the screen closes', async () => {
  await open({printerFooterEnable: true});
  fireEvent.changeText(screen.getByTestId('receiptSetting_footerText'), 'See you');
  // No blur is fired before this, so only the cleanup on unmount can save the text.
  screen.unmount();
  await act(async () => {});
  expect(stored.get('printerFooterText')).toBe('"See you"');
});

import {act, render} from '@testing-library/react-native';
import {Provider} from 'react-redux';

import {plugged, starPrinter, tellSunmiPresence} from '@/device/printers/index.memory';
import {store} from '@/store/setup';
import {eventUserSettings, type UserSettings} from '@/store/state/userSettings';

import {PrinterQueue} from './PrinterQueue';

const signIn = () => act(async () => store.dispatch(eventUserSettings.setUserSettings({id: 7} as UserSettings)));

test('the printers are still there for whoever signs in next', async () => {
  plugged.star = starPrinter();
  const queue = (
    <Provider store={store}>
      <PrinterQueue />
    </Provider>
  );
  const {unmount} = render(queue);
  await signIn();
  await act(async () => tellSunmiPresence(true));
  const connected = store.getState().printer;
  expect(connected).toEqual({isPrinting: false, starPrinter: {isConnect: true}, sunmiPrinter: {hasPrinter: true}});

  await act(async () => store.dispatch({type: 'RESET'}));
  expect(store.getState().printer.sunmiPrinter.hasPrinter).toBe(false);
  await signIn();
  expect(store.getState().printer).toEqual(connected);

  // As the crash screen does it.
  unmount();
  render(queue);
  expect(store.getState().printer).toEqual(connected);
});

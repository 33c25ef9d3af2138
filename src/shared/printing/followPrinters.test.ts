import {plugged, starPrinter, tellSunmiPresence} from '@/device/printers/index.memory';
import {eventApiToken} from '@/services/api/state/apiToken';
import {store} from '@/store/setup';

import {followPrinters} from './followPrinters';

const signIn = async () => {
  store.dispatch(eventApiToken.setToken({accessToken: 'a', expiresAt: 4e9}));
  await new Promise(setImmediate);
};

test('the printers are still there for whoever signs in next, though no screen has been there', async () => {
  const refuse = () => Promise.reject(new Error('Connected already'));
  plugged.star = {...starPrinter(), connect: jest.fn(refuse).mockResolvedValueOnce(true as never)};
  followPrinters();
  tellSunmiPresence(true);
  await signIn();
  const connected = store.getState().printer;
  expect(connected).toEqual({isPrinting: false, starPrinter: {isConnect: true}, sunmiPrinter: {hasPrinter: true}});

  store.dispatch({type: 'RESET'});
  expect(store.getState().printer.starPrinter.isConnect).toBe(false);
  await signIn();
  expect(store.getState().printer).toEqual(connected);

  // It stands in another shop by now.
  plugged.star = {...starPrinter(), searchPrinter: async () => []};
  store.dispatch({type: 'RESET'});
  await signIn();
  expect(store.getState().printer.starPrinter.isConnect).toBe(false);
});

/*
 * These tests run the printer follower against the app's store and in-memory printers. Presence
 * reports, store dispatches and Star events go in, and the store shows what came of them. Both
 * tests share one store and one running follower, so what it remembers carries over from the first
 * test to the second.
 */
import {store} from '@/app/store';
import {plugged, starPrinter, tellStarEvent, tellSunmiPresence} from '@/device/printers/index.memory';
import {t} from '@/i18n/i18n';
import {eventApiToken} from '@/services/api/state/apiToken';
import {actionsAlert} from '@/store/operations/alert';
import {eventToast} from '@/ui/state/toast';

import {followPrinters} from './followPrinters';

const signIn = async () => {
  store.dispatch(eventApiToken.setToken({accessToken: 'a', expiresAt: 4e9}));
  // The follower connects without anybody awaiting it, so give its promises time to settle before
  // the store is read.
  await new Promise(setImmediate);
};

// Only once, as at the start of the app.
beforeAll(followPrinters);

test('after a sign-out and another sign-in, the store has the printers again', async () => {
  const refuse = () => Promise.reject(new Error('Connected already'));
  // The first connect succeeds and later ones reject, so the second sign-in must show a connected
  // printer despite a refusal.
  plugged.star = {...starPrinter(), connect: jest.fn(refuse).mockResolvedValueOnce(true as never)};
  tellSunmiPresence(true);
  await signIn();
  const connected = store.getState().printer;
  expect(connected).toEqual({isPrinting: false, starPrinter: {isConnect: true}, sunmiPrinter: {hasPrinter: true}});

  // This must clear the token, too: the follower connects on a change from signed out to signed
  // in.
  store.dispatch({type: 'RESET'});
  expect(store.getState().printer.starPrinter.isConnect).toBe(false);
  await signIn();
  expect(store.getState().printer).toEqual(connected);

  // The printer on USB has been removed.
  plugged.star = {...starPrinter(), searchPrinter: async () => []};
  store.dispatch({type: 'RESET'});
  await signIn();
  expect(store.getState().printer.starPrinter.isConnect).toBe(false);
});

test('staff are told once that the printer on USB is connected, and each time that it has no paper', () => {
  const {dispatch, getState} = store;
  const tell = (dataType: string) => {
    // Clear both messages first, so that the result shows what this event alone has caused.
    dispatch(eventToast.closeToast());
    dispatch(actionsAlert.resetCustomAlert());
    tellStarEvent({dataType});
    return [getState().toast.text, getState().customAlert.title].map(text => text || '-');
  };
  const [connected, empty] = [t('printer.alert.connected'), t('printer.alert.paper_empty.title')];
  expect(tell('printerOnline')).toEqual([connected, '-']);
  expect(tell('printerOnline')).toEqual(['-', '-']);
  expect(tell('printerPaperEmpty')).toEqual(['-', empty]);
});

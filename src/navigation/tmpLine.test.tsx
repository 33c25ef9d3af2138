/*
 * Opens every screen in turn while the backend answers with errors, and writes down how each one
 * reacts. The cases assert nothing about the screens: a screen that throws is noted as a result
 * too, and the findings are in the text file.
 */
import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {i18n} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {eventNamespaceList} from '@/store/state/namespace';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {appendFileSync} from 'node:fs';
import {screens} from './screens';

const {dispatch, getState} = store;
runBackend();
/**
 * One set of parameters for all screens, so each finds its own among them and gets the others as
 * well.
 */
const params = {orderIds: ['1'], roamlyOrderId: '1', startDate: '2026-01-01', endDate: '2026-01-31', menuProperty: {id: '1', name: {primary: 'Size'}}, orderId: 5001, businessId: 1001, id: '1', memberId: '1', promotionId: '1', phoneNumber: '0812345678'};
it.each(Object.keys(screens) as (keyof typeof screens)[])('%s', async name => {
  i18n.locale = 'en';
  await startOverAt(backend, {email: 'owner@example.com'});
  await dispatch(actionsNamespace.getNamespace());
  const [namespace] = getState().namespace.namespaceList.value.data;
  if (namespace) dispatch(eventNamespaceList.setCurrentNamespace(namespace));
  let out = '';
  try {
    const {default: Screen} = await screens[name]();
    // Drops the requests of the sign-in, so that only those of the screen are listed. The failures
    // are switched on here and not earlier, because the setup needs working answers.
    backend.requests.length = 0;
    backend.fail({status: 500, times: 99});
    renderNavigation({home: blank, list: Screen as AnyScreen});
    await act(async () => openRoute('list', params));
    // Waits 700 ms of real time, inside act, so that the failed requests can still change the
    // screen.
    await act(async () => new Promise(r => setTimeout(r, 700)));
    const asked = backend.requests.map(r => r.operation ?? r.path);
    const retry = /try again/i.test(JSON.stringify(screen.toJSON()));
    const s = getState();
    // The first word is "retry" if the screen offers to try again, "NONE" if it made requests
    // without offering that, and "quiet" if it made no requests.
    out = `${retry ? 'retry' : asked.length ? 'NONE ' : 'quiet'} ${s.errorPopup.apiError ? 'POPUP ' + s.errorPopup.apiError.apiRequest : ''} ${s.customAlert.title ? 'ALERT ' + s.customAlert.title : ''} ${name} ${[...new Set(asked)].join(',')}`;
    screen.unmount();
  } catch (e) { out = `THROW ${name} ${String(e).slice(0, 80)}`; }
  // Appends, so the lines of earlier runs stay in the file. The folder must exist, as only the
  // file is created.
  appendFileSync('/tmp/team/line/pages.txt', out + '\n');
});

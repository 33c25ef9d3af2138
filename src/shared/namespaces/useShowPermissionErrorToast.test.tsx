/*
 * Checks that a screen with the permission error toast shows it when a load fails, keeps it away
 * once acknowledged, and drops it after recovery. A fake toast host stands in for the real one and
 * writes the type of the open toast to `shown`, which the tests share and read. Loads go through
 * the real store to a fake backend, so faults, retries and state changes follow the app's own
 * path. Each test signs in first.
 */
import {act, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {backgroundTimer} from '@/device/backgroundTimer';
import {actionsChain} from '@/store/operations/chain';
import {selectPermissions} from '@/store/permissionSelectors';
import {eventPermissionErrorUi} from '@/store/state/namespace';
import type {AppThunk, RootState} from '@/store/types';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {endTimers, sendDelayed, settled} from '@/testing/waiting';
import {type CustomToast, customToast, registerToastHost} from '@/ui/customToast';
import {actionsNamespace} from './operations/namespace';
import {useShowPermissionErrorToast} from './useShowPermissionErrorToast';

runBackend();
afterEach(() => settled(backend, 0));

/**
 * Keeps its value from one test to the next, since nothing resets it between them.
 */
let shown: CustomToast['type'] | undefined;
registerToastHost({
  show: ({type}) => {
    shown = type;
  },
  hide: () => {
    shown = undefined;
  },
});
const Home = () => {
  useShowPermissionErrorToast();
  return null;
};

it('a toast shows while permissions are missing, which reload when the network is back', async () => {
  await signInAt(backend);
  const {unmount} = renderNavigation({order: Home, settings: blank});
  // Without an error, the hook's focus effect returns no cleanup, so leaving the screen must not
  // close a toast that something else has opened.
  customToast.show({type: 'insightToast', position: 'top'});
  act(() => navigate('settings'));
  expect(shown).toBe('insightToast');

  // The screen has to be in focus again before the fault, because the hook shows its toast only
  // there.
  act(() => navigate('order'));
  backend.fail({operation: 'getPermissionsInNamespaces', status: 500});
  await act(() => execPromise(store.dispatch(actionsNamespace.getPermissionsInNamespaces())));
  expect(shown).toBe('permissionErrorToast');
  // The reload succeeds, `isError` turns false, and the cleanup of the focus effect hides the
  // toast.
  act(reportReconnect);
  await waitFor(() => expect(shown).toBeUndefined());
  expect(store.getState().namespace.permissionsInNamespaces).toMatchObject({isError: false});
  unmount();
});

it.each<{
  operation: string;
  status: number;
  load: () => AppThunk<Promise<unknown>>;
  getPermissions: (state: RootState) => unknown;
}>([
  {
    operation: 'permissionNamespace',
    status: 503,
    load: actionsChain.update,
    getPermissions: selectPermissions,
  },
  {
    operation: 'getPermissionsInNamespaces',
    status: 408,
    load: actionsNamespace.getPermissionsInNamespaces,
    // Gives undefined while nothing has loaded, so the check for a permission fails instead of
    // passing on empty data.
    getPermissions: ({namespace}) => namespace.permissionsInNamespaces.value?.data[0]?.permissions,
  },
  {
    operation: 'namespaceQuery',
    status: 429,
    load: actionsNamespace.getNamespace,
    getPermissions: ({namespace}) => namespace.namespaceList.value.data[0]?.permissions,
  },
])(
  '$operation is retried after the status $status until it succeeds, and the error toast shows only once',
  async ({operation, status, load, getPermissions}) => {
    // The spy still runs the real function. It has to be in place before the failing load below.
    jest.spyOn(backgroundTimer, 'setTimeout');
    await signInAt(backend);
    const endFault = backend.fail({operation, status, times: 99});
    await execPromise(store.dispatch(load()));
    await settled(backend, 0);
    renderNavigation({order: Home});
    await act(() => settled(backend, 20));
    // The query cache updates screens a moment after the response.
    await waitFor(() => expect(shown).toBe('permissionErrorToast'));
    // Does what a user does who goes on without permissions. The flag keeps the hook from showing
    // the toast again.
    act(() => {
      store.dispatch(eventPermissionErrorUi.setIsErrorToastAcknowledged(true));
      customToast.hide();
    });

    // Empties the log in place, ends the timers of this pause, and tells whether the operation was
    // requested since then.
    const isRequestedAfter = async (pause: number) => {
      backend.requests.length = 0;
      endTimers(pause);
      await act(() => settled(backend, 20));
      return backend.requests.some(request => request.operation === operation);
    };
    // This retry fails too. `isError` stays true, so the effect that resets the flag doesn't run,
    // and no second toast appears.
    expect([await isRequestedAfter(5000), shown]).toEqual([true, undefined]);
    endFault();
    // The pause has grown from 5 to 10 seconds. The fault is over, so this retry fills the state.
    expect([await isRequestedAfter(10_000), shown]).toEqual([true, undefined]);
    expect(getPermissions(store.getState())).toContain('MENU_EDIT');
    // After a success, no further retry may be waiting.
    expect(await isRequestedAfter(15_000)).toBe(false);
  },
);

it('the next user sees no error of a request that the user before has sent', async () => {
  await signInAt(backend);
  // Holds the response back, so that the request is still open when the second user signs in.
  const finishRequest = await sendDelayed(backend, 'namespaceQuery', () =>
    store.dispatch(actionsNamespace.getNamespace()),
  );
  await signInAt(backend, 'chain@example.com');
  // The late response has to end in a rejection, and must leave neither data nor an error in the
  // new user's state.
  await expect(finishRequest()).rejects.toThrow('signed out');
  expect(store.getState().namespace.namespaceList).toMatchObject({isError: false, value: {data: []}});
});

import {act, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {tellLineBack} from '@/base/useRetryOnReconnect';
import {backgroundTimer} from '@/device/backgroundTimer';
import {actionsChain} from '@/store/operations/chain';
import {selectPermissions} from '@/store/permissionSelectors';
import {eventPermissionErrorUi} from '@/store/state/namespace';
import type {AppThunk, RootState} from '@/store/types';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {endWaits, overtaken, settled} from '@/testing/waiting';
import {type CustomToast, customToast, registerToastHost} from '@/ui/customToast';
import {actionsNamespace} from './operations/namespace';
import {useShowPermissionErrorToast} from './useShowPermissionErrorToast';

runBackend();
afterEach(() => settled(backend, 0));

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

it('tells that permissions are missing, asks for them when the line is back, and leaves other cards alone', async () => {
  await signInAt(backend);
  const {unmount} = renderNavigation({order: Home, settings: blank});
  customToast.show({type: 'insightToast', position: 'top'});
  act(() => navigate('settings'));
  expect(shown).toBe('insightToast');

  act(() => navigate('order'));
  backend.fail({operation: 'getPermissionsInNamespaces', status: 500});
  await act(() => execPromise(store.dispatch(actionsNamespace.getPermissionsInNamespaces())));
  expect(shown).toBe('permissionErrorToast');
  act(tellLineBack);
  await waitFor(() => expect(shown).toBeUndefined());
  expect(store.getState().namespace.permissionsInNamespaces).toMatchObject({isError: false});
  unmount();
});

it.each<{operation: string; load: () => AppThunk<Promise<unknown>>; getHeld: (state: RootState) => unknown}>([
  {
    operation: 'permissionNamespace',
    load: actionsChain.update,
    getHeld: selectPermissions,
  },
  {
    operation: 'getPermissionsInNamespaces',
    load: actionsNamespace.getPermissionsInNamespaces,
    getHeld: ({namespace}) => namespace.permissionsInNamespaces.value?.data[0]?.permissions,
  },
  {
    operation: 'namespaceQuery',
    load: actionsNamespace.getNamespace,
    getHeld: ({namespace}) => namespace.namespaceList.value.data[0]?.permissions,
  },
])(
  'gets the answer of $operation once the server gives it, and tells staff only once that it is missing',
  async each => {
    const {operation, load, getHeld} = each;
    jest.spyOn(backgroundTimer, 'setTimeout');
    await signInAt(backend);
    const mend = backend.fail({operation, status: 503, times: 99});
    await execPromise(store.dispatch(load()));
    await settled(backend, 0);
    renderNavigation({order: Home});
    await act(() => settled(backend, 20));
    // The query cache tells screens of an answer a moment after it has come.
    await waitFor(() => expect(shown).toBe('permissionErrorToast'));
    act(() => {
      store.dispatch(eventPermissionErrorUi.setIsErrorToastAcknowledged(true));
      customToast.hide();
    });

    const isAskedAfter = async (pause: number) => {
      backend.requests.length = 0;
      endWaits(pause);
      await act(() => settled(backend, 20));
      return backend.requests.some(request => request.operation === operation);
    };
    expect([await isAskedAfter(5000), shown]).toEqual([true, undefined]);
    mend();
    expect([await isAskedAfter(10_000), shown]).toEqual([true, undefined]);
    expect(getHeld(store.getState())).toContain('MENU_EDIT');
    expect(await isAskedAfter(15_000)).toBe(false);
  },
);

it('misses nothing of the next user when what the last one asked for fails late', async () => {
  await signInAt(backend);
  const late = await overtaken(backend, 'namespaceQuery', () => store.dispatch(actionsNamespace.getNamespace()));
  await signInAt(backend, 'chain@example.com');
  await expect(late()).rejects.toThrow('signed out');
  expect(store.getState().namespace.namespaceList).toMatchObject({isError: false, value: {data: []}});
});

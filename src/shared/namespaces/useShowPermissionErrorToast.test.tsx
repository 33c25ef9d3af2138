import {act, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {tellLineBack} from '@/base/useLineBack';
import {backgroundTimer} from '@/device/backgroundTimer';
import {actionsChain} from '@/store/operations/chain';
import {selectPermissions} from '@/store/permissionSelectors';
import {eventPermissionErrorUi} from '@/store/state/namespace';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {endWaits, settled} from '@/testing/waiting';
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

it('gets what staff may do in a shop once the server answers again, and tells them only once that it is missing', async () => {
  jest.spyOn(backgroundTimer, 'setTimeout');
  await signInAt(backend);
  const mend = backend.fail({operation: 'permissionNamespace', status: 503, times: 99});
  await store.dispatch(actionsChain.update());
  await settled(backend, 0);
  renderNavigation({order: Home});
  await act(() => settled(backend, 20));
  expect(shown).toBe('permissionErrorToast');
  act(() => {
    store.dispatch(eventPermissionErrorUi.setIsErrorToastAcknowledged(true));
    customToast.hide();
  });

  const isAskedAfter = async (pause: number) => {
    backend.requests.length = 0;
    endWaits(pause);
    await act(() => settled(backend, 20));
    return backend.requests.some(({operation}) => operation === 'permissionNamespace');
  };
  expect([await isAskedAfter(5000), shown]).toEqual([true, undefined]);
  mend();
  expect([await isAskedAfter(10_000), shown]).toEqual([true, undefined]);
  expect(selectPermissions(store.getState())).toContain('MENU_EDIT');
  expect(await isAskedAfter(15_000)).toBe(false);
});

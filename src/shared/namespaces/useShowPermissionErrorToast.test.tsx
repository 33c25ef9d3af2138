import {act, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {tellLineBack} from '@/base/useLineBack';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {type CustomToast, customToast, registerToastHost} from '@/ui/customToast';
import {actionsNamespace} from './operations/namespace';
import {useShowPermissionErrorToast} from './useShowPermissionErrorToast';

runBackend();

it('tells that permissions are missing, asks for them when the line is back, and leaves other cards alone', async () => {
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
  await signInAt(backend);
  renderNavigation({order: Home, settings: blank});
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
});

/*
 * Runs the translation hook against the app's store and the test backend, and renders the button
 * for other languages with a mocked keyboard. The first test calls one hook result several times
 * while the backend and the shop change underneath it. The second drives the button by calling the
 * listeners it has registered.
 */
import {act, fireEvent, render, renderHook, screen} from '@testing-library/react-native';
import {Keyboard} from 'react-native';
import {Provider} from 'react-redux';

import {store} from '@/app/store';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';

import {OtherLanguageButton} from './components/OtherLanguageButton';
import {useTranslation} from './translation';

const {dispatch, getState} = store;

describe('the translation', () => {
  runBackend();

  test('is only loaded for shops whose names the platform translates', async () => {
    await startOverAt(backend, {email: 'owner@example.com'});
    const {result} = await renderHook(() => useTranslation(), {
      wrapper: ({children}) => <Provider store={store}>{children}</Provider>,
    });
    const translate = (name: string) => act(() => result.current.getEnglishTranslation(name));
    // The second name has no translation, which gives an empty string and not an error.
    expect([await translate('ต้มยำกุ้ง'), await translate('อะไรเอ่ย')]).toEqual(['Tom yum with shrimps', '']);
    // The same name was translated just before. The lazy query sends a new request all the same,
    // so the failure reaches the hook, which turns it into an empty string.
    backend.fail({operation: 'getTranslation', status: 500});
    expect(await translate('ต้มยำกุ้ง')).toBe('');

    // An empty result alone could also come from a failed request, so the unchanged count shows
    // that none was sent.
    const count = backend.requests.length;
    const shop = getState().restaurant.value;
    if (shop) dispatch(eventRestaurant.setRestaurant({...shop, mxEnabled: true}));
    expect([await translate('ต้มยำกุ้ง'), backend.requests.length]).toEqual(['', count]);
  });
});

test('the button for other languages is disabled while the keyboard is open', async () => {
  // Holds the current listener for each keyboard event. `remove` deletes the entry, so an empty
  // map after unmounting shows that the button has removed its listeners.
  const listeners = new Map<string, () => void>();
  jest.spyOn(Keyboard, 'addListener').mockImplementation((event, listener) => {
    listeners.set(event, listener as () => void);
    return {remove: () => listeners.delete(event)} as never;
  });
  const [onPress, onHide] = [jest.fn(), jest.fn()];
  await render(
    <OtherLanguageButton translated={false} loading={false} onPress={onPress} hideKeyboardCallback={onHide} />,
  );
  const press = () => fireEvent.press(screen.getByTestId('otherLanguageButton'));
  await act(() => listeners.get('keyboardDidShow')?.());
  await press();
  expect(onPress).not.toHaveBeenCalled();
  await act(() => listeners.get('keyboardDidHide')?.());
  await press();
  expect([onPress.mock.calls.length, onHide.mock.calls.length]).toEqual([1, 1]);
  await screen.unmount();
  expect(listeners.size).toBe(0);
});

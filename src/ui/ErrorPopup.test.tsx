/*
 * Draws `ErrorPopup` with the app's real store and puts errors into it through the same events as
 * the app. The tests then check the texts, the buttons and what stays in the store after a press.
 * Sending a report and the feature flags are mocked where a test needs them.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {unleashClient} from '@/config/flagClient';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import {eventErrorPopup} from '@/services/api/state/errorPopup';

import {ErrorPopup} from './ErrorPopup';

const error = {code: '422', requestId: 'r-1', messageError: 'No such dish'};

const draw = () =>
  render(
    <Provider store={store}>
      <ErrorPopup />
    </Provider>,
  );

// The tests share one store, and some leave their error in it. Without the reset, that popup would
// show up in the next test.
beforeEach(() => store.dispatch({type: 'RESET'}));
afterEach(() => jest.restoreAllMocks());

it('the report button closes the popup and reports the error', () => {
  // The mock returns an empty thunk, so `dispatch` still gets something it can run, but no report
  // is sent.
  const report = jest.spyOn(actionsErrorPopup, 'reportError').mockReturnValue(async () => {});
  store.dispatch(eventErrorPopup.showApiError({...error, customMessageTitle: 'Unable to log in'}));
  draw();
  expect(screen.getByTestId('errorTitle')).toHaveTextContent('Unable to log in');
  expect(screen.getByTestId('requestIdMessage')).toHaveTextContent('r-1 (422)');
  fireEvent.press(screen.getByText('แจ้งข้อผิดพลาด'));
  expect(screen.queryByTestId('ApiErrorPopup_view')).toBeNull();
  // The stored error also has the custom title, hence `objectContaining`.
  expect(report).toHaveBeenCalledWith(expect.objectContaining(error));
});

it('the back button closes the popup, too', () => {
  store.dispatch(eventErrorPopup.showApiError(error));
  draw();
  // `requestClose` is the event that a React Native modal gets for Android's back button.
  fireEvent(screen.getByTestId('ApiErrorPopup_view'), 'requestClose');
  expect(screen.queryByTestId('ApiErrorPopup_view')).toBeNull();
});

it('a refusal shows the server’s explanation and the request id, without the status code and the report button', () => {
  store.dispatch(eventErrorPopup.showApiError({...error, explanation: 'No such dish'}));
  draw();
  expect(screen.getByTestId('errorMessage')).toHaveTextContent('No such dish');
  // Compares the whole text, so "r-1 (422)" would fail here.
  expect(screen.getByTestId('requestIdMessage')).toHaveTextContent('r-1', {exact: true});
  // Only the close button is left.
  expect(screen.getAllByRole('button')).toHaveLength(1);
});

it('a missing request id and status code show as dashes', () => {
  // An empty code and an undefined id are both falsy, so each becomes a dash.
  store.dispatch(eventErrorPopup.showApiError({code: '', requestId: undefined}));
  draw();
  expect(screen.getByTestId('requestIdMessage')).toHaveTextContent('- (-)');
});

it('the report button is missing while a feature flag disables reports', () => {
  // Turns on whatever flag is asked for. The flag in question disables reports, so "on" removes
  // the button.
  jest.spyOn(unleashClient.Context, 'isEnabled').mockReturnValue(true);
  store.dispatch(eventErrorPopup.showApiError(error));
  draw();
  expect(screen.getAllByRole('button')).toHaveLength(1);
});

it('a custom error waits behind an API error, and closes before its button’s action runs', () => {
  // This check runs during the press, so it fails if the popup clears its error only after the
  // action.
  const onPress = jest.fn(() => expect(store.getState().errorPopup.customError).toBeUndefined());
  // The first button is empty and gets the default label. The test presses the second one.
  store.dispatch(eventErrorPopup.showCustomError({title: 'Pharmacy', buttons: [{}, {text: 'Open the form', onPress}]}));
  store.dispatch(eventErrorPopup.showApiError(error));
  draw();
  expect(screen.queryByText('Pharmacy')).toBeNull();
  // The change comes from outside the component, so `act` makes React draw the custom error before
  // the next line looks for it.
  act(() => void store.dispatch(eventErrorPopup.resetApiError()));
  fireEvent.press(screen.getByText('Open the form'));
  expect(onPress).toHaveBeenCalled();
  expect(screen.queryByTestId('CustomErrorPopup_view')).toBeNull();
});

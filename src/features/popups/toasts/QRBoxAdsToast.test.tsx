/*
 * Renders the toast with the app's own store and a test backend, and follows one shop through an
 * offer, a refusal, the next day and the limit of refusals. The steps depend on their order, since
 * each one starts from the storage that the step before has left.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {changeLanguage} from '@/i18n/i18n';
import {eventNavigationStore} from '@/navigation/state/navigationStore';
import {actionsChain} from '@/store/operations/chain';
import {actionsStorage} from '@/store/operations/storage';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, signInAt} from '@/testing/session';
import {moneyOf} from '../../../../backend/world/money';
import {QRBoxAdsToast} from './QRBoxAdsToast';

const {dispatch, getState} = store;
const businessId = 1001;

runBackend();
beforeAll(async () => {
  await changeLanguage('en');
  await signInAt(backend);
  // Set before the toast renders, since it shows only for an approved registration.
  moneyOf(backend.world, businessId).wallet = 'CORVI_PAY_APPROVED';
  await dispatch(actionsChain.getBusinessById(businessId));
  dispatch(eventNavigationStore.setCurrentScreen('manageBranch'));
});

it('the box is offered to shops with the wallet, once a day, until they have refused seven times', async () => {
  // The toast checks one flag itself, and `useDigitalWalletStatus` checks another before it sends
  // its query.
  flagsOn.add('qr-box-ads').add('digital-wallet-banner');
  render(
    <Provider store={store}>
      <QRBoxAdsToast />
    </Provider>,
  );
  // The card appears only after the wallet status has arrived, so the test has to wait.
  const later = await waitFor(() => screen.getByText('Later'));
  await act(async () => fireEvent.press(later));
  expect(screen.queryByText('Later')).toBeNull();
  expect(getState().storage.qrboxAdsToastDismissCount).toEqual({[businessId]: 1});

  // After a restart, the date is a text.
  const yesterday = new Date(Date.now() - 24 * 60 * 60 * 1000).toISOString();
  await act(() => dispatch(actionsStorage.set('qrboxAdsToastLastDismissDate', {[businessId]: yesterday})));
  screen.getByText('Later');
  // The stored date is still yesterday's, so the count alone hides the card: 7 is no longer below
  // the limit.
  await act(() => dispatch(actionsStorage.set('qrboxAdsToastDismissCount', {[businessId]: 7})));
  expect(screen.queryByText('Later')).toBeNull();
});

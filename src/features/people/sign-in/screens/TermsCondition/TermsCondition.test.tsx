import {act, fireEvent, screen} from '@testing-library/react-native';

import {store} from '@/app/store';
import {WebPage} from '@/device/webPage';
import {t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled, stopTimers} from '@/testing/waiting';
import {actionsTermCondition} from '../../operations/termCondition';
import TermsCondition from './TermsCondition';

runBackend();
afterEach(() => void jest.useRealTimers());

const page = () => screen.UNSAFE_getByType(WebPage).props;
const accept = () => screen.getByTestId('termsCondition_accept');
const terms = () => store.getState().termsCondition.value;
const settle = () => act(() => settled(backend, 20));

async function open() {
  await startOverAt(backend, {situation: 'consents-due', email: 'owner@example.com'});
  renderNavigation({
    homepage: blank,
    mainMenu: blank,
    sensitiveInformation: blank,
    pdpaAgreement: blank,
    termsCondition: TermsCondition,
  });
  stopTimers();
  // Opens the question, since it is due.
  await act(async () => void (await store.dispatch(actionsTermCondition.update())));
  await settle();
}

it('lets nobody agree to terms that are not there', async () => {
  await open();
  expect(accept()).toBeDisabled();
  await act(async () => page().onError?.({code: 503, description: '', url: page().url}));
  expect(accept()).toBeDisabled();
  fireEvent.press(screen.getByText(t('common.try_again')));
  await settle();
  await act(async () => page().onState?.({url: page().url, canGoBack: false, isLoading: false}));
  fireEvent.press(accept());
  await settle();
  expect(terms()).toMatchObject({value: true, shouldShow: false});
});

it('holds nobody for terms that do not come', async () => {
  await open();
  for (let second = 0; second < 10; second++) act(() => void jest.advanceTimersByTime(1000));
  fireEvent.press(screen.getByTestId('termsCondition_acceptLater'));
  expect(openScreens()).not.toContain('termsCondition');
  // Else the notices of new orders would wait for the answer.
  expect(terms()).toMatchObject({value: false, shouldShow: false});
});

/*
 * Runs the terms screen against a simulated backend and the app's store. `open` signs in a user
 * whose consents are due and lets the update of the terms open the screen. No real page loads, so
 * the tests call the handlers of `WebPage` themselves to play a loaded or failed page. They then
 * compare the open screens with the record in the store.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';

import {store} from '@/app/store';
import {moveTo} from '@/device/appState/index.memory';
import {WebPage} from '@/device/webPage';
import {t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled, stopTimers} from '@/testing/waiting';
import {terms} from '../../../../../../backend/world/consents';
import {actionsSensitiveInformation} from '../../operations/sensitiveInformation';
import {actionsTermCondition} from '../../operations/termCondition';
import SensitiveInformation from '../SensitiveInformation/SensitiveInformation';
import TermsCondition from './TermsCondition';

runBackend();
// `open` stops the timers, so each test hands the real ones back. `void` keeps the hook from
// returning jest's object.
afterEach(() => void jest.useRealTimers());

/**
 * A function, because each render may pass new props: a handler kept from an earlier render could
 * be out of date.
 */
const page = () => screen.UNSAFE_getByType(WebPage).props;
const accept = () => screen.getByTestId('termsCondition_accept');
const record = () => store.getState().termsCondition.value;
const settle = () => act(() => settled(backend, 20));

async function open() {
  await startOverAt(backend, {situation: 'consents-due', email: 'owner@example.com'});
  // The ID card screen is the real one, since the third test needs both consents to close. The
  // blank screens only have to exist as targets.
  renderNavigation({
    homepage: blank,
    mainMenu: blank,
    sensitiveInformation: SensitiveInformation,
    pdpaAgreement: blank,
    termsCondition: TermsCondition,
  });
  stopTimers();
  // Opens the terms, since the user hasn't accepted them.
  await act(async () => void (await store.dispatch(actionsTermCondition.update())));
  await settle();
}

it("the terms can't be accepted before they have loaded", async () => {
  await open();
  expect(accept()).toBeDisabled();
  await act(async () => page().onError?.({code: 503, description: '', url: page().url}));
  expect(accept()).toBeDisabled();
  fireEvent.press(screen.getByText(t('common.try_again')));
  await settle();
  // Plays the end of loading. Only now does the button accept a press; the failure and the retry
  // alone didn't enable it.
  await act(async () => page().onState?.({url: page().url, canGoBack: false, isLoading: false}));
  fireEvent.press(accept());
  await settle();
  expect(record()).toMatchObject({value: true, shouldShow: false});
});

it('the screen closes after the user has accepted, even if saving fails', async () => {
  await open();
  await act(async () => page().onState?.({url: page().url, canGoBack: false, isLoading: false}));
  // Set after `open`, so that only the saving fails and not the loading before it.
  backend.fail({operation: 'acceptConsent', status: 503});
  fireEvent.press(accept());
  await settle();
  expect(openScreens()).not.toContain('termsCondition');
  // `value` stays false because the server stored nothing, while `shouldShow` is false because
  // leaving puts the question off.
  expect(record()).toMatchObject({value: false, shouldShow: false});
});

it('the consent screens close once the user has accepted the consents on another device', async () => {
  await open();
  // The ID card consent is due, too. Its screen comes after the terms.
  await act(async () => void (await store.dispatch(actionsSensitiveInformation.update())));
  const comeBack = async () => {
    act(() => moveTo('background'));
    act(() => moveTo('active'));
    await settle();
  };
  // A return with nothing accepted yet has to leave the terms in front. Otherwise the last check
  // could pass for the wrong reason.
  await comeBack();
  expect(openScreens()).toMatch(/termsCondition$/);
  // Changes the backend's data directly, as an acceptance on another device would, so the app's
  // store learns of it only by asking.
  for (const person of backend.world.users) person.acceptedTerms = terms.map(({id}) => id);
  await comeBack();
  await settle();
  expect(openScreens()).not.toMatch(/termsCondition|sensitiveInformation/);
});

it("the user can skip terms that haven't loaded after 10 seconds", async () => {
  await open();
  // Ten separate steps let React draw between the ticks. A countdown that takes its value from the
  // last render, as `useCountdown` does, would fall only from 10 to 9 in a single jump.
  for (let second = 0; second < 10; second++) act(() => void jest.advanceTimersByTime(1000));
  fireEvent.press(screen.getByTestId('termsCondition_acceptLater'));
  expect(openScreens()).not.toContain('termsCondition');
  // With `shouldShow`, the app wouldn't open new orders.
  expect(record()).toMatchObject({value: false, shouldShow: false});
});

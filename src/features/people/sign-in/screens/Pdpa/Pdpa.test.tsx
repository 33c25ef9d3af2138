/*
 * Checks what happens when the same user answers the consents on another device while this screen
 * is open. The setup opens the screen with no answers, then changes the answers on the fake server
 * only, so that the store is out of date when a button is pressed.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {serviceData} from '@/device/analytics/index.memory';
import {moveTo} from '@/device/appState/index.memory';
import {t} from '@/i18n/i18n';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {behaviorConsentKey} from '@/store/state/pdpa';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import Pdpa from './Pdpa';

runBackend();

/** Opens the consents, and then answers all of them on another device. */
async function openAndAnswerElsewhere(accepted: boolean) {
  await startOverAt(backend);
  const [person] = backend.world.users;
  if (!person) throw new Error('Nobody is there');
  // Without any stored answers, the update of the status below opens the consent screen.
  person.privacy = {};
  renderNavigation({homepage: blank, pdpaAgreement: Pdpa});
  await act(async () => void (await store.dispatch(actionsPdpa.updateStatus())));
  await act(() => settled(backend, 50));
  expect(openScreens()).toMatch(/pdpaAgreement$/);

  const {consents} = store.getState().pdpa;
  // This bypasses the store, which still believes that nothing is answered.
  person.privacy = Object.fromEntries(consents.map(({key}) => [key, {accepted, time: 1}]));
  return person;
}

async function send(testID: string) {
  fireEvent.press(screen.getByTestId(testID));
  // The screen has to close at once, before the requests are given time to settle.
  expect(openScreens()).not.toContain('pdpaAgreement');
  await act(() => settled(backend, 50));
}

it("the quick button doesn't accept consents that the user has refused on another device meanwhile", async () => {
  const person = await openAndAnswerElsewhere(false);
  await send('pdpa_quickAccept');
  expect(person.privacy[behaviorConsentKey]?.accepted).toBe(false);
  // The quick path stops before it touches the tracking setting.
  expect(serviceData.collects).toBe(false);
});

it('single refusals replace the answers from another device', async () => {
  const person = await openAndAnswerElsewhere(true);
  fireEvent.press(screen.getByTestId('pdpa_moreDetail'));
  for (const refuse of screen.getAllByText(t('pdpa.disagree'))) fireEvent.press(refuse);
  // After the return to the foreground, the screen must still be open despite the answers from
  // elsewhere, because `pdpa_save` is pressed next. The choices made above keep it open.
  act(() => moveTo('background'));
  act(() => moveTo('active'));
  await act(() => settled(backend, 50));
  await send('pdpa_save');
  expect(person.privacy[behaviorConsentKey]?.accepted).toBe(false);
});

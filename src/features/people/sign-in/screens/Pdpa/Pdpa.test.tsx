import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {known} from '@/device/analytics/index.memory';
import {actionsPdpa} from '@/shared/consents/operations/pdpa';
import {behaviorConsentKey} from '@/store/state/pdpa';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import Pdpa from './Pdpa';

runBackend();

it('what the owner has refused on the own phone is not accepted by a press on a terminal that still asks', async () => {
  await startOverAt(backend);
  const [person] = backend.world.users;
  if (!person) throw new Error('Nobody is there');
  person.privacy = {};
  renderNavigation({homepage: blank, pdpaAgreement: Pdpa});
  await act(async () => void (await store.dispatch(actionsPdpa.updateStatus())));
  await act(() => settled(backend, 50));
  expect(openScreens()).toMatch(/pdpaAgreement$/);

  const {consents} = store.getState().pdpa;
  person.privacy = Object.fromEntries(consents.map(({key}) => [key, {accepted: false, time: 1}]));
  fireEvent.press(screen.getByTestId('pdpa_quickAccept'));
  expect(openScreens()).not.toContain('pdpaAgreement');
  await act(() => settled(backend, 50));
  expect(person.privacy[behaviorConsentKey]?.accepted).toBe(false);
  expect(known.collects).toBe(false);
});

import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {moveTo} from '@/device/appState/index.memory';
import {i18n} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import ChecklistDisplayStoreOnRoamly from './ChecklistDisplayStoreOnRoamly';

runBackend();
beforeAll(() => void (i18n.locale = 'en'));

const settle = () => act(() => settled(backend, 50));

test('each condition opens the page where it can be met, and then shows as met', async () => {
  await startOverAt(backend);
  const [shop] = backend.world.businesses;
  if (!shop) throw new Error('No shop');
  const {businessInformation} = shop;
  const {workingHours} = businessInformation;
  // Both lists are emptied before the screen renders, so its first load already finds them unmet.
  // The old hours are kept in `workingHours` to be put back later.
  businessInformation.workingHours = [];
  businessInformation.contact.phoneNumbers = [];
  renderNavigation({
    homepage: blank,
    checklistDisplayStoreOnRoamly: ChecklistDisplayStoreOnRoamly,
    editMenu: blank,
    editContactRestaurant: blank,
    openingTimePicker: blank,
  });
  await act(async () => openRoute('checklistDisplayStoreOnRoamly'));
  await settle();

  await act(async () => fireEvent.press(screen.getByTestId('checkList_hours')));
  expect([openScreens().split(' ').at(-1), frontParams()]).toMatchObject(['openingTimePicker', {times: []}]);
  // The hours change on the backend only, so the check mark can appear only if going back loads
  // the shop again.
  businessInformation.workingHours = workingHours;
  act(goBack);
  await settle();
  expect(screen.getByTestId('checkList_hours_done')).toBeTruthy();

  // Another device adds the number while this app is in the background.
  act(() => moveTo('background'));
  businessInformation.contact.phoneNumbers = [{number: '0812345678'}];
  act(() => moveTo('active'));
  await settle();
  expect(screen.getByTestId('checkList_phone_done')).toBeTruthy();
  expect(store.getState().restaurant.value?.businessInformation.contact?.phoneNumbers).toHaveLength(1);
});

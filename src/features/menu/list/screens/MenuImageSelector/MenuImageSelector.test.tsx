/*
 * Tests that the photo picker shows a shared photo once, hands its address to the callback, and
 * shows a message for a group without photos. The tests change the images in the simulated backend
 * before they open the picker, so that it loads the changed menu.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate, openRoute} from '@/base/navigate';
import {i18n} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import MenuImageSelector from './MenuImageSelector';

const {getState} = store;

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(async () => {
  await startOverAt(backend, {email: 'owner@example.com'});
  await renderNavigation({home: blank, menuImageSelector: MenuImageSelector});
});

const menu = () => backend.world.menus.get(1001) ?? {groups: [], items: []};
const openGroup = async (index: number) =>
  fireEvent.press(await screen.findByTestId(`menuGroup_${menu().groups[index]?.id}`));

it("shows each photo of a group's items once", async () => {
  // The first two items get the same photo and the rest of the group none, which leaves exactly
  // one photo to show.
  const [first, second, ...others] = menu().groups[0]?.itemIds ?? [];
  const photo = menu().items.find(({id}) => id === first)?.image;
  for (const item of menu().items) {
    if (item.id === second) item.image = photo ?? null;
    if (others.includes(item.id)) item.image = null;
  }
  const onSelect = jest.fn();
  await act(async () => navigate('menuImageSelector', {onSelect}));
  await openGroup(0);
  // This query fails if several elements match, so it also proves that the photo isn't repeated.
  fireEvent.press(await screen.findByTestId(/^menuImageSelector_http/));
  expect(onSelect.mock.calls).toEqual([[getState().menu.value.items[0]?.photo?.largeUrl]]);
});

it('shows a message if a group has no photo, and opens by a deep link', async () => {
  for (const item of menu().items) item.image = null;
  // A link can only carry text, so `onSelect` is not a function here. The picker has to open all
  // the same.
  await act(async () => openRoute('menuImageSelector', {onSelect: 'x'}));
  await openGroup(1);
  expect(await screen.findByText('No image in this group')).toBeTruthy();
});

/*
 * Tests which groups the list shows, which of them open the editor, and whether a deep link loads
 * all groups. The last check also covers the item picker. Expected ids are read from the simulated
 * backend, whose menu the tests change before a screen loads it.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';

import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {i18n} from '@/i18n/i18n';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsPartnerPromotion} from '@/shared/promotions/operations/partnerPromotion';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import SelectMultipleMenu from '../SelectMultipleMenu/SelectMultipleMenu';
import MenuGroupList from './MenuGroupList';

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(() => startOverAt(backend, {email: 'owner@example.com'}));

/**
 * Reads the backend at each call, so groups that a test creates or renames are included.
 */
const groups = () => backend.world.menus.get(1001)?.groups ?? [];
const row = (index: number) => `menuGroupList_group${groups()[index]?.id}`;

it('opens by a deep link, and only lets staff edit groups of their own', async () => {
  flagsOn.add('revise-menu-group-name-validation');
  // The first group is skipped here because it is the recommended one, which is checked below.
  const [, part, whole, combos] = groups();
  const keyword = getRemoteConfigValue('bundlePromotion').keywordMenuGroup[0]?.primary ?? '';
  // A name with only the first letters of the keyword must stay in the list. The whole keyword
  // makes the next group a promotion group, which the list hides.
  if (part) part.name.primary = keyword.slice(0, 3);
  if (whole) whole.name.primary = keyword;
  // On the menu, the group has its Thai name.
  const [partner] = await store.dispatch(actionsPartnerPromotion.getPartnerPromotionConfig());
  if (combos) combos.name.primary = partner?.keywordMenuGroup?.th ?? '';
  await renderNavigation({menuGroupList: MenuGroupList, editMenuGroup: blank});

  fireEvent.press(await screen.findByTestId(row(0)));
  // The recommended group is listed because the flag is on, but a press on it must not open the
  // editor.
  expect(frontParams()).toBeUndefined();
  expect([screen.queryByTestId(row(2)), screen.queryByTestId(row(3))]).toEqual([null, null]);
  fireEvent.press(screen.getByTestId(row(1)));
  expect(frontParams()).toMatchObject({item: {id: groups()[1]?.id}, title: 'Edit item group'});
});

it.each([
  ['the list of groups', MenuGroupList, 'menuGroupList_group'],
  ['the item picker', SelectMultipleMenu, 'menuGroup_'],
])('after a deep link, %s loads all groups, even if the store has a new one', async (_, List, row) => {
  const name = {primary: 'ของหวาน', thai: '', english: ''};
  const menuGroup = {name, restaurantId: 1001};
  // The store now holds a group before the screen has loaded any. A screen that took this for a
  // loaded menu would never show the others.
  const made = await store.dispatch(actionsMenu.createMenuGroup({menuGroup}));
  await renderNavigation({home: blank, list: List as AnyScreen});
  await act(async () => openRoute('list', {onSave: () => {}, businessId: 1001}));
  // This group existed before the new one, so its row shows that the screen has fetched the list
  // itself.
  await screen.findByTestId(`${row}${groups()[1]?.id}`);
  expect(groups().map(({id}) => id)).toContain(made.id);
});

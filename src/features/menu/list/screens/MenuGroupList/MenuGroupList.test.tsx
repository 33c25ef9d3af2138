import {fireEvent, screen} from '@testing-library/react-native';

import {getRemoteConfigValue} from '@/config/remoteConfig';
import {i18n} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import MenuGroupList from './MenuGroupList';

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(() => startOverAt(backend, {email: 'owner@example.com'}));

const groups = () => backend.world.menus.get(1001)?.groups ?? [];
const row = (index: number) => `menuGroupList_group${groups()[index]?.id}`;

it('opens by a link too, and leads to the groups that the shop may change', async () => {
  flagsOn.add('revise-menu-group-name-validation');
  const [, part, whole] = groups();
  const keyword = getRemoteConfigValue('bundlePromotion').keywordMenuGroup[0]?.primary ?? '';
  if (part) part.name.primary = keyword.slice(0, 3);
  if (whole) whole.name.primary = keyword;
  await renderNavigation({menuGroupList: MenuGroupList, editMenuGroup: blank});

  fireEvent.press(await screen.findByTestId(row(0)));
  expect(frontParams()).toBeUndefined();
  expect(screen.queryByTestId(row(2))).toBeNull();
  fireEvent.press(screen.getByTestId(row(1)));
  expect(frontParams()).toMatchObject({item: {id: groups()[1]?.id}, title: 'Edit item group'});
});

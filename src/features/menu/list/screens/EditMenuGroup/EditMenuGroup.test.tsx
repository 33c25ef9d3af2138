/*
 * Drives the group editor through real navigation, the app's store and the test backend. Before
 * each test the session starts over and the groups are loaded into the store. The tests then open
 * the form with or without a group, press and type as staff would, and compare what the backend or
 * the store holds afterwards.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {t} from '@/i18n/i18n';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {UncategorizedId} from '@/shared/menu/pseudoGroups';
import {eventMenu, type MenuGroup} from '@/shared/menu/state/menu';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {CustomAlert} from '@/ui/CustomAlert';
import OtherLanguagesName from '../../../editor/screens/OtherLanguagesName/OtherLanguagesName';
import EditMenuGroup from './EditMenuGroup';

const {dispatch, getState} = store;

runBackend();

beforeEach(async () => {
  await startOverAt(backend, {situation: 'menu-troubles', email: 'owner@example.com'});
  await dispatch(actionsMenu.getMenuGroup(1001));
});

/**
 * The groups as the backend holds them. `storedGroup` reads the store's list instead, whose
 * indexes can differ: the last test finds the group for uncategorized items at its start.
 */
const groups = () => backend.world.menus.get(1001)?.groups ?? [];
const storedGroup = (index: number): MenuGroup => {
  const group = getState().menu.value.groups[index];
  if (!group) throw new Error('The menu has no such group');
  return group;
};

/**
 * Confirmations and error messages appear in `CustomAlert`, so it has to be rendered along with
 * the screen for the tests to find them.
 */
const WithAlerts = (props: ComponentProps<typeof EditMenuGroup>) => (
  <>
    <EditMenuGroup {...props} />
    <CustomAlert />
  </>
);

/**
 * Starts on a blank home screen, so that the editor has a screen to return to when it closes.
 * Without `item`, the form is for a new group.
 */
async function open(item?: MenuGroup) {
  await renderNavigation({home: blank, editMenuGroup: WithAlerts, otherLanguagesName: OtherLanguagesName});
  await act(async () => navigate('editMenuGroup', {item}));
}

/**
 * The empty `act` lets promises and state updates that the press has started run before the test
 * goes on.
 */
async function press(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
}

/**
 * Also leaves the field, as staff do after typing, so that whatever the form does on blur has
 * happened too.
 */
async function name(text: string) {
  const field = await screen.findByTestId('editMenuGroup_name');
  fireEvent.changeText(field, text);
  fireEvent(field, 'blur');
  await act(async () => {});
}

const waitUntilClosed = () => waitFor(() => expect(openScreens()).not.toContain('editMenuGroup'));

describe("a partner's group", () => {
  const operation = 'getPartnerComboPromotionConfig';
  let group: MenuGroup;
  beforeEach(async () => {
    const {my} = await getGraphqlSdk().getPartnerComboPromotionConfig({userId: 101});
    // The group gets the Thai keyword from the partners' configuration as its name, since that
    // name is what marks it as a partner's.
    group = {...storedGroup(1), name: {primary: my.comboPromotion?.[0]?.keywordMenuGroup?.th ?? ''}};
  });
  // Returns whether the name can be edited and whether the delete button is shown, in this order.
  const canChange = () => [
    screen.getByTestId('editMenuGroup_name').props.editable,
    screen.queryByTestId('editMenuGroup_delete') !== null,
  ];

  test('can neither be renamed nor deleted, also while the partners load', async () => {
    // Keeps the partners' answer back until `respond` is called, so the first check sees the form
    // while they load.
    const respond = backend.hold({operation});
    await open(group);
    expect(canChange()).toEqual([false, false]);
    respond();
    await act(() => settled(backend, 50));
    expect(canChange()).toEqual([false, false]);
  });

  test('can be edited after the partners have failed to load, until they load', async () => {
    // Fails many times over, so that repeated requests fail as well until `endFault` is called.
    const endFault = backend.fail({operation, status: 500, times: 99});
    await open(group);
    await act(() => settled(backend, 50));
    expect(canChange()).toEqual([true, true]);
    endFault();
    // Reporting a new connection makes the form load the partners again, and the group is locked
    // once they arrive.
    act(reportReconnect);
    await act(() => settled(backend, 50));
    expect(canChange()).toEqual([false, false]);
  });
});

test('a new group is created once, with its English name and its selling hours', async () => {
  await open();
  await name('ต้มยำกุ้ง');
  await press('otherLanguageButton');
  const english = await screen.findByTestId('otherLanguagesName_english');
  // The English name was filled in from the translation of the Thai one. Staff replace it next,
  // and their own text must be what is saved.
  expect(english.props.value).toBe('Tom yum with shrimps');
  fireEvent.changeText(english, 'Our tom yum');
  await press('otherLanguagesName_confirm');

  // Limiting the hours without choosing times must stop the save, so the form is still open for
  // the next steps.
  fireEvent(screen.getByTestId('editMenuGroup_limitTime'), 'valueChange', true);
  await press('editMenuGroup_save');
  expect(screen.getByText(t('common.required'))).toBeTruthy();
  // Times are saved as minutes after midnight: 22:00 becomes 22 × 60 = 1320 and 02:00 becomes 120.
  // The end may be smaller than the start, for hours that run past midnight.
  for (const [field, choice] of Object.entries({startTime: '22:00', endTime: '02:00'})) {
    await press(`editMenuGroup_${field}`);
    fireEvent.press(await screen.findByText(choice));
  }
  const before = groups().length;
  // Both presses start before either is awaited, as in a double tap. The list may still grow by
  // one group only.
  await Promise.all([press('editMenuGroup_save'), press('editMenuGroup_save')]);
  await waitUntilClosed();
  expect(groups()).toHaveLength(before + 1);
  expect(groups().at(-1)).toMatchObject({
    name: {primary: 'ต้มยำกุ้ง', english: 'Our tom yum'},
    useSellingTime: true,
    startSellingTime: 1320,
    endSellingTime: 120,
  });
});

test('a group keeps its names, even if this app refuses such names, until staff rename it', async () => {
  const [group] = groups();
  if (!group) throw new Error('The menu has no group');
  // Double spaces, an emoji and a space at the end, written straight into the backend to get round
  // the form's own checks.
  group.name = {primary: 'Rice  dishes 🍚 ', thai: 'จานข้าว', english: ''};
  const saveAs = async (change: () => unknown) => {
    // Read again for each round, so the form opens with what the previous save has left on the
    // server.
    const [newest] = await dispatch(actionsMenu.readMenuGroups(1001));
    await open(newest);
    await change();
    await press('editMenuGroup_save');
    await waitUntilClosed();
    return groups()[0];
  };
  // Only the end time changes here. The untouched name must not block the save, and the Thai name
  // must survive it.
  const limited = await saveAs(async () => {
    await press('editMenuGroup_endTime');
    fireEvent.press(await screen.findByText('02:00'));
  });
  expect(limited).toMatchObject({endSellingTime: 120, name: {thai: 'จานข้าว'}});
  // A new primary name empties the Thai name, which belonged to the old one.
  expect(await saveAs(() => name('Noodles'))).toMatchObject({name: {primary: 'Noodles', thai: ''}});
});

test('if the server refuses a taken name, the form keeps it', async () => {
  const taken = storedGroup(0).name.primary;
  // Empties the store's groups, so that the app can't find the duplicate itself and the refusal
  // has to come from the server.
  dispatch(eventMenu.resetMenuState());
  await open();
  await name(taken);
  await press('editMenuGroup_save');
  expect(await screen.findByText(t('menugroup.alertDuplicateGroup.title'))).toBeTruthy();
  expect(screen.getByTestId('editMenuGroup_name').props.value).toBe(taken);
});

test('the name of the recommended group is refused, with an explanation', async () => {
  flagsOn.add('revise-menu-group-name-validation');
  await open();
  await name('recommended');
  await press('editMenuGroup_save');
  expect(screen.getByText(t('menugroup.recommendedMenuWarning.errorMessage'))).toBeTruthy();
  await press('recommendedMenu_understood');
  expect(screen.queryByTestId('recommendedMenu_understood')).toBeNull();
});

test('a group is deleted after a confirmation, and its items have no group then', async () => {
  const group = {...storedGroup(2), numberOfItems: 0};
  // Taken before the deletion, because the backend's group is gone when the ids are compared at
  // the end.
  const itemIds = groups().find(({id}) => id === group.id)?.itemIds;
  await open(group);
  await press('editMenuGroup_delete');
  // Pressing delete only asks; the group must still exist until the dialog is confirmed.
  expect(groups().map(({id}) => id)).toContain(group.id);
  fireEvent.press(await screen.findByText(t('common.ok')));
  await waitUntilClosed();
  expect(groups().map(({id}) => id)).not.toContain(group.id);
  expect(storedGroup(0)).toMatchObject({id: UncategorizedId, menuGids: expect.arrayContaining(itemIds ?? [])});
});

/*
 * Checks how reward card members and their point history are loaded, searched and shown. Some
 * tests dispatch the member operations directly and read the store, others go through the list and
 * detail screens, and the last ones call the search filter alone. Before each test the session
 * starts over with the same shop and its members, so changes to the world or the store don't carry
 * over. Failures and delays are set on the simulated backend just before the request that they
 * should hit.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {changeLanguage, t} from '@/i18n/i18n';
import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {sendDelayed, settled} from '@/testing/waiting';
import {membersOf, signUp} from '../../../../backend/world/rewardMembers';
import {actionsCRMMember} from './operations/crmMember';
import MemberDetail from './screens/MemberDetail/MemberDetail';
import {filterMembers} from './screens/MemberList/filterMembers';
import MemberList from './screens/MemberList/MemberList';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
beforeEach(() => startOverAt(backend, {situation: 'reward-cards', email: 'owner@example.com'}));

async function open(route: string, params?: object) {
  // The home and share screens are blank because the tests need them only as places to come from
  // or go to.
  await renderNavigation({home: blank, memberList: MemberList, memberDetail: MemberDetail, share: blank});
  await act(async () => openRoute(route, params));
  await act(() => settled(backend, 20));
}

const {getMembers, loadMoreMembers, getMemberHistory, loadHistoryMore} = actionsCRMMember;
/**
 * Reads the store on each call, so a check after a dispatch sees the new state.
 */
const members = () => getState().crmMember.value;

it('members are loaded page by page, each page once', async () => {
  // Deliberately not awaited: the next line asks for more while the first page is still loading,
  // and that call must resolve without doing harm.
  const first = dispatch(getMembers('P1001'));
  await expect(dispatch(loadMoreMembers('P1001'))).resolves.toBeUndefined();
  await first;
  expect(members().member).toHaveLength(20);

  backend.fail({operation: 'getCRMCards', status: 500});
  // The failed page must stay available, because the next line loads it again.
  await expect(dispatch(loadMoreMembers('P1001'))).rejects.toMatchObject({statusCode: '500'});
  // Two simultaneous calls imitate a list that reports its end twice. The comparison below covers
  // order and length, so a page added twice would show up as repeated phone numbers.
  await Promise.all([dispatch(loadMoreMembers('P1001')), dispatch(loadMoreMembers('P1001'))]);
  expect(members().member.map(({phoneNumber}) => phoneNumber.number)).toEqual(
    membersOf(backend.world, 1001).cards.map(({phoneNumber}) => phoneNumber),
  );
  // Everything is loaded by now, so a further call resolves with nothing.
  await expect(dispatch(loadMoreMembers('P1001'))).resolves.toBeUndefined();
});

it("a late response never shows one member's history under another member", async () => {
  // The first member's request is sent, but its response waits until respond is called, after the
  // second member's history has arrived.
  const respond = await sendDelayed(backend, 'getCrmCardHistory', () =>
    dispatch(getMemberHistory('P1001', '0811112222')),
  );
  await dispatch(getMemberHistory('P1001', '0890000001'));
  await respond();
  // The single RECEIVE entry belongs to the second member. The late response must neither replace
  // it nor leave the loading flag set.
  expect(members()).toMatchObject({memberHistory: [{pointHistoryType: 'RECEIVE'}], isFetching: false});
  await expect(dispatch(loadHistoryMore('P1001', '0890000001'))).resolves.toBeUndefined();
});

it('the search finds a member, and a press opens the card', async () => {
  await open('memberList');
  fireEvent.changeText(screen.getByTestId('memberList_search'), 'nobody');
  await screen.findByText('No member');
  // Lower-case input has to match the capitalised name.
  fireEvent.changeText(screen.getByTestId('memberList_search'), 'somsri');
  fireEvent.press(screen.getByText('Somsri Jaidee'));
  await act(() => settled(backend, 20));
  expect(openScreens()).toBe('main home memberList memberDetail');
  expect(screen.getByText('Birthdate 13/04/1990, Gender Female')).toBeTruthy();
  expect(screen.getByText('Redeem')).toBeTruthy();
  expect(screen.getByText('-10')).toBeTruthy();
});

it('the search finds a member on a page that was not loaded yet, and does not say "No member" before', async () => {
  // Adds 60 guests, 0870000100 to 0870000159, which is three pages of 20. The search therefore has
  // to go on loading beyond the first page.
  for (let number = 100; number < 160; number++) signUp(backend.world, 1001, `0870000${number}`, `Guest ${number}`);
  await open('memberList');
  // Set after the list has opened, so the first page succeeds and the failure hits the load that
  // the search starts.
  backend.fail({operation: 'getCRMCards', status: 500});
  fireEvent.changeText(screen.getByTestId('memberList_search'), 'somsri');
  const retry = await screen.findByText(t('common.try_again'));
  // As long as pages are missing, an empty result isn't final, so a retry is offered instead.
  expect(screen.queryByText('No member')).toBeNull();
  fireEvent.press(retry);
  expect(await screen.findByText('Somsri Jaidee')).toBeTruthy();
});

it('members and history are loaded again after a notice has opened another shop', async () => {
  // The cards are taken from shop 1001 before the session starts over, and handed to shop 2001
  // afterwards, so that the chain has members with known names and history.
  const cards = [...membersOf(backend.world, 1001).cards];
  await startOverAt(backend, {email: 'chain@example.com'});
  membersOf(backend.world, 2001).cards = cards;
  const [first, second] = getState().chain.value?.data ?? [];
  // Stops with a clear message if the chain has fewer than two branches, and narrows both types
  // for the calls below.
  if (!first || !second) throw new Error('The chain has no branches');
  await dispatch(actionsRestaurant.set(first));
  // The shop changes while the member screen lies under another one. Going back uncovers that
  // screen, which then has to fetch its data again. This runs once on the list and once on the
  // detail page.
  const leaveAndComeBack = async () => {
    await act(async () => {
      await dispatch(actionsRestaurant.set(second));
      openRoute('share');
    });
    await act(async () => goBack());
  };
  await open('memberList');
  await leaveAndComeBack();
  fireEvent.press(await screen.findByText('Somsri Jaidee'));
  await screen.findByText('-10');
  await leaveAndComeBack();
  expect(await screen.findByText('-10')).toBeTruthy();
});

it('after a failure, a button loads the members again', async () => {
  backend.fail({operation: 'getCRMCards', status: 500});
  await open('memberList');
  // A failed load must not look like a shop without members.
  expect(screen.queryByText('No member')).toBeNull();
  fireEvent.press(screen.getByText(t('common.try_again')));
  await waitFor(() => expect(screen.getByText('Somsri Jaidee')).toBeTruthy());
});

it("a member's page closes if a link opens it without a member", async () => {
  // The param is a plain string instead of a member, so the page has nothing to show and leaves
  // the stack.
  await open('memberDetail', {memberDetail: 'x'});
  expect(openScreens()).toBe('main home');
});

/**
 * Builds just the fields that these searches need, hence the cast. Without a name, the card has no
 * member details at all.
 */
const card = (name: string | undefined, number: string) =>
  ({gid: number, phoneNumber: {number}, member: name && {name}}) as CrmCardFieldsFragment;

// Case, outer spaces and separators in numbers don't matter, and +66 counts as the leading 0. The
// text "081" matches the start of both numbers, and an empty search keeps both cards.
it.each([
  ['ANAN', 1],
  ['0812345678', 1],
  ['081-234-5678', 1],
  ['+66 81 234 5678', 1],
  ['anan ', 1],
  ['081', 2],
  ['', 2],
])('the search for "%s" finds %i members', (text, count) => {
  // The second card has no name, so the filter must cope with that when it searches by name.
  expect(filterMembers([card('Anan', '081-234-5678'), card(undefined, '0819999999')], text)).toHaveLength(count);
});

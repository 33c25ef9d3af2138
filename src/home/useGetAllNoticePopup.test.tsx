/*
 * Checks the notices about commission rates in two ways. One test follows a session: the notices
 * open over the home, one is acknowledged, and the user goes back. Its steps build on the cache
 * and the screens left by the ones before. The table asks the rule about a single notice directly,
 * without any screen.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {Text} from 'react-native';
import {store} from '@/app/store';
import {goBack} from '@/base/navigate';
import {dateLib} from '@/i18n/dates';
import {TGenPopupActionType} from '@/services/graphql/enums';
import {useAcknowledgeNoticePopupMutation} from '@/shared/gp-notices/noticePopup';
import {shouldShowNextGpPopup} from '@/shared/gp-notices/shouldShowNextGpPopup';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {backend, runBackend} from '@/testing/backend';
import {frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {changeCommission} from '../../backend/world/gpNotices';
import {useGetAllNoticePopup} from './useGetAllNoticePopup';

const {dispatch, getState} = store;

runBackend();

function Host() {
  useGetAllNoticePopup();
  return null;
}

/** A press acknowledges the first notice. */
function IncreaseGpNotice() {
  const [acknowledge] = useAcknowledgeNoticePopupMutation();
  const request = {popupId: '1', actionType: TGenPopupActionType.Acknowledge, businessIds: [2001, 2002]};
  return <Text onPress={() => void acknowledge({in: request})}>OK</Text>;
}

it('The notices of all shops open together, and not again right after the user has left them', async () => {
  await startOverAt(backend, {situation: 'quiet-morning', email: 'chain@example.com'});
  changeCommission(backend.world, [2001, 2002]);
  changeCommission(backend.world, [2003]);
  changeCommission(backend.world, [1001]);
  await dispatch(actionsNamespace.getPermissionsInNamespaces());
  flagsOn.add('gp-increase-popup');
  const {unmount} = renderNavigation({chainRestaurant: Host, increaseGpNotice: IncreaseGpNotice});
  await waitFor(() => expect(openScreens()).toBe('main chainRestaurant increaseGpNotice'));
  // `toMatchObject` compares the length of an array too, so the change for 1001 must not bring a
  // third notice.
  expect(frontParams()).toMatchObject({popupData: [{popupId: '1', businessIds: [2001, 2002]}, {popupId: '2'}]});
  expect(getState().popup.disable).toBe(true);

  // Gives null, not an empty array, if no notice is left.
  const inCache = () => JSON.stringify(getState().api.queries).match(/"popupId":"\d"/g);
  // Holds the answer back, so that the next check sees the cache before the failure arrives:
  // notice 1 is already gone then, and returns with the 500.
  const respond = backend.hold({operation: 'recordPopupAction', status: 500});
  await act(async () => fireEvent.press(screen.getByText('OK')));
  expect(inCache()).toEqual(['"popupId":"2"']);
  respond();
  await waitFor(() => expect(inCache()).toEqual(['"popupId":"1"', '"popupId":"2"']));
  await act(async () => fireEvent.press(screen.getByText('OK')));
  await act(() => settled(backend, 50));
  expect(inCache()).toEqual(['"popupId":"2"']);

  // Notice 2 is still in the cache. It stays closed since the hook knows from which page the user
  // returns.
  await act(async () => goBack());
  await act(() => settled(backend, 50));
  expect(openScreens()).toBe('main chainRestaurant');
  await waitFor(() => expect(getState().popup.disable).toBe(false));
  unmount();
});

const daysAgo = (days: number) => dateLib().startOf('day').subtract(days, 'day').toDate();
const content = (date: Date) => JSON.stringify({effectiveDate: date.getTime() / 1000});

// The key joins contract and popup id, `g_1`. Two days are too few with a rate in force since
// yesterday, three are enough even with unreadable content, and a rate that starts today outweighs
// a notice put off today.
it.each([
  ['never put off', {}, '', true],
  ['put off today', {g_1: daysAgo(0)}, '', false],
  ['put off two days ago', {g_1: daysAgo(2).toISOString()}, content(daysAgo(1)), false],
  ['put off three days ago', {g_1: daysAgo(3)}, 'no JSON', true],
  ['put off today, in force today', {g_1: daysAgo(0)}, content(new Date()), true],
])('A notice that was %s only opens if it is due', (_, seen, contentThai, isDue) => {
  expect(shouldShowNextGpPopup(seen, {popupId: '1', gpContractId: 'g', contentThai})).toBe(isDue);
});

/*
 * Opens a page that uses the hook above `settings`, with a mock in place of the server's reply.
 * The tests trigger a check by opening the page, returning to it, waiting or pressing "Answer",
 * then look at which screens are open and whether the answer was sent.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';

import {goBack, navigate} from '@/base/navigate';
import {moveTo} from '@/device/appState/index.memory';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import {AppText} from './AppText';
import {useLeaveScreen} from './useLeaveScreen';
import {useLeaveWhenOver} from './useLeaveWhenOver';

const MINUTE = 60_000;
const isOver = jest.fn<Promise<boolean>, []>();
const answer = jest.fn();

function Question() {
  const isStillAsked = useLeaveWhenOver(isOver, useLeaveScreen());
  return <AppText onPress={async () => (await isStillAsked()) && answer()}>Answer</AppText>;
}

const isOpen = () => openScreens().includes('manualOpen');
/**
 * The async `act` lets promises that are ready settle before the test goes on. `void` drops the
 * result of `change`, so a promise that stays pending doesn't block it.
 */
const run = (change: () => unknown) => act(async () => void change());

async function open() {
  renderNavigation({settings: blank, manualOpen: Question, order: blank});
  await run(() => navigate('manualOpen'));
}

beforeEach(() => {
  jest.useFakeTimers();
  answer.mockClear();
  // By default the page is still needed, otherwise the check on opening would close it.
  isOver.mockReset().mockResolvedValue(false);
});

test.each([
  ['the page is in front again', () => navigate('order'), goBack],
  ['the app is in front again', () => moveTo('background'), () => moveTo('active')],
  ['a minute has passed', () => {}, () => jest.advanceTimersByTime(MINUTE)],
])('a page that is no longer needed closes once %s, and stays open if the check fails', async (_, leave, comeBack) => {
  await open();
  // The failed check has to come first: the second pass begins by expecting that the page has
  // survived it, and then closes the page.
  for (const response of [() => Promise.reject(new Error('No network')), () => Promise.resolve(true)]) {
    expect(isOpen()).toBe(true);
    await run(leave);
    isOver.mockImplementation(response);
    await run(comeBack);
  }
  expect(isOpen()).toBe(false);
});

test('a page that is no longer needed closes as soon as it opens', async () => {
  isOver.mockResolvedValue(true);
  await open();
  expect(openScreens()).toBe('main settings');
});

test('a late response doesn’t close the page while another page is in front', async () => {
  let respond = (_isOver: boolean) => {};
  // Each check replaces `respond`, so it settles only the latest one.
  isOver.mockImplementation(() => new Promise(resolve => (respond = resolve)));
  await open();
  await run(() => navigate('order'));
  // This reply says true, but `order` has the focus, so `leave` isn't called.
  await run(() => respond(true));
  expect(openScreens()).toBe('main settings manualOpen order');
  await run(goBack);
  // Going back has started a second check, and `respond` now belongs to that one.
  await run(() => respond(true));
  expect(openScreens()).toBe('main settings');
});

test.each([
  ['is sent while it is still needed', false, 0, 1],
  ['isn’t sent after a colleague has answered', true, 0, 0],
  ['is sent after five seconds without a response to the check', undefined, 5000, 1],
])('the user’s answer %s', async (_, hasEnded, wait, answers) => {
  await open();
  // A promise that never settles leaves only the time limit to end the wait.
  isOver.mockImplementation(() => (hasEnded === undefined ? new Promise(() => {}) : Promise.resolve(hasEnded)));
  await run(() => fireEvent.press(screen.getByText('Answer')));
  expect(answer).toHaveBeenCalledTimes(wait ? 0 : answers);
  await run(() => jest.advanceTimersByTime(wait));
  // In the second row the press itself closes the page, since `isStillAsked` also leaves when the
  // reply is true.
  expect([answer.mock.calls.length, isOpen()]).toEqual([answers, answers === 1]);
});

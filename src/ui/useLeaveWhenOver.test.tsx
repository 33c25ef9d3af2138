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
const happens = (what: () => unknown) => act(async () => void what());

async function open() {
  renderNavigation({settings: blank, manualOpen: Question, order: blank});
  await happens(() => navigate('manualOpen'));
}

beforeEach(() => {
  jest.useFakeTimers();
  answer.mockClear();
  isOver.mockReset().mockResolvedValue(false);
});

test.each([
  ['the page is in front again', () => navigate('order'), goBack],
  ['the app is', () => moveTo('background'), () => moveTo('active')],
  ['a minute has passed', () => {}, () => jest.advanceTimersByTime(MINUTE)],
])('a page goes that nobody needs any more once %s, and stays without an answer', async (_, before, then) => {
  await open();
  for (const look of [() => Promise.reject(new Error('No line')), () => Promise.resolve(true)]) {
    expect(isOpen()).toBe(true);
    await happens(before);
    isOver.mockImplementation(look);
    await happens(then);
  }
  expect(isOpen()).toBe(false);
});

test('it goes at once where that was over before', async () => {
  isOver.mockResolvedValue(true);
  await open();
  expect(openScreens()).toBe('main settings');
});

test('an answer that comes late closes nothing under what staff have opened meanwhile', async () => {
  let tell = (_isOver: boolean) => {};
  isOver.mockImplementation(() => new Promise(resolve => (tell = resolve)));
  await open();
  await happens(() => navigate('order'));
  await happens(() => tell(true));
  expect(openScreens()).toBe('main settings manualOpen order');
  await happens(goBack);
  await happens(() => tell(true));
  expect(openScreens()).toBe('main settings');
});

test.each([
  ['goes out while it is asked for', false, 0, 1],
  ['changes nothing after somebody else’s', true, 0, 0],
  ['goes out on a dead line, after five seconds', undefined, 5000, 1],
])('an answer %s', async (_, hasEnded, wait, answers) => {
  await open();
  isOver.mockImplementation(() => (hasEnded === undefined ? new Promise(() => {}) : Promise.resolve(hasEnded)));
  await happens(() => fireEvent.press(screen.getByText('Answer')));
  expect(answer).toHaveBeenCalledTimes(wait ? 0 : answers);
  await happens(() => jest.advanceTimersByTime(wait));
  expect([answer.mock.calls.length, isOpen()]).toEqual([answers, answers === 1]);
});

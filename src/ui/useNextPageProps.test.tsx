import {act, fireEvent, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {RefreshControl} from 'react-native';

import {navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {tellLineBack} from '@/base/useRetryOnReconnect';
import {t} from '@/i18n/i18n';
import {blank, renderNavigation} from '@/testing/navigation';
import {AppText} from './AppText';
import {FlatList} from './FlatList';
import {FocusAwareRefreshControl} from './FocusAwareRefreshControl';
import {ShowMore} from './ShowMore';
import {Toast} from './Toast';
import {useNextPageProps} from './useNextPageProps';

let answers: {subject: unknown; come: () => void; fail: () => void}[];
const ask = (subject?: unknown) =>
  new Promise<void>(
    (resolve, reject) => void answers.push({subject, come: resolve, fail: () => reject(new Error('500'))}),
  );

let others: readonly string[];

function List() {
  const [rows, setRows] = useState<readonly string[]>(['one']);
  return (
    <>
      <FlatList
        data={rows}
        refreshControl={<FocusAwareRefreshControl onRefresh={() => ask(rows[0])} />}
        renderItem={({item}) => <AppText>{item}</AppText>}
        testID="list"
        // Lists may be put together anew each time.
        {...useNextPageProps(rows.filter(Boolean), () => ask(rows[0]))}
      />
      <AppText onPress={() => setRows(others)}>Other rows</AppText>
      <Toast />
    </>
  );
}

const reachEnd = () => act(() => screen.getByTestId('list').props.onEndReached());
const settle = (end: 'come' | 'fail') => act(async () => answers.at(-1)?.[end]());
const failure = () => screen.queryByText(t('manageBranch.errorState.cannotGetData'));
const retry = () => fireEvent.press(screen.getByText(t('common.try_again')));

beforeEach(() => {
  answers = [];
  others = ['other'];
  renderNavigation({orderHistory: List, settings: blank});
});

it('asks for a page once, and for one that failed only when somebody presses, the line is back or the rows are others', async () => {
  reachEnd();
  reachEnd();
  await settle('fail');
  expect(failure()).toBeVisible();
  reachEnd();
  expect(answers).toHaveLength(1);

  retry();
  expect([answers.length, failure()]).toEqual([2, null]);
  await settle('fail');
  act(tellLineBack);
  expect(answers).toHaveLength(3);
  await settle('fail');
  fireEvent.press(screen.getByText('Other rows'));
  expect(failure()).toBeNull();
  reachEnd();
  await settle('come');
  expect([answers.length, failure()]).toEqual([4, null]);
});

it.each([
  ['no more of them', ['other'], false, 2],
  ['more, and their end was reached', ['other', 'rows'], true, 2],
  ['more, and their end was not reached', ['other', 'rows'], false, 1],
] as const)(
  'goes on where the list has others by the time that a page comes: %s',
  async (_, rows, isReached, count) => {
    reachEnd();
    others = rows;
    fireEvent.press(screen.getByText('Other rows'));
    if (isReached) reachEnd();
    expect(answers).toHaveLength(1);
    await settle('come');
    await settle('come');
    expect([answers.map(({subject}) => subject), failure()]).toEqual([['one', 'other'].slice(0, count), null]);
  },
);

it('goes on behind a page of which a filtered list shows nothing, until its end is no news', async () => {
  reachEnd();
  reachEnd();
  await settle('come');
  expect(answers).toHaveLength(2);
  await settle('come');
  expect(answers).toHaveLength(2);
});

it('another try brings one page, though the list tells its end anew as the foot shrinks', async () => {
  reachEnd();
  await settle('fail');
  retry();
  reachEnd();
  others = ['one', 'two'];
  fireEvent.press(screen.getByText('Other rows'));
  await settle('come');
  expect(answers).toHaveLength(2);
});

it('says so also under other rows when an earlier page fails: their end may have been told while that loaded', async () => {
  reachEnd();
  fireEvent.press(screen.getByText('Other rows'));
  reachEnd();
  await settle('fail');
  expect(failure()).toBeVisible();
  retry();
  await settle('come');
  expect([answers.map(({subject}) => subject), failure()]).toEqual([['one', 'other'], null]);
});

it('says under rows that came another way that the first page is missing, and asks for that one', async () => {
  screen.unmount();
  const Inbox = () => {
    const [rows, setRows] = useState<readonly string[]>([]);
    const [load, hasFailed] = useLoad(() => ask('first'));
    const nextPageProps = useNextPageProps(rows, () => ask('next'), {hasFailed, retry: load});
    return (
      <>
        <FlatList data={rows} renderItem={({item}) => <AppText>{item}</AppText>} testID="list" {...nextPageProps} />
        <AppText onPress={() => setRows([...rows, 'news'])}>News</AppText>
      </>
    );
  };
  renderNavigation({orderHistory: Inbox});
  await settle('fail');
  fireEvent.press(screen.getByText('News'));
  expect(failure()).toBeVisible();
  retry();
  expect(failure()).toBeNull();
  await settle('fail');
  expect(failure()).toBeVisible();
  // The next one may be missing, too.
  reachEnd();
  await settle('fail');
  act(tellLineBack);
  await act(async () => answers.forEach(({come}) => come()));
  const asked = answers.map(({subject}) => subject);
  expect([asked, failure()]).toEqual([['first', 'first', 'next', 'first', 'next'], null]);
});

it('"See more" gives way to what came of it', async () => {
  screen.unmount();
  renderNavigation({orderHistory: () => <ShowMore load={() => ask()} testID="more" />});
  fireEvent.press(screen.getByTestId('more'));
  expect(screen.queryByTestId('more')).toBeNull();
  await settle('fail');
  retry();
  await settle('come');
  expect([answers.length, failure(), screen.getByTestId('more')]).toEqual([2, null, expect.anything()]);

  // A press would do nothing while another screen loads them.
  screen.unmount();
  renderNavigation({orderHistory: () => <ShowMore isBusy load={() => ask()} testID="more" />});
  expect(screen.queryByTestId('more')).toBeNull();
});

describe('a pull', () => {
  const control = () => screen.UNSAFE_getByType(RefreshControl).props;
  const pull = () => act(() => control().onRefresh());

  it('turns until the answer, tells of a failure, and can be tried again from there', async () => {
    pull();
    expect(control().refreshing).toBe(true);
    await settle('fail');
    expect([control().refreshing, failure()?.props.children]).toEqual([
      false,
      t('manageBranch.errorState.cannotGetData'),
    ]);
    fireEvent.press(screen.getByText('Other rows'));
    retry();
    expect([answers.at(-1)?.subject, control().refreshing, failure()]).toEqual(['other', true, null]);
    await settle('come');
    expect([control().refreshing, failure()]).toEqual([false, null]);
  });

  it('says nothing over another page, of a failure that was told or is still to come', async () => {
    pull();
    await settle('fail');
    act(() => navigate('settings'));
    expect(failure()).toBeNull();
    act(() => navigate('orderHistory'));
    pull();
    act(() => navigate('settings'));
    await settle('fail');
    act(() => navigate('orderHistory'));
    expect(failure()).toBeNull();
  });
});

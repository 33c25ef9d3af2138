import {act, fireEvent, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {RefreshControl} from 'react-native';

import {navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {t} from '@/i18n/i18n';
import {blank, renderNavigation} from '@/testing/navigation';
import {AppText} from './AppText';
import {FlatList} from './FlatList';
import {FocusAwareRefreshControl} from './FocusAwareRefreshControl';
import {ShowMore} from './ShowMore';
import {Toast} from './Toast';
import {useNextPageProps} from './useNextPageProps';

/** All requests of a test, each with the functions that end it. */
let requests: {subject: unknown; succeed: () => void; fail: () => void}[];
const request = (subject?: unknown) =>
  new Promise<void>(
    (resolve, reject) => void requests.push({subject, succeed: resolve, fail: () => reject(new Error('500'))}),
  );

let otherRows: readonly string[];

function List() {
  const [rows, setRows] = useState<readonly string[]>(['one']);
  return (
    <>
      <FlatList
        data={rows}
        refreshControl={<FocusAwareRefreshControl onRefresh={() => request(rows[0])} />}
        renderItem={({item}) => <AppText>{item}</AppText>}
        testID="list"
        // Callers may build a new array for each drawing.
        {...useNextPageProps(rows.filter(Boolean), () => request(rows[0]))}
      />
      <AppText onPress={() => setRows(otherRows)}>Other rows</AppText>
      <Toast />
    </>
  );
}

const reachEnd = () => act(() => screen.getByTestId('list').props.onEndReached());
const finish = (end: 'succeed' | 'fail') => act(async () => requests.at(-1)?.[end]());
const failure = () => screen.queryByText(t('manageBranch.errorState.cannotGetData'));
const retry = () => fireEvent.press(screen.getByText(t('common.try_again')));

beforeEach(() => {
  requests = [];
  otherRows = ['other'];
  renderNavigation({orderHistory: List, settings: blank});
});

it('a page is requested once, and after a failure only by a press, when the network is back or after the rows have changed', async () => {
  reachEnd();
  reachEnd();
  await finish('fail');
  expect(failure()).toBeVisible();
  reachEnd();
  expect(requests).toHaveLength(1);

  retry();
  expect([requests.length, failure()]).toEqual([2, null]);
  await finish('fail');
  act(reportReconnect);
  expect(requests).toHaveLength(3);
  await finish('fail');
  fireEvent.press(screen.getByText('Other rows'));
  expect(failure()).toBeNull();
  reachEnd();
  await finish('succeed');
  expect([requests.length, failure()]).toEqual([4, null]);
});

it.each([
  ['no more rows than before', ['other'], false, 2],
  ['more rows, and their end was reached', ['other', 'rows'], true, 2],
  ['more rows, and their end was not reached', ['other', 'rows'], false, 1],
] as const)(
  'if the list has other rows when a page comes, the next page loads where it is needed: %s',
  async (_, rows, isReached, count) => {
    reachEnd();
    otherRows = rows;
    fireEvent.press(screen.getByText('Other rows'));
    if (isReached) reachEnd();
    expect(requests).toHaveLength(1);
    await finish('succeed');
    await finish('succeed');
    expect([requests.map(({subject}) => subject), failure()]).toEqual([['one', 'other'].slice(0, count), null]);
  },
);

it('if a filtered list shows no row of a new page, the next page loads, but only if the end was reached meanwhile', async () => {
  reachEnd();
  reachEnd();
  await finish('succeed');
  expect(requests).toHaveLength(2);
  await finish('succeed');
  expect(requests).toHaveLength(2);
});

it('a retry loads one page, even if the smaller foot makes the list call onEndReached again', async () => {
  reachEnd();
  await finish('fail');
  retry();
  reachEnd();
  otherRows = ['one', 'two'];
  fireEvent.press(screen.getByText('Other rows'));
  await finish('succeed');
  expect(requests).toHaveLength(2);
});

it('a failure also shows if the rows have changed since the request, as the list may not call onEndReached again', async () => {
  reachEnd();
  fireEvent.press(screen.getByText('Other rows'));
  reachEnd();
  await finish('fail');
  expect(failure()).toBeVisible();
  retry();
  await finish('succeed');
  expect([requests.map(({subject}) => subject), failure()]).toEqual([['one', 'other'], null]);
});

it('if the first page fails, the foot says so under rows that came by events, and its retry loads the first page', async () => {
  screen.unmount();
  const Inbox = () => {
    const [rows, setRows] = useState<readonly string[]>([]);
    const [load, hasFailed] = useLoad(() => request('first'));
    const nextPageProps = useNextPageProps(rows, () => request('next'), {hasFailed, retry: load});
    return (
      <>
        <FlatList data={rows} renderItem={({item}) => <AppText>{item}</AppText>} testID="list" {...nextPageProps} />
        <AppText onPress={() => setRows([...rows, 'news'])}>News</AppText>
      </>
    );
  };
  renderNavigation({orderHistory: Inbox});
  await finish('fail');
  fireEvent.press(screen.getByText('News'));
  expect(failure()).toBeVisible();
  retry();
  expect(failure()).toBeNull();
  await finish('fail');
  expect(failure()).toBeVisible();
  // The next page may be missing, too.
  reachEnd();
  await finish('fail');
  act(reportReconnect);
  await act(async () => requests.forEach(({succeed}) => succeed()));
  const asked = requests.map(({subject}) => subject);
  expect([asked, failure()]).toEqual([['first', 'first', 'next', 'first', 'next'], null]);
});

it('"See more" turns into a spinner, then into a retry button after a failure, and back after a success', async () => {
  screen.unmount();
  renderNavigation({orderHistory: () => <ShowMore load={() => request()} testID="more" />});
  fireEvent.press(screen.getByTestId('more'));
  expect(screen.queryByTestId('more')).toBeNull();
  await finish('fail');
  retry();
  await finish('succeed');
  expect([requests.length, failure(), screen.getByTestId('more')]).toEqual([2, null, expect.anything()]);

  // While another screen loads the same list, a press would do nothing.
  screen.unmount();
  renderNavigation({orderHistory: () => <ShowMore isBusy load={() => request()} testID="more" />});
  expect(screen.queryByTestId('more')).toBeNull();
});

describe('a pull', () => {
  const control = () => screen.UNSAFE_getByType(RefreshControl).props;
  const pull = () => act(() => void control().onRefresh());

  it('shows its spinner until the response, and a toast with a retry button after a failure', async () => {
    pull();
    expect(control().refreshing).toBe(true);
    await finish('fail');
    expect([control().refreshing, failure()?.props.children]).toEqual([
      false,
      t('manageBranch.errorState.cannotGetData'),
    ]);
    fireEvent.press(screen.getByText('Other rows'));
    retry();
    expect([requests.at(-1)?.subject, control().refreshing, failure()]).toEqual(['other', true, null]);
    await finish('succeed');
    expect([control().refreshing, failure()]).toEqual([false, null]);
  });

  it('shows no failure over another page, neither an earlier nor a later one', async () => {
    pull();
    await finish('fail');
    act(() => navigate('settings'));
    expect(failure()).toBeNull();
    act(() => navigate('orderHistory'));
    pull();
    act(() => navigate('settings'));
    await finish('fail');
    act(() => navigate('orderHistory'));
    expect(failure()).toBeNull();
  });
});

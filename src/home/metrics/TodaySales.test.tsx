/*
 * Checks that the sales card shows an amount only once today's sales have loaded: not before the
 * response, not after a failure, and not from an earlier day's result in the store.
 */
import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {renderNavigation} from '@/testing/navigation';
import {loadShopsAt} from '@/testing/session';

import {actionsTodaySales} from '../operations/todaySales';
import {TodaySales} from './TodaySales';

runBackend();

it('No sales are shown before the response', async () => {
  backend.reset('quiet-morning');
  await loadShopsAt(backend);
  const respond = backend.hold({operation: 'getSalesByPaymentMethod'});
  renderNavigation({manageBranch: TodaySales});
  // Lets the effects run, so that the request is under way while its answer is held.
  await act(async () => {});
  // This shop's real total is zero, so the same text must be absent before the response and
  // present after it.
  expect(screen.queryByText('฿0.00')).toBeNull();
  respond();
  await screen.findByText('฿0.00');
});

it('No sales are shown if they fail to load', async () => {
  backend.reset();
  await loadShopsAt(backend);
  backend.fail({operation: 'getSalesByPaymentMethod', status: 500});
  renderNavigation({manageBranch: TodaySales});
  await screen.findByText(t('manageBranch.errorState.cannotGetData'), {exact: false});
  expect(screen.queryByText(/^฿/)).toBeNull();
});

it("Yesterday's sales are never shown as today's", async () => {
  backend.reset();
  await loadShopsAt(backend);
  const {publicId = ''} = store.getState().restaurant.value?.businessInformation ?? {};
  const yesterday = dateLib().subtract(1, 'day');
  const range = {startTime: yesterday.startOf('day').valueOf(), endTime: yesterday.endOf('day').valueOf()};
  // Fills the store through the same action that the card uses, but with yesterday's range.
  await store.dispatch(actionsTodaySales.update(range, publicId));
  // Makes sure that there is an old total to hide; with an empty store, the test would pass for
  // the wrong reason.
  expect(store.getState().todaySales.value).toBeDefined();
  const respond = backend.hold({operation: 'getSalesByPaymentMethod'});
  renderNavigation({manageBranch: TodaySales});
  await act(async () => {});
  expect(screen.queryByText(/^฿/)).toBeNull();
  respond();
  await screen.findByText(/^฿/);
});

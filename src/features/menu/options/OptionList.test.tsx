/*
 * Renders the option list against a test backend and checks both the screen and the records that
 * the backend holds afterwards. Each test starts from a new session, edits `backend.world`
 * directly to set the stock, and then works through test ids. Edits made before the list loads are
 * its starting point, while later ones stand for changes that the screen hasn't seen yet. Failed
 * or held responses are set up just before the step that sends the request.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {i18n} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {OptionList} from './OptionList';

runBackend();
// The first test matches English text. The braces-free body needs `void`, so that the hook returns
// nothing.
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(() => startOverAt(backend, {email: 'owner@example.com'}));

/** Returns an option of which customers must take a choice. */
const option = () => {
  // Searches the world again at each call, so the tests read the current record and not one from
  // an earlier session.
  const found = backend.world.menus.get(1001)?.options.find(({min}) => min > 0);
  if (!found) throw new Error('There is no required option');
  return found;
};
const pressSwitch = async (id = '') => fireEvent(await screen.findByTestId(`optionList_switch${id}`), 'valueChange');
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
/**
 * Undefined while the switch isn't on the screen, so neither `toBe(true)` nor `toBe(false)` passes
 * too early.
 */
const isOn = (id = '') => screen.queryByTestId(`optionList_switch${id}`)?.props.value;

async function open() {
  await renderNavigation({options: () => <OptionList />});
  await press(`optionList_option${option().id}`);
}

// The two counts lie on either side of the limit for listing names: 1 item gives the row "1. …",
// and 6 items give only their number.
it.each([
  [1, /^1\. /],
  [6, 'other 6 items with this option can’t be ordered.'],
])('warns of %d items that need the last available choice, and lets staff continue', async (count, text) => {
  flagsOn.add('manage-unavailable-required-option');
  const [first, ...others] = option().values;
  // Leaves one available choice. With `min` 1, 1 > 1 is false, so `getBlockedItems` asks for the
  // items.
  for (const value of others) value.status = 'SOLD_OUT_TODAY';
  for (const [index, item] of (backend.world.menus.get(1001)?.items ?? []).entries()) {
    // Overwrites the options of every item, so that exactly `count` items need this one.
    item.optionIds = index < count ? [option().id] : [];
  }
  await open();
  await pressSwitch(first?.id);
  await screen.findByText(text);
  await press('modal_cancel_button');
  // Cancelling must end the switch and not lead on to the choice of a status.
  expect(screen.queryByTestId('optionStatus_soldOut')).toBeNull();
  await pressSwitch(first?.id);
  await press('modal_confirm_button');
  await press('optionStatus_suspended');
  await waitFor(() => expect(option().values[0]?.status).toBe('SUSPENDED'));
  await waitFor(() => expect(isOn(first?.id)).toBe(false));
});

it('switches a choice off without a warning if the items that need it fail to load', async () => {
  flagsOn.add('manage-unavailable-required-option');
  const [first, ...others] = option().values;
  for (const value of others) value.status = 'SOLD_OUT_TODAY';
  // Also fails repeated requests. `getBlockedItems` then falls back to the items it has, or to an
  // empty list.
  backend.fail({operation: 'getMenuPropertyById', status: 500, times: 99});
  await open();
  expect(screen.queryByText(/^0/)).toBeNull();
  await pressSwitch(first?.id);
  await press('optionStatus_soldOut');
  await waitFor(() => expect(first?.status).toBe('SOLD_OUT_TODAY'));
});

it('reloads the options at each visit, and shows "Try again" after a failure', async () => {
  await renderNavigation({options: () => <OptionList />, orders: () => null});
  await press(`optionList_option${option().id}`);
  const [first] = option().values;
  await waitFor(() => expect(isOn(first?.id)).toBe(true));
  await act(async () => openRoute('orders'));
  // Changed while another screen is open, so only a reload can bring the new status to the list.
  if (first) first.status = 'SOLD_OUT_TODAY';
  backend.fail({operation: 'getMenuProperties', status: 503});
  await act(async () => goBack());
  fireEvent.press(await screen.findByTestId('tryAgainLine'));
  await waitFor(() => expect(isOn(first?.id)).toBe(false));
  expect(screen.queryByTestId('tryAgainLine')).toBeNull();
});

it('ignores a blank at the end of the search text', async () => {
  // The search text is trimmed before it is compared: "Size " becomes "size", which the name
  // "Size" contains.
  await renderNavigation({options: () => <OptionList searchName={`${option().name.primary} `} />});
  expect(await screen.findByTestId(`optionList_option${option().id}`)).toBeTruthy();
});

it('shows the status from the server after a refusal', async () => {
  const [first] = option().values;
  await open();
  backend.fail({operation: 'menuPropertyValueSetStatus', status: 500});
  await pressSwitch(first?.id);
  await press('optionStatus_soldOut');
  // The switch was on from the start, so the next check would pass at once without this wait for
  // the refusal.
  await waitFor(() => expect(store.getState().errorPopup.apiError).toBeDefined());
  await waitFor(() => expect(isOn(first?.id)).toBe(true));
  expect(first?.status).toBe('AVAILABLE');
});

it('opens the dialogs for two choices one after another, even if a response is late', async () => {
  flagsOn.add('manage-unavailable-required-option');
  const {options = []} = backend.world.menus.get(1001) ?? {};
  // Needs at least one choice to press, and must differ from the required option, whose request is
  // held below.
  const other = options.find(({id, values}) => id !== option().id && values.length > 0);
  const [first, ...others] = option().values;
  for (const value of others) value.status = 'SOLD_OUT_TODAY';
  // With `min` 0, one available choice is enough (1 > 0), so this option needs no request and its
  // dialog can overtake the first.
  if (other) other.min = 0;
  await open();
  await press(`optionList_option${other?.id}`);
  const respond = backend.hold({operation: 'getMenuPropertyById'});
  await pressSwitch(first?.id);
  await pressSwitch(other?.values[0]?.id);
  await screen.findByTestId('optionStatus_soldOut');
  respond();
  // Gives the late response time to arrive. It must not replace the dialog that is already open.
  await act(() => settled(backend, 50));
  await press('optionStatus_soldOut');
  await waitFor(() => expect(other?.values[0]?.status).toBe('SOLD_OUT_TODAY'));
  expect(first?.status).toBe('AVAILABLE');
  // The warning for the first choice has waited until the dialog of the other one was answered.
  await press('modal_confirm_button');
  await press('optionStatus_suspended');
  await waitFor(() => expect(first?.status).toBe('SUSPENDED'));
});

/*
 * Runs the option editor and the editor of its choices against a simulated server, through the
 * real store and navigation. Each test starts from a fresh session with the options of menu 1001
 * loaded, may then change the server's data directly, and works through the screens by test IDs.
 * Results are mostly checked in the server's data, so a test covers the whole way from the input
 * to the stored option.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import * as requester from '@/services/graphql/requester';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {CustomAlert} from '@/ui/CustomAlert';
import EditProperty from '../EditProperty/EditProperty';
import EditOption from './EditOption';

const {dispatch, getState} = store;

runBackend();

// The session has to start first: the options are loaded into the store for `listed`, which throws
// without them.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'menu-troubles', email: 'owner@example.com'});
  await dispatch(actionsMenuOption.getMenuOption(1001));
});

/**
 * Reads the server's data anew at each call, so a call after a save sees the result. Changing the
 * returned objects changes what the server answers next.
 */
const options = () => backend.world.menus.get(1001)?.options ?? [];
/**
 * Takes the option from the app's store, as the list of options would pass it to the editor. It
 * may be older than what `options` returns.
 */
const listed = (index: number) => {
  const option = getState().menuOption.value?.data[index];
  if (!option) throw new Error('The menu has no such option');
  return option;
};

/**
 * The alert is rendered next to the editor, so that messages sent to the store also appear on the
 * screen.
 */
const WithAlerts = (props: ComponentProps<typeof EditOption>) => (
  <>
    <EditOption {...props} />
    <CustomAlert />
  </>
);

/**
 * Without an argument, the editor creates a new option. The save button is part of the form, which
 * replaces the waiting page once the option is loaded, so finding it means that the form is ready.
 */
async function open(menuProperty?: ReturnType<typeof listed>) {
  renderNavigation({home: blank, editOption: WithAlerts, editProperty: EditProperty});
  await act(async () => navigate('editOption', {menuProperty}));
  await screen.findByTestId('editOption_save');
}

/**
 * The empty `act` lets promises that the press has started settle, and applies their state changes
 * before the test goes on.
 */
async function press(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
}

/**
 * Leaves the field after typing, as some input may only be handled on blur.
 */
async function type(testID: string, text: string) {
  const field = await screen.findByTestId(testID);
  fireEvent.changeText(field, text);
  fireEvent(field, 'blur');
  await act(async () => {});
}

const waitUntilClosed = () => waitFor(() => expect(openScreens()).not.toContain('editOption'));

test('missing input is marked, and then the new option is created once, also in a shop without a price limit', async () => {
  const shop = getState().restaurant.value;
  if (!shop) throw new Error('No shop is managed');
  // Null stands for a shop without a price limit; the price below must still be accepted.
  const businessInformation = {...shop.businessInformation, deliveryCartSize: null};
  act(() => void dispatch(eventRestaurant.setRestaurant({...shop, businessInformation})));
  await open();
  await press('editOption_save');
  expect(screen.getByTestId('editOption_primaryName_errorMessage')).toHaveTextContent(
    t('menu_option.error_option_name'),
  );
  expect(screen.getByTestId('editOption_choiceError')).toHaveTextContent(t('menu_option.error_option_choice'));

  await type('editOption_primaryName', 'เผ็ดแค่ไหน');
  await press('editOption_needToChoose');
  await press('editOption_addChoice');
  // The space at the end must be gone in the saved name.
  await type('editProperty_name', 'เผ็ดมาก ');
  fireEvent.press(screen.getByText(t('menu_option.choice_price_increase_title')));
  await press('editProperty_save');
  expect(screen.getByText(t('menuOption.errorRequirePrice'))).toBeTruthy();
  // The decimals are dropped: 5.5 is saved as 5.
  await type('editProperty_additionalPrice', '5.5');
  await press('editProperty_save');
  await waitFor(() => expect(openScreens()).not.toContain('editProperty'));

  const before = options().length;
  // Both presses start before either save is done. The number of options may still grow by just
  // one.
  await Promise.all([press('editOption_save'), press('editOption_save')]);
  await waitUntilClosed();
  expect(options()).toHaveLength(before + 1);
  // The choice is required but "several" is not ticked, which gives exactly one choice: a minimum
  // and a maximum of 1.
  expect(options().find(({name}) => name.primary === 'เผ็ดแค่ไหน')).toMatchObject({
    type: 'RADIO',
    min: 1,
    max: 1,
    values: [{name: {primary: 'เผ็ดมาก'}, additionalPrice: 5, selfPickupPrice: null, status: 'AVAILABLE'}],
  });
});

test('a preset fills the form, and its name is valid although it has a "/"', async () => {
  await open();
  // The presets show up once the name field has the focus.
  fireEvent(screen.getByTestId('editOption_primaryName'), 'focus');
  await press('presetOption_sauce');
  await press('editOption_save');
  await waitUntilClosed();
  expect(options().map(({name}) => name.primary)).toContain('ซอส / เครื่องปรุง');
});

/** The names have a "/", which only other programs allow. The dine-in price of 0 is a real price. */
test('saving an option keeps its unchanged values, even names that this app refuses', async () => {
  const option = options()[0];
  const [box] = option?.values ?? [];
  if (!option || !box) throw new Error('The menu has no choice');
  // Changes the server's option after the list was loaded, so the editor must fetch it again to
  // show a minimum of 2 and a maximum of 3.
  Object.assign(option, {min: 2, max: 3, name: {...option.name, primary: 'ร้อน/เย็น'}});
  Object.assign(box, {additionalPrice: 5, offlinePrice: 0, name: {...box.name, primary: 'กล่อง/ถุง'}});
  await open(listed(0));
  // Presets are for new options. The focus comes first, as without it they would be absent anyway.
  fireEvent(screen.getByTestId('editOption_primaryName'), 'focus');
  expect(screen.queryByTestId('presetOption_sauce')).toBeNull();
  // Each box is pressed twice and ends as it began. The limits 2 and 3 must survive being hidden
  // in between.
  for (const box of ['mostToChoose', 'needToChoose', 'mostToChoose', 'needToChoose']) await press(`editOption_${box}`);
  await press('editOption_choice0');
  // Only this price changes, from 5 to 6. The 0 must not turn into null, and both names with a "/"
  // must pass, as they are unchanged.
  await type('editProperty_additionalPrice', '6');
  await press('editProperty_save');
  await waitFor(() => expect(openScreens()).not.toContain('editProperty'));
  await press('editOption_save');
  await waitUntilClosed();
  const [saved] = options();
  expect(saved).toMatchObject({min: 2, max: 3, name: {primary: 'ร้อน/เย็น'}});
  expect(saved?.values[0]).toMatchObject({additionalPrice: 6, offlinePrice: 0, name: {primary: 'กล่อง/ถุง'}});
});

test('raising the maximum of choices does not raise the minimum', async () => {
  Object.assign(options()[0] ?? {}, {min: 3, max: 3});
  await open(listed(0));
  const boxOf = 'editOption_needToChoose';
  // With the minimum switched off, the maximum can go from 3 down to 1. Switched on again, the
  // stored minimum of 3 is shown as 1. The first step up must store that 1, or the minimum would
  // follow the maximum back to 3.
  await press(boxOf);
  for (const step of ['less', 'less']) await press(`editOption_max_${step}`);
  await press(boxOf);
  for (const step of ['more', 'more']) await press(`editOption_max_${step}`);
  await press('editOption_save');
  await waitUntilClosed();
  expect(options()[0]).toMatchObject({min: 1, max: 3});
});

test('saving an option does not put a choice on sale again that was marked as sold out meanwhile', async () => {
  const option = listed(1);
  const propertyValues = [{id: option.values[0]?.id ?? '', outOfStock: true}];
  await open(option);
  // Happens while the form is open, so the form still holds the choice as available when it is
  // saved.
  await dispatch(actionsMenuOption.setMenuPropertyValueOutOfStock({propertyValues}));
  await type('editOption_primaryName', 'ชื่อใหม่');
  await press('editOption_save');
  await waitUntilClosed();
  expect(options().find(({name}) => name.primary === 'ชื่อใหม่')?.values[0]?.status).toBe('SOLD_OUT_TODAY');
});

test('an option that fails to load before a save is not sent, and a single message shows', async () => {
  const sent = () => backend.requests.filter(({operation}) => operation === 'menuPropertyUpdate').length;
  // Reads both places where a message can appear. Comparing them as a pair proves that one is
  // filled while the other stays empty.
  const messages = () => [getState().errorPopup.apiError?.code, getState().customAlert.title];
  const before = sent();
  await open(listed(1));
  await type('editOption_primaryName', 'ชื่อใหม่');
  backend.fail({operation: 'getMenuPropertyById', status: 500});
  await press('editOption_save');
  await waitFor(() => expect(messages()).toEqual(['500', undefined]));

  // Without this, the code 500 of the first attempt would still be in the pair.
  act(() => dispatch(actionsErrorPopup.resetApiError()));
  // Removes the option on the server, so the next save finds that it is gone.
  options().splice(1, 1);
  await press('editOption_save');
  await waitFor(() => expect(messages()).toEqual([undefined, t('error.gone.title')]));
  expect(sent()).toBe(before);
});

test('the form loads the option from the server, asks before changes are lost, and keeps them after a refused save', async () => {
  const [option, other] = [listed(0), listed(1)];
  const {values} = option;
  // The choices are left out of what is passed, so those on the screen can only come from the
  // server.
  await open({...option, values: []});
  await screen.findByTestId(`editOption_choice${values.length - 1}`);
  // Another option already has this name, which makes the server refuse the save further down.
  await type('editOption_primaryName', other.name.primary);
  act(goBack);
  expect(getState().customAlert.title).toBe(t('back_confirm.title'));
  await press('editOption_save');
  await waitFor(() =>
    expect(screen.getByTestId('editOption_primaryName_errorMessage')).toHaveTextContent(
      /^The restaurant already has a property/,
    ),
  );
  expect(screen.getByTestId('editOption_primaryName').props.value).toBe(other.name.primary);
});

test('a shop without a contract for self-pickup can correct a self-pickup price that is too high', async () => {
  // Keeps the real function before the spy replaces it. Calling it through `requester` inside the
  // mock would call the mock again, without end.
  const {callByName} = requester;
  const noContract = jest.spyOn(requester, 'callByName').mockImplementation(async (name, ...others) => {
    return name === 'gpContracts' ? {my: {business: {gpContracts: []}}} : callByName(name, ...others);
  });
  Object.assign(options()[0]?.values[0] ?? {}, {additionalPrice: 5, selfPickupPrice: 99999});
  await open(listed(0));
  await press('editOption_choice0');
  expect(screen.queryByTestId('editProperty_selfPickupPrice')).toBeNull();
  fireEvent.press(screen.getByText(t('menu_option.choice_price_decrease_title')));
  await press('editProperty_save');
  // `type` looks the field up each time, so the second price proves that the field stays after the
  // first one has made the value acceptable.
  for (const price of ['1', '12']) await type('editProperty_selfPickupPrice', price);
  await press('editProperty_save');
  await waitFor(() => expect(openScreens()).not.toContain('editProperty'));
  // A price decrease is typed without a sign and kept in the form as a negative number: 12 becomes
  // -12.
  expect(getState().ui.editOptionPage.values[0]?.selfPickupPrice.value).toBe('-12');
  noContract.mockRestore();
});

test('the form of a choice asks before input is lost, but not after "Cancel"', async () => {
  await open();
  await press('editOption_addChoice');
  await type('editProperty_name', 'เผ็ดมาก');
  await act(async () => goBack());
  expect(openScreens()).toContain('editProperty');
  await press('editProperty_cancel');
  await waitFor(() => expect(openScreens()).not.toContain('editProperty'));
});

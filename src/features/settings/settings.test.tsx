/*
 * Runs the settings screens against the app's real store and a simulated backend. A test usually
 * prepares the shop in `backend.world`, opens a screen, presses something, and compares the
 * screen, the store and the backend's shop. `backend.fail` makes chosen requests fail. Order
 * matters: a change to the shop before the screen opens is loaded with it, while a later one
 * reaches the app only when something requests the shop again.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {moveTo} from '@/device/appState/index.memory';
import {opened} from '@/device/links/index.memory';
import {i18n, t} from '@/i18n/i18n';
import * as requester from '@/services/graphql/requester';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsPrinter} from '@/shared/printing/operations/printer';
import {actionsOMXService} from '@/shared/shop/operations/omxService';
import {eventOmxService} from '@/shared/shop/state/omxService';
import {actionsChain} from '@/store/operations/chain';
import {eventAppReady} from '@/store/state/appReady';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {loadShopsAt, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {moneyOf} from '../../../backend/world/money';
import AcceptOrderSetting from './screens/AcceptOrderSetting/AcceptOrderSetting';
import BankAccountInfo from './screens/BankAccountInfo/BankAccountInfo';
import ContactInfo from './screens/ContactInfo/ContactInfo';
import CutleryAndCondimentToggle from './screens/CutleryAndCondimentToggle/CutleryAndCondimentToggle';
import OMXService from './screens/OMXService/OMXService';
import Settings from './screens/Settings/Settings';

const {dispatch, getState} = store;
const settings: AnyScreen = Settings;

runBackend();
// The tests compare English texts. `void` keeps the hook from returning the string, since Jest
// accepts only a promise or undefined.
beforeAll(() => void (i18n.locale = 'en'));

/**
 * Looks the shop up on each call, so a test reads and changes the object that the backend holds at
 * that moment.
 */
const shop = () => {
  const [business] = backend.world.businesses;
  if (!business) throw new Error('The backend has no shop');
  return business;
};

/** Loads the shop from the backend, and opens a screen. */
async function open(page: AnyScreen, hasPrinter = false) {
  // The shop must be in the store before rendering, as the rows depend on it.
  await loadShopsAt(backend);
  dispatch(actionsPrinter.setSunmiHasPrinter(hasPrinter));
  // The blank screens are targets for navigation: a test can see that they were opened without
  // rendering the real ones.
  renderNavigation({page, rewardcardMain: blank, employeeAndRoleManage: blank});
  await settle();
}

/**
 * `act` makes React apply the updates caused by the answers before the test goes on.
 */
const settle = () => act(() => settled(backend, 100));
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  await settle();
};
/**
 * The event carries no value, so a switch has to derive its new state from the current one.
 */
const toggle = async (testID: string) => {
  fireEvent(screen.getByTestId(testID), 'valueChange');
  await settle();
};

// `opened` is an array shared with the module that records links, so it is emptied in place.
beforeEach(() => {
  backend.reset();
  opened.length = 0;
});

// The first case shows that an active setting is enough without a printer. The second and third
// differ in the tier, which decides once there is a printer. The last has neither the setting nor
// a printer.
it.each([
  {autoAccept: true, hasPrinter: false, tier: 'TOP_CHAIN', isShown: true},
  {autoAccept: false, hasPrinter: true, tier: 'PREMIUM', isShown: true},
  {autoAccept: false, hasPrinter: true, tier: 'STRATEGIC_PARTNER_FRANCHISE', isShown: false},
  {autoAccept: false, hasPrinter: false, tier: 'PREMIUM', isShown: false},
])(
  'the row for automatic acceptance shows if the setting is on, or can be changed: %j',
  async ({isShown, ...given}) => {
    // Set before `open`, which loads the shop into the store.
    shop().businessSetting.autoAccept = given.autoAccept;
    shop().businessInformation.tier = given.tier;
    await open(settings, given.hasPrinter);
    // `queryAllByTestId` returns an empty list for a missing row, where `getByTestId` would throw.
    expect(screen.queryAllByTestId('settings_acceptOrder')).toHaveLength(isShown ? 1 : 0);
    // The receipt row depends on the printer alone, so it checks that the printer state of the
    // case arrived.
    expect(screen.queryAllByTestId('settings_receipt')).toHaveLength(given.hasPrinter ? 1 : 0);
  },
);

it('shops with the MX point-of-sale system cannot open the reward card in the app', async () => {
  shop().mxEnabled = true;
  await open(settings);
  await press('settings_rewardCard');
  expect(getState().customAlert.title).toBe('Cannot access reward card');
  // 'rewardcardMain' is registered as a screen, so a navigation in spite of the alert would show
  // up here.
  expect(openScreens()).toBe('main page');
});

it('if the list of groups fails to load, a toast says so, and the next press opens the employees', async () => {
  await open(settings);
  // The row of the employees is hidden until the permissions for the shop's group are known.
  await act(() => dispatch(actionsNamespace.getPermissionsInNamespaces()));
  // Without this, the account section may not be drawn at all.
  act(() => void dispatch(eventAppReady.setMainMenuReady(true)));
  // Fails one request only. The first press thus finds no group and ends in the toast, while the
  // second loads the groups normally.
  backend.fail({operation: 'namespaceQuery', status: 500});
  await press('settings_employee');
  expect(openScreens()).toBe('main page');
  expect(getState().toast.text).toBe('An error occurred, unable to display information.');
  await press('settings_employee');
  expect(openScreens()).toBe('main page employeeAndRoleManage');
});

it('the feedback mail has a readable subject and body', async () => {
  await open(settings);
  await press('settings_feedback');
  // Parsing the address undoes one level of encoding, as a mail app would.
  const {searchParams} = new URL(opened[0] ?? '');
  // A text encoded twice would come out as 'DPQ%20Support'.
  expect(searchParams.get('subject')).toBe('DPQ Support');
  // The body starts with three empty entries, and joining them to the UID line gives three line
  // breaks. The flag `i` accepts the last line both from the config and from the fallback, which
  // may differ in case.
  expect(searchParams.get('body')).toMatch(/^(\r\n){3}UID: \d+\r\nDPQ v[\d.]+\r\n.+\r\nSent with DPQ$/i);
});

it('automatic acceptance is switched on after the confirmation, even if another device has done so meanwhile', async () => {
  await open(AcceptOrderSetting, true);
  // Only opens the confirmation; nothing is switched yet.
  await toggle('acceptOrderSetting_switch');
  // Plays the other device; the next line brings the change into this app's store.
  shop().businessSetting.autoAccept = true;
  await act(() => dispatch(actionsChain.getBusinessById(shop().id)));
  // The second button confirms. It must still mean "switch on": negating the state at this moment
  // would send false, as the store already holds true.
  await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
  await settle();
  expect(shop().businessSetting).toMatchObject({autoAccept: true, autoAcceptType: 'CLIENT'});

  // Switching off takes effect without a confirmation.
  await toggle('acceptOrderSetting_switch');
  expect(shop().businessSetting.autoAccept).toBe(false);
});

it('the cutlery switch goes back after a failed change, and follows changes from other devices', async () => {
  await open(CutleryAndCondimentToggle);
  // Looks up the switch again on each call, so it returns the value of the latest render.
  const isOn = () => screen.getByTestId('cutlery_toggle').props.value;
  await toggle('cutlery_toggle');
  expect([isOn(), shop().businessInformation.eco]).toEqual([false, false]);

  // The next change would switch it on, but the server refuses it, so both switch and shop must
  // stay at false.
  backend.fail({operation: 'restaurantInformationUpdate', message: '500 Busy'});
  await toggle('cutlery_toggle');
  expect([isOn(), shop().businessInformation.eco]).toEqual([false, false]);
  expect(getState().errorPopup).toMatchObject({apiError: {messageError: '500 Busy'}});

  // A change from outside: the switch has to follow the store and not hold on to its own last
  // value.
  shop().businessInformation.eco = true;
  await act(() => dispatch(actionsChain.getBusinessById(shop().id)));
  expect(isOn()).toBe(true);
});

it('the cutlery switch changes the shop for which the screen was opened', async () => {
  await startOverAt(backend, {email: 'chain@example.com'});
  // `filter` keeps the backend's order, so `first` and `second` are taken in the order in which
  // the two shops are listed there.
  const [first, second] = backend.world.businesses.filter(({id}) => id === 2001 || id === 2002);
  // The parameter hides the outer helper `shop` within this function.
  const manage = (shop: (typeof backend.world.businesses)[number] | undefined) =>
    act(() => dispatch(actionsChain.getBusinessById(shop?.id ?? 0)).then(settle));
  await manage(first);
  renderNavigation({cutleryAndCondimentToggle: CutleryAndCondimentToggle});
  // Changes the managed shop while the screen stays open.
  await manage(second);
  await toggle('cutlery_toggle');
  // The toggle has to reach the first shop, although the store already holds 2002. The second
  // keeps its value.
  expect([first?.businessInformation.eco, second?.businessInformation.eco]).toEqual([false, true]);
  expect(getState().restaurant.value?.id).toBe(2002);
});

/**
 * A missing button is passed over silently, so the expectations after the call have to prove that
 * the press did something.
 */
const pressAlertButton = async (index: number) => {
  await act(async () => getState().customAlert.buttons?.[index]?.onPress?.());
  await settle();
};

describe('the services', () => {
  // Without an email, `startOverAt` uses its own choice of user. The chat is blank because the
  // tests only check the params it was opened with.
  async function openServices(email?: string) {
    await startOverAt(backend, {email});
    store.dispatch(actionsPrinter.setSunmiHasPrinter(true));
    renderNavigation({page: OMXService, salesforceChat: blank});
    await settle();
  }

  it('self-pickup is switched off after a confirmation, and switched on without one', async () => {
    await openServices();
    // The screen is already open, so the changed shop has to be loaded into the store by hand.
    shop().pickupAvailable = true;
    await dispatch(actionsOMXService.getOMXService(shop().id));
    await toggle('service_switch_pickup');
    // The shop is still at true: before the confirmation, nothing is sent.
    expect([getState().customAlert.title, shop().pickupAvailable]).toEqual(['Disable "Fetcho"', true]);
    await pressAlertButton(1);
    expect(shop().pickupAvailable).toBe(false);
    expect(getState().toast.text).toBe('Fetcho has been disabled.');
    // No alert button is pressed after this, so switching on must work directly.
    await toggle('service_switch_pickup');
    expect(shop().pickupAvailable).toBe(true);
  });

  it("the self-pickup switch appears with a new contract, and follows the server's state", async () => {
    // Undefined means that there is no switch, which differs from false for a switch that is off.
    const isOn = () => screen.queryByTestId('service_switch_pickup')?.props.value;
    // Returning to the foreground is what makes the screen load the services again.
    const leaveAndComeBack = async () => {
      act(() => moveTo('background'));
      act(() => moveTo('active'));
      await settle();
    };
    // Kept before the spy replaces the function on the module; otherwise the mock would call
    // itself.
    const {callByName} = requester;
    // Only the contracts are answered with an empty list. Other requests go on to the real
    // function.
    const noContract = jest.spyOn(requester, 'callByName').mockImplementation(async (name, ...others) => {
      return name === 'gpContracts' ? {my: {business: {gpContracts: []}}} : callByName(name, ...others);
    });
    await openServices();
    expect(isOn()).toBeUndefined();
    // From here on the backend's contracts arrive, but the screen learns of them only after the
    // next return to the foreground.
    noContract.mockRestore();
    shop().pickupAvailable = true;
    await leaveAndComeBack();
    expect(isOn()).toBe(true);
    shop().pickupAvailable = false;
    await leaveAndComeBack();
    expect(isOn()).toBe(false);
    // With `lose`, the request counts as failed for the app although the change reaches the shop.
    // The switch must end up at the server's state, true, and not fall back to false.
    backend.fail({operation: 'updateDPQInformation', lose: true});
    await toggle('service_switch_pickup');
    expect([isOn(), shop().pickupAvailable]).toEqual([true, true]);
  });

  it('the delivery switch opens the chat with support about closing the shop', async () => {
    await openServices();
    await toggle('service_switch_delivery');
    // The switch stays on, since the press only leads to an alert; its second button opens the
    // chat.
    expect(screen.getByTestId('service_switch_delivery').props.value).toBe(true);
    await pressAlertButton(1);
    expect(frontParams()).toMatchObject({restaurant: {id: shop().id}, useCase: 'CLOSE_SHOP_GP_ACTIVE_HAS_NO_DEBT'});
  });

  it('if delivery is off, its switch opens the chat with support, but not about closing the shop', async () => {
    await openServices();
    const services = getState().omxService.value;
    // Puts the state straight into the store, without the backend. The cast passes the partly
    // replaced value through the type check.
    act(() => void dispatch(eventOmxService.updateOMXService({...services, deliveryAvailable: false} as never)));
    await toggle('service_switch_delivery');
    await pressAlertButton(1);
    expect(frontParams()).toMatchObject({restaurant: {id: shop().id}});
    expect(frontParams()).not.toHaveProperty('useCase');
  });

  it('after a failed request, no service is shown as disabled, and a button loads them again', async () => {
    await startOverAt(backend);
    // The high count keeps every attempt failing until `endFault` is called, so a repeated request
    // can't rescue the screen early.
    const endFault = backend.fail({operation: 'getDPQInFormation', drop: true, times: 99});
    renderNavigation({page: OMXService, salesforceChat: blank});
    await settle();
    // With nothing loaded, the screen must show neither a delivery switch nor the word for a
    // service that is off.
    expect([screen.queryByText('Disabled'), screen.queryByTestId('service_switch_delivery')]).toEqual([null, null]);
    expect(screen.getByTestId('omxService_close')).toBeTruthy();
    // Ends the failures before the press, so this attempt gets an answer.
    endFault();
    await press('tryAgainLine');
    expect(screen.getByTestId('service_switch_delivery').props.value).toBe(true);
    expect(screen.queryByTestId('tryAgainLine')).toBeNull();
  });

  it('staff without permission cannot switch a service', async () => {
    // This account lacks the permission, so the toggle ends in an alert.
    await openServices('cashier@example.com');
    await toggle('service_switch_pickup');
    expect(getState().customAlert.title).toBe('Permission denied');
  });
});

it('the form for contact numbers stays open until the server has saved them', async () => {
  // Stored numbers aren't checked, even if their format is invalid.
  Object.assign(shop().businessSetting, {voiceNotificationNumber2: '0898765432', voiceNotificationNumber3: '1150'});
  await open(ContactInfo);
  const enter = (name: string, number: string) =>
    fireEvent.changeText(screen.getByTestId(`contactInfo_${name}`), number);
  // Two different errors at once: the primary number is missing and the second is malformed. Both
  // messages have to appear after one press.
  enter('voiceNotificationNumber', '');
  enter('voiceNotificationNumber2', '12345');
  await press('contactInfo_save');
  expect(screen.getByText('Primary phone number is required')).toBeTruthy();
  expect(screen.getByText('Invalid phone number')).toBeTruthy();

  // Now the form is valid: only the primary number is required, and the untouched '1150' doesn't
  // block saving.
  enter('voiceNotificationNumber', '081-234-5678');
  enter('voiceNotificationNumber2', '');
  backend.fail({operation: 'businessSettingUpdate', message: '500 Busy'});
  await press('contactInfo_save');
  // The field is still there with the entered number, so the refused save neither closed the form
  // nor lost the input.
  expect(screen.getByTestId('contactInfo_voiceNotificationNumber').props.value).toBe('081-234-5678');
  await press('contactInfo_save');
  // The second number was deleted, and the third kept its stored value.
  expect(shop().businessSetting).toMatchObject({
    voiceNotificationNumber: '081-234-5678',
    voiceNotificationNumber2: '',
    voiceNotificationNumber3: '1150',
  });
});

it('an empty contact number is only sent if it deletes a stored one', async () => {
  // The second number is already empty, the third is stored. Only emptying the third is a real
  // change.
  Object.assign(shop().businessSetting, {voiceNotificationNumber2: '', voiceNotificationNumber3: '1150'});
  await open(ContactInfo);
  fireEvent.changeText(screen.getByTestId('contactInfo_voiceNotificationNumber'), '0898765432');
  fireEvent.changeText(screen.getByTestId('contactInfo_voiceNotificationNumber3'), '');
  await press('contactInfo_save');
  // Takes the latest such request, in case there were several.
  const sent = backend.requests.findLast(({operation}) => operation === 'businessSettingUpdate');
  // Compares the whole object, so sending the unchanged, empty second number would fail the test.
  expect(sent?.body.variables).toEqual({
    in: {id: shop().id, voiceNotificationNumber: '0898765432', voiceNotificationNumber3: ''},
  });
});

it('the form for contact numbers asks before unsaved numbers are lost, but closes after a save', async () => {
  await loadShopsAt(backend);
  renderNavigation({home: blank, contactInfo: ContactInfo});
  // Opened on top of 'home', so that `goBack` has a screen to return to.
  await act(async () => openRoute('contactInfo'));
  fireEvent.changeText(screen.getByTestId('contactInfo_voiceNotificationNumber'), '0898765432');
  await act(async () => goBack());
  // The form is still open, and the alert offers two choices.
  expect([openScreens(), getState().customAlert.buttons?.length]).toEqual(['main home contactInfo', 2]);
  // Saves without answering the alert. The screen must then close by itself, as no unsaved number
  // is left.
  await press('contactInfo_save');
  expect(openScreens()).toBe('main home');
});

it('the form for contact numbers closes without a question if the numbers are the same as before', async () => {
  await loadShopsAt(backend);
  renderNavigation({home: blank, contactInfo: ContactInfo});
  await act(async () => openRoute('contactInfo'));
  const field = () => screen.getByTestId('contactInfo_voiceNotificationNumber');
  // Kept before the edits, to type exactly the same number again.
  const stored = field().props.value;
  fireEvent.changeText(field(), '0898765432');
  // What counts is the difference from the stored number, not whether the field was touched.
  fireEvent.changeText(field(), stored);
  await act(async () => goBack());
  expect(openScreens()).toBe('main home');
});

it('the page of the bank account, opened by a link, loads the account and its contract', async () => {
  await startOverAt(backend, {situation: 'money-matters'});
  // Each failure hits one request, so the page needs several attempts before it is complete.
  backend.fail({operation: 'getBusiness', status: 500});
  backend.fail({operation: 'getAllEpaymentStatus', status: 500});
  renderNavigation({page: BankAccountInfo});
  // Checked before any answer and again after the failures: the page must not show '-' for data
  // that it doesn't have yet.
  expect(screen.queryByText('-')).toBeNull();
  await settle();
  expect(screen.queryByText('-')).toBeNull();
  fireEvent.press(screen.getByText(t('common.try_again')));
  await settle();
  // Now only the contract is missing.
  expect(screen.getByText(t('e_payment.bankAccount.accountName'))).toBeTruthy();
  // This line loads what is still missing, after which the contract appears.
  await press('tryAgainLine');
  expect(screen.getByText('C1001')).toBeTruthy();
  // Addresses of documents expire, so the app must request a new one.
  const contract = moneyOf(backend.world, shop().id).contracts.find(({type}) => type === 'gp-contract');
  // Changed after the page has loaded, so an address kept from then would differ from the one
  // expected below.
  Object.assign(contract ?? {}, {downloadPage: 'contract-of-the-evening'});
  await press('bankAccountInfo_contract');
  // Exactly one link was opened, and it ends with the new address.
  expect(opened).toEqual([expect.stringMatching(/of-the-evening$/)]);
});

/*
 * Tests the queued popups through the real store, with a test backend and with in-memory storage
 * and links. A test sets up the state, opens a popup by its name, presses buttons by their test
 * IDs, and then checks what is left: the open screens, the parameters of the front one, the popup
 * state, stored answers, opened links and tracked events. The store and the recording arrays are
 * shared by the whole file, so the tests rely on the reset before each one.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {RATE_APP_URL} from '@/base/constants/addresses';
import {navigate} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {CONFIG} from '@/config/builtInConfig';
import {eventConfig} from '@/config/state/config';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {opened} from '@/device/links/index.memory';
import {stored} from '@/device/storage/index.memory';
import {eventOrders} from '@/features/orders/order/state/orders';
import {actionsHome} from '@/home/operations/home';
import {dateLib} from '@/i18n/dates';
import {i18n} from '@/i18n/i18n';
import {Popup} from '@/navigation/popups/Popup';
import {eventNotification} from '@/shared/alerts/state/notification';
import {eventEPayment} from '@/shared/finance/state/ePayment';
import type {Business} from '@/store/business';
import {actionsInsightAlert} from '@/store/operations/insightAlert';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {actionsStorage} from '@/store/operations/storage';
import {eventInsightAlert} from '@/store/state/insightAlert';
import {eventPopup, type PopupName} from '@/store/state/popup';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, loadShopsAt, startOverAt} from '@/testing/session';
import {systemRoleList} from '../../../../backend/world/people';

const {dispatch, getState} = store;

/**
 * Keeps just the `ec` of each event, in the order of tracking, so a test can compare the whole
 * sequence.
 */
const tracked: string[] = [];
// The sink is added once and holds on to this one array. That is why the array is emptied between
// tests and not replaced.
addTrackingSink({customTrackEvent: ({ec}) => void tracked.push(ec)});

runBackend();
// The tests look for English texts. `void` keeps the callback from returning the string, as Jest
// expects a promise or nothing from a hook.
beforeAll(() => void (i18n.locale = 'en'));
// The storage is cleared before the session starts and its values are read again. Otherwise an
// answer saved by one test would keep a popup from showing in the next. The two arrays are emptied
// last, so that nothing recorded during the start counts.
beforeEach(async () => {
  stored.clear();
  await startOverAt(backend);
  await dispatch(actionsStorage.getStorageValues());
  dispatch(eventConfig.setConfig(CONFIG));
  tracked.length = 0;
  opened.length = 0;
});

/**
 * Screens that the popups lead to. Blank ones stand in for them, since the tests check which
 * screen opens and with which parameters, not what it shows.
 */
const routes = [
  'editBasic',
  'orderDetail',
  'orderHistory',
  'changePassword',
  'salesforceChat',
  'gpContractVersion',
  'holiday',
  'onboarding',
];

/** Draws the popups over the screens, as the app does. */
function renderPopups() {
  renderNavigation({homepage: blank, ...Object.fromEntries(routes.map(route => [route, blank]))});
  render(
    <Provider store={store}>
      <Popup />
    </Provider>,
  );
}

/**
 * `sign` is the test ID of a part of the popup. Waiting for it makes sure that the popup is drawn
 * before a test presses anything.
 */
async function open(name: PopupName, sign: string) {
  renderPopups();
  act(() => dispatch(actionsPopup.show(name)));
  await screen.findByTestId(sign);
}

/**
 * The async `act` lets promises started by the press settle before the next expectation runs.
 */
const press = (id: string) => act(async () => fireEvent.press(screen.getByTestId(id)));

// With one shop the history gets the ID of that shop, here 57. With two it gets -1 in place of a
// single ID.
it.each([
  [[57], 57],
  [[57, 58], -1],
])('shows how many orders of %j were cancelled, and opens them in the history', async (businessIds, businessId) => {
  renderPopups();
  act(() => void dispatch(eventPopup.tellCancelledOrders({count: 3, businessIds, since: 5})));
  // A later count doesn't change the popup.
  act(() => void dispatch(eventOrders.setCountAll({status: 'CANCELED', value: 0})));
  // Still 3, although the count in the order state has just been set to 0: the popup shows the
  // number it was told.
  await screen.findByText('There are 3 canceled orders');
  await press('cancelOrder_view');
  expect([openScreens(), frontParams()]).toEqual([
    expect.stringMatching(/orderHistory$/),
    expect.objectContaining({status: 'CANCELED', businessId, since: 5}),
  ]);
  // The popup must have closed itself as it opened the history.
  expect(getState().popup.list).toEqual([]);
});

it('opens the cancelled order itself for kitchen staff, who may not see the history', async () => {
  const cook = backend.world.namespaces[0]?.employees.find(({userId}) => userId === 103);
  // The role has to change before the shops are loaded below, so that the session starts with it.
  Object.assign(cook ?? {}, {roleId: systemRoleList.find(({name}) => name === 'Staff')?.id});
  await loadShopsAt(backend, 'cashier@example.com');
  renderPopups();
  act(() => {
    // The popup is told just a count, the shops and a time. The order to open, 8, is known from
    // this notification alone.
    dispatch(eventNotification.addCancelNotification({data: {restaurantId: 57, orderId: 8}}));
    dispatch(eventPopup.tellCancelledOrders({count: 1, businessIds: [57], since: 5}));
  });
  await screen.findByText('There are 1 canceled orders');
  await press('cancelOrder_view');
  expect(frontParams()).toEqual({orderId: 8, businessId: 57, showsCancelled: true});
});

describe('the reminder to change the password', () => {
  // Days left and days shown. Ten stay ten, while zero and three days overdue both show 1, so the
  // text doesn't fall below one day.
  it.each([
    [10, 10],
    [0, 1],
    [-3, 1],
  ])('with %s days left, asks for a change within %s days', async (ahead, days) => {
    // Counted from the current day, so the expected number holds whenever the test runs.
    const lastDay = dateLib().add(ahead, 'day').format('YYYY-MM-DD');
    dispatch(eventRemoteConfig.setRemoteConfig({changePasswordDate: lastDay}));
    await open('changePassword', 'changePasswordPopup_later');
    expect(screen.getByRole('heading').props.children).toBe(`Please change your password within ${days} days`);
  });

  it('closes when the chat with support opens', async () => {
    await open('changePassword', 'changePasswordPopup_later');
    await press('changePasswordPopup_support');
    expect([openScreens(), getState().popup.list]).toEqual([expect.stringMatching(/salesforceChat$/), []]);
  });

  it('gives support the first shop if none is managed, and still manages none', async () => {
    // Starts over with another account, one that has no managed shop after the login. The check
    // before the press confirms this.
    await startOverAt(backend, {email: 'chain@example.com'});
    await open('changePassword', 'changePasswordPopup_later');
    expect(getState().restaurant.value).toBeUndefined();
    await press('changePasswordPopup_support');
    // The chat gets shop 2001 as a parameter of the screen, without it becoming the managed shop
    // in the store.
    expect(frontParams()).toMatchObject({restaurant: {id: 2001}});
  });
});

it.each([true, false])(
  'the popup about a new contract has no close button if the contract is mandatory: %s',
  async isMandatory => {
    // `show_banner` is true in both runs, so the difference in the close button can come from
    // `force_show_banner` alone.
    dispatch(eventEPayment.setGPContractVersion({show_banner: true, force_show_banner: isMandatory}));
    await open('gpContractVersion', 'gpContractVersion_read');
    // `queryByTestId` returns null for a missing element where `getByTestId` would throw, so both
    // cases fit one expectation.
    expect(screen.queryByTestId('appModal_closeButton') === null).toBe(isMandatory);
    await press('gpContractVersion_read');
    expect(openScreens()).toMatch(/gpContractVersion$/);
  },
);

/** Changes the managed shop. */
function changeShop(business: Partial<Business>, information?: Partial<Business['businessInformation']>) {
  const shop = getState().restaurant.value;
  if (!shop) throw new Error('No shop');
  // Merged separately because a spread is shallow: passing a few fields must not drop the rest of
  // the shop's information. It goes last into the new shop, so it wins over a
  // `businessInformation` inside `business`.
  const businessInformation = {...shop.businessInformation, ...information};
  dispatch(eventRestaurant.setRestaurant({...shop, ...business, businessInformation}));
}

describe('the question about the holiday', () => {
  // The answer saved for shop 1001. It is undefined while none is saved, and `false` once the shop
  // must not be asked again.
  const getAnswer = () => getState().storage.holidayKey?.Rozovede2021?.[1001];

  // With the flag on, dates of -1 and a closing today both leave the answer unsaved, as neither
  // covers the holiday. A closing on 2022-04-12 does, so `false` is saved just as it is with the
  // flag off.
  it.each([
    {flag: '', date: -1, recorded: false},
    {flag: 'improve-holiday-popup', date: -1, recorded: undefined},
    {flag: 'improve-holiday-popup', date: Date.now(), recorded: undefined},
    {flag: 'improve-holiday-popup', date: dateLib('2022-04-12').valueOf(), recorded: false},
  ])(
    'the answer is only saved if the flag is off, or if the shop already closes on the holiday: $flag $date',
    async ({flag, date, recorded}) => {
      flagsOn.add(flag);
      changeShop({}, {temporaryCloseStartDate: date, temporaryCloseEndDate: date});
      await open('holidayPopup', 'holidayPopup_close');
      await press('holidayPopup_close');
      expect(openScreens()).toMatch(/holiday$/);
      // The popup is gone, and the others stay paused as long as the holiday page is in front.
      expect(getState().popup).toMatchObject({disable: true, list: []});
      expect(getAnswer()).toBe(recorded);
    },
  );

  it("doesn't come back for a shop that stays open", async () => {
    await open('holidayPopup', 'holidayPopup_open');
    await press('holidayPopup_open');
    // Comparing the whole list also shows that opening the popup tracks nothing by itself.
    expect([getAnswer(), getState().popup.list, tracked]).toEqual([false, [], ['openDuringHoliday']]);
  });

  it('closes when staff open another shop', async () => {
    await open('holidayPopup', 'holidayPopup_open');
    act(() => dispatch(actionsRestaurant.reset()));
    expect(getState().popup.list).toEqual([]);
  });
});

describe('the popup about the manager app of a point-of-sale system', () => {
  // The link expected from the address set below: the page name and then the public ID of the
  // managed shop, P1001.
  const menuPage = 'https://pos.example.com/open?appPageName=MenuPage&appKvPublicId=P1001';
  // Sets the address of the manager app first, because without one no link would open. The menu
  // page must be in front before the popup shows, since closing goes back just from that page.
  const openPopup = async (sign: string) => {
    const omxConfig = {...CONFIG.omxConfig, kelvraPosManagerUrl: 'https://pos.example.com/open'};
    dispatch(eventConfig.setConfig({...CONFIG, omxConfig}));
    renderPopups();
    await act(async () => navigate('manageMenu'));
    // This popup is kept in `popupFromAction` and not in the list, which is why the test checks
    // that field at the end.
    act(() => dispatch(actionsPopup.showPopupFromAction('manageMenuOnPosManagerModal')));
    await screen.findByTestId(sign);
  };

  // The first two rows cover the old design and the last two the new one. In both, launching opens
  // the link, and putting it off or closing opens none, but the menu page closes in all four.
  it.each([
    {flag: '', button: 'posManager_launch', left: [menuPage]},
    {flag: '', button: 'posManager_later', left: []},
    {flag: 'pos-manager-app-new-dialog', button: 'posManager_kelvra', left: [menuPage]},
    {flag: 'pos-manager-app-new-dialog', button: 'posManager_close', left: []},
  ])('also closes the menu page, by $button', async ({flag, button, left}) => {
    flagsOn.add(flag);
    await openPopup(button);
    await press(button);
    expect([openScreens(), opened]).toEqual([expect.stringMatching(/manageBranch$/), left]);
    expect(getState().popup.popupFromAction).toBeUndefined();
  });
});

it('the popup about a new version shows its number, and opens the app store', async () => {
  await open('newVersionUpdate', 'newVersionUpdate_update');
  // `getByText` throws if the text is missing, so the line is a check without an `expect`. The
  // dots are escaped to match real dots.
  screen.getByText(/Version 11\.20240826\.1/);
  await press('newVersionUpdate_update');
  expect([opened, getState().popup.list]).toEqual([[RATE_APP_URL], []]);
});

describe('the popup about orders without sauces', () => {
  // Not a mere question: if the popup is due, the dispatch puts it in the list.
  const isDue = () => {
    dispatch(actionsHome.showCondimentNotice());
    return getState().popup.list.includes('condimentBottomSheet');
  };

  it('shows only once', async () => {
    expect(isDue()).toBe(true);
    await open('condimentBottomSheet', 'condimentBottomSheet_confirmButton');
    await press('condimentBottomSheet_confirmButton');
    // `isDue` runs the check of the home again after the press, so the `false` shows that the
    // confirmation was remembered.
    expect([isDue(), tracked]).toEqual([false, ['mainMenu', 'condimentAgreeButton']]);
  });

  it("doesn't show for a shop without this choice", () => {
    // Spreads the present settings first, so that `condiment` is the one setting that changes.
    changeShop({businessSetting: {...getState().restaurant.value?.businessSetting, condiment: false}});
    expect(isDue()).toBe(false);
  });
});

describe('the popup about translated texts', () => {
  // Like its namesake above, this queues the popup if it is due.
  const isDue = () => {
    dispatch(actionsHome.showTranslationNotice());
    return getState().popup.list.includes('expatTranslationBottomsheet');
  };
  // Three stored values, in a fixed order that the table below relies on: menu tab, restaurant
  // info, setting tab.
  const dots = () => {
    const {expatTranslationMenuTab, expatTranslationRestaurantInfo, expatTranslationSettingTab} = getState().storage;
    return [expatTranslationMenuTab, expatTranslationRestaurantInfo, expatTranslationSettingTab];
  };

  // Going to the names clears the last two values, going to the menus clears the first, and
  // confirming leaves all three. The confirm button has the same test ID as the one in the popup
  // about sauces.
  it.each([
    ['expat_editNames', /editBasic$/, [true, false, false]],
    ['expat_editMenus', /manageMenu$/, [false, true, true]],
    ['condimentBottomSheet_confirmButton', /manageBranch$/, [true, true, true]],
  ])('shows only once, and its button %s opens %s', async (button, screens, left) => {
    expect(isDue()).toBe(true);
    await open('expatTranslationBottomsheet', 'expat_editNames');
    await press(button);
    // Array elements are evaluated from left to right, so the screens and the values are read
    // before `isDue` dispatches.
    expect([openScreens(), dots(), isDue()]).toEqual([expect.stringMatching(screens), left, false]);
  });

  it('is hidden while a new order waits', async () => {
    await open('expatTranslationBottomsheet', 'expat_editNames');
    // The order hides the popup without closing it: after the reset it appears again, though
    // nothing has opened it a second time.
    act(() => void dispatch(eventNotification.addLocalNotification({data: {restaurantId: 2001}})));
    expect(screen.queryByTestId('expat_editNames')).toBeNull();
    act(() => void dispatch(eventNotification.resetLocalNotification()));
    await screen.findByTestId('expat_editNames');
  });
});

test('the tutorial about the commission (GP) contract shows only once for each shop', async () => {
  await open('tutorialGp', 'tutorialGp_close');
  await press('tutorialGp_next');
  await press('tutorialGp_back');
  // One step forward and one back have returned to the start. The list is checked before each
  // press, so the tutorial must still be open after the third and close with the fourth.
  for (const next of Array(4).fill('tutorialGp_next')) {
    expect(getState().popup.list).toEqual(['tutorialGp']);
    await press(next);
  }
  // The answer is stored by shop ID, so `false` for 1001 says nothing about other shops.
  expect([getState().popup.list, getState().storage.popup_start_gp]).toEqual([[], {1001: false}]);
});

describe('advice of the platform', () => {
  // `survey` decides whether accepting leads to the question first. `as const` keeps `'LINK'` a
  // literal type, as a plain string would be too wide for the action type.
  const show = async (survey: boolean) => {
    const primaryAction = {label: 'Look', actionType: 'LINK', survey, url: 'https://tips.example'} as const;
    dispatch(eventInsightAlert.setInsightData({id: 'a', type: 'POPUP', title: 'Open longer', primaryAction}));
    await open('insightPopup', 'insightPopup_accept');
  };

  it('asks whether it was useful, and then opens its link', async () => {
    await show(true);
    await press('insightPopup_accept');
    // Accepting must not open the link yet, because the survey comes in between.
    expect(opened).toEqual([]);
    await press('insightSurvey_notUseful');
    expect([opened, getState().popup.list]).toEqual([['https://tips.example'], []]);
    // Both popups track their own name when they show and then the button pressed, so the order of
    // the four events proves the path through them.
    expect(tracked).toEqual(['insightPopup', 'insightPopupPrimaryButton', 'usefulPopup', 'usefulPopupNotUsefulButton']);
  });

  it('closes when the user leaves its screen', async () => {
    await show(false);
    // Resets the advice itself rather than closing the popup, which must then leave the list on
    // its own.
    act(() => dispatch(actionsInsightAlert.resetInsight()));
    expect(getState().popup.list).toEqual([]);
  });
});

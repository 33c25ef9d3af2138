/*
 * Checks the app's toasts from the outside: what staff see, which links open, which events are
 * tracked and what is stored. The tests mount ToastMessage with the app's own store, dispatch
 * events to set up state, show a toast through customToast and press its buttons. The store and
 * the two lists of links and events are shared, so they are reset before each test.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {settings} from '@/base/settings';
import {addTrackingSink} from '@/base/tracking';
import {opened} from '@/device/links/index.memory';
import {eventOrders} from '@/features/orders/order/state/orders';
import {t} from '@/i18n/i18n';
import {eventNavigationStore} from '@/navigation/state/navigationStore';
import {eventNotification} from '@/shared/alerts/state/notification';
import type {Business} from '@/store/business';
import {eventInsightAlert, type InsightAlert} from '@/store/state/insightAlert';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventRestaurantPhotoSuggestion} from '@/store/state/restaurantPhotoSuggestion';

import {type CustomToast, customToast} from '@/ui/customToast';
import {ToastMessage} from './ToastMessage';

/**
 * Holds one string per event: category, action and label joined by spaces, such as "topBanner
 * impress photoHint". The sink is added once, for all tests.
 */
const events: string[] = [];
addTrackingSink({customTrackEvent: ({ec, ea, el}) => events.push([ec, ea, el].join(' '))});

/**
 * With fixed metrics, SafeAreaProvider can render its children at once. Otherwise it waits for a
 * native measurement, which doesn't come in tests.
 */
const frame = {x: 0, y: 0, width: 390, height: 844};
const insets = {top: 47, left: 0, right: 0, bottom: 34};

const mount = () =>
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={{frame, insets}}>
        <ToastMessage />
      </SafeAreaProvider>
    </Provider>,
  );

const show = (toast: CustomToast) => act(() => customToast.show(toast));
/**
 * The renders that follow are applied before the next line looks at the screen. With void the
 * callback returns undefined, so act stays synchronous.
 */
const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
/**
 * The id is set twice because it is read in two places: withAnswer takes restaurant.value.id,
 * while other code takes businessInformation.id.
 */
const manage = (id: number) => dispatch(eventRestaurant.setRestaurant({id, businessInformation: {id}} as Business));

/**
 * Accepting this advice leads to the question first, since a LINK with survey set to true asks
 * before it opens. Tests override single fields by spreading it.
 */
const alert: InsightAlert = {
  id: 'photos',
  title: 'Add photos',
  type: 'TOP',
  primaryAction: {label: 'Add', actionType: 'LINK', survey: true, url: 'https://example.com/photos'},
  secondaryAction: {label: 'Later', actionType: 'REMIND_TOMORROW'},
  tracking: {name: 'photoHint'},
};

beforeEach(() => {
  store.dispatch({type: 'RESET'});
  store.dispatch(eventOrders.setCount({status: 'CREATED', value: 0}));
  // Both lists are emptied in place: the tracking sink keeps pushing into this same array, and the
  // imported one can't be reassigned.
  events.length = 0;
  opened.length = 0;
});

test('advice is hidden while a new order waits', () => {
  manage(7);
  mount();
  show({type: 'insightToast', position: 'bottom'});
  screen.getByTestId('insightToast');
  // The order belongs to shop 8 while shop 7 is managed, so advice gives way to orders of other
  // shops, too.
  dispatch(eventNotification.addLocalNotification({data: {restaurantId: 8}}));
  expect(screen.queryByTestId('insightToast')).toBeNull();
  dispatch(eventNotification.resetLocalNotification());
  screen.getByTestId('insightToast');
});

test('accepted advice asks whether it was useful, and then opens its link', async () => {
  manage(7);
  dispatch(eventInsightAlert.setInsightData(alert));
  mount();
  show({type: 'insightToast', position: 'top'});
  fireEvent.press(screen.getByText('Add'));
  expect(screen.queryByTestId('insightToast')).toBeNull();
  // acceptAdvice doesn't wait for the storage, so the answer may arrive after the toast has
  // changed. No link opens until the question is answered.
  await waitFor(() => expect(store.getState().storage.insightAlert).toEqual({'': {7: {accept: ['photos']}}}));
  expect(opened).toEqual([]);

  fireEvent.press(screen.getByText(t('insight.survey.secondaryButton')));
  expect(screen.queryByTestId('insightSurvey')).toBeNull();
  expect(opened).toEqual(['https://example.com/photos']);
  expect(events).toEqual([
    'topBanner impress photoHint',
    'topBannerPrimaryButton click photoHint',
    'usefulTopBanner impress photoHint',
    'usefulTopBannerNotUsefulButton click photoHint',
  ]);
});

// Without a survey, acceptAdvice hides the toast and calls openAdvicePage. DISMISS keeps the url
// of the shared advice, but openAdvicePage opens nothing for that action.
test.each([
  ['LINK', ['https://example.com/photos']],
  ['DISMISS', []],
] as const)("advice that is accepted by %s closes, if it doesn't ask whether it was useful", (actionType, links) => {
  manage(7);
  dispatch(
    eventInsightAlert.setInsightData({...alert, primaryAction: {...alert.primaryAction, actionType, survey: false}}),
  );
  mount();
  show({type: 'insightToast', position: 'top'});
  fireEvent.press(screen.getByText('Add'));
  expect([screen.queryByTestId('insightToast'), opened]).toEqual([null, links]);
});

test.each([
  ['REMIND_TOMORROW', 1],
  ['DISMISS', 0],
] as const)('advice that is postponed by %s is stored %i times', async (actionType, times) => {
  manage(7);
  dispatch(eventInsightAlert.setInsightData({...alert, secondaryAction: {label: 'Later', actionType}}));
  mount();
  show({type: 'insightToast', position: 'bottom'});
  fireEvent.press(screen.getByText('Later'));
  // postponeAdvice awaits the storage before it hides the toast, so once the toast is gone, the
  // time can be checked without another wait.
  await waitFor(() => expect(screen.queryByTestId('insightToast')).toBeNull());
  expect(store.getState().storage.insightAlert?.['']?.[7]?.later ?? []).toHaveLength(times);
});

test("the photo toast is visible without its animation, and can't be closed before the shop is known", () => {
  mount();
  dispatch(eventNavigationStore.setCurrentScreen('manageBranch'));
  dispatch(eventRestaurantPhotoSuggestion.setSuggestionToastVisible(true));
  show({type: 'restaurantLogoToast', position: 'bottom'});
  expect(screen.getByTestId('restaurantLogoToast')).toBeVisible();
  fireEvent.press(screen.getByTestId('loanToast_restaurantphoto_dismiss'));
  expect(events.at(-1)).toBe('toastLaterButton click photoImprove');
  expect(screen.getByTestId('restaurantLogoToast')).toBeVisible();

  manage(7);
  // The suggestion was for another shop.
  expect(screen.queryByTestId('restaurantLogoToast')).toBeNull();
  dispatch(eventRestaurantPhotoSuggestion.setSuggestionToastVisible(true));
  fireEvent.press(screen.getByTestId('loanToast_restaurantphoto_register'));
  expect(screen.queryByTestId('restaurantLogoToast')).toBeNull();
});

test('the toast about missing permissions retries, or is dismissed', () => {
  const retry = jest.fn();
  mount();
  show({type: 'permissionErrorToast', position: 'bottom', onPress: retry});
  fireEvent.press(screen.getByText(t('manageBranch.permissionError.tryAgain')));
  expect(retry).toHaveBeenCalledTimes(1);
  expect(screen.queryByTestId('permissionErrorToast')).toBeNull();

  show({type: 'permissionErrorToast', position: 'bottom'});
  fireEvent.press(screen.getByText(t('manageBranch.permissionError.continue')));
  expect(store.getState().namespace.permissionErrorUi.isErrorToastAcknowledged).toBe(true);
  expect(screen.queryByTestId('permissionErrorToast')).toBeNull();
});

test('end-to-end tests see no toast', () => {
  settings.testing = 'true';
  mount();
  show({type: 'permissionErrorToast', position: 'bottom'});
  // Changed before the check, because a failing expect throws and would leave the setting on for
  // the code that runs next.
  settings.testing = '';
  expect(screen.queryByTestId('permissionErrorToast')).toBeNull();
});

import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';

import {settings} from '@/base/settings';
import {addTrackingSink} from '@/base/tracking';
import {opened} from '@/device/links/index.memory';
import {t} from '@/i18n/i18n';
import {eventNavigationStore} from '@/navigation/state/navigationStore';
import type {Business} from '@/store/business';
import {store} from '@/store/setup';
import {eventInsightAlert, type InsightAlert} from '@/store/state/insightAlert';
import {eventRestaurant} from '@/store/state/restaurant';
import {eventRestaurantPhotoSuggestion} from '@/store/state/restaurantPhotoSuggestion';

import {type CustomToast, customToast} from '@/ui/customToast';
import {ToastMessage} from './ToastMessage';

const events: string[] = [];
addTrackingSink({customTrackEvent: ({ec, ea, el}) => events.push([ec, ea, el].join(' '))});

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
const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
const manage = (id: number) => dispatch(eventRestaurant.setRestaurant({id, businessInformation: {id}} as Business));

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
  events.length = 0;
  opened.length = 0;
});

test.each([
  ['top', 'manageBranch', {top: 16}],
  ['bottom', 'manageBranch', {bottom: 40 + 34 + 16}],
  ['bottom', 'editMenu', {bottom: 0}],
] as const)('a toast at the %s of %s keeps clear of what is there', (position, route, place) => {
  manage(7);
  dispatch(eventNavigationStore.setCurrentScreen(route));
  mount();
  show({type: 'insightToast', position});
  expect(StyleSheet.flatten(screen.getByTestId('insightToast').props.style)).toMatchObject(place);
});

test('an accepted hint asks whether it was useful, and then leads where it wanted to', async () => {
  manage(7);
  dispatch(eventInsightAlert.setInsightData(alert));
  mount();
  show({type: 'insightToast', position: 'top'});
  fireEvent.press(screen.getByText('Add'));
  expect(screen.queryByTestId('insightToast')).toBeNull();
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

test.each([
  ['LINK', ['https://example.com/photos']],
  ['DISMISS', []],
] as const)('a hint that is accepted by %s without a question is gone', (actionType, links) => {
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
] as const)('a hint put off by %s is remembered %i times', async (actionType, times) => {
  manage(7);
  dispatch(eventInsightAlert.setInsightData({...alert, secondaryAction: {label: 'Later', actionType}}));
  mount();
  show({type: 'insightToast', position: 'bottom'});
  fireEvent.press(screen.getByText('Later'));
  await waitFor(() => expect(screen.queryByTestId('insightToast')).toBeNull());
  expect(store.getState().storage.insightAlert?.['']?.[7]?.later ?? []).toHaveLength(times);
});

test('the photo toast can be seen without its fade, and stays as long as no business is known', () => {
  mount();
  dispatch(eventRestaurantPhotoSuggestion.setSuggestionToastVisible(true));
  show({type: 'restaurantLogoToast', position: 'bottom'});
  expect(screen.getByTestId('restaurantLogoToast')).toBeVisible();
  fireEvent.press(screen.getByTestId('loanToast_restaurantphoto_dismiss'));
  expect(events.at(-1)).toBe('toastLaterButton click photoImprove');
  expect(screen.getByTestId('restaurantLogoToast')).toBeVisible();

  manage(7);
  // The suggestion for one shop isn't that for another.
  expect(screen.queryByTestId('restaurantLogoToast')).toBeNull();
  dispatch(eventRestaurantPhotoSuggestion.setSuggestionToastVisible(true));
  fireEvent.press(screen.getByTestId('loanToast_restaurantphoto_register'));
  expect(screen.queryByTestId('restaurantLogoToast')).toBeNull();
});

test('the permission toast loads again, or is acknowledged', () => {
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
  settings.testing = '';
  expect(screen.queryByTestId('permissionErrorToast')).toBeNull();
});

/*
 * Runs the real screen, store and navigation against a simulated backend, and replaces only the
 * crop editor. Each test starts from a new session with the suggestions loaded and the screen
 * open. The tests then press buttons and check four things: the open screens, the store, the
 * tracked events and the backend's data.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {PickerClosed} from '@/device/photos/types';
import {i18n, t} from '@/i18n/i18n';
import {actionsRestaurantPhotoSuggestion} from '@/store/operations/restaurantPhotoSuggestion';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {cropImage} from '@/ui/photos/pickPhoto';
import RestaurantPhotoSuggestion from './RestaurantPhotoSuggestion';

// The editor can't run here. Each test step sets the next result of `cropImage` itself.
jest.mock('@/ui/photos/pickPhoto', () => ({cropImage: jest.fn()}));

const {dispatch, getState} = store;
const events: object[] = [];
// Keeps the event's name and its extra data, flattened into one object, and drops the other
// fields.
addTrackingSink({customTrackEvent: ({ec, c}) => events.push({ec, ...c})});

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
// The order matters: the suggestions are loaded for the session just started, and before the
// screen opens, so it needn't wait for them. Opening the screen tracks an impression, so `events`
// is emptied last.
beforeEach(async () => {
  await startOverAt(backend, {email: 'owner@example.com'});
  await dispatch(actionsRestaurantPhotoSuggestion.getSuggestion(1001));
  await renderNavigation({home: blank, restaurantPhotoSuggestion: RestaurantPhotoSuggestion, restaurantPhoto: blank});
  await act(async () => navigate('restaurantPhotoSuggestion'));
  events.length = 0;
});

const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
/**
 * Reads the backend's data, not the store, to prove that the photo has really been saved there.
 */
const storePhoto = () => backend.world.businesses.find(({id}) => id === 1001)?.squarePhoto.id;
const isHandled = () => getState().storage.photoSuggestionDismissCount[1001] === -1;

// Photo 1001-2 must not be square, or `cropImage` would not be called and the failures below would
// never occur.
it("saves the chosen photo, and lets the user crop it if it isn't square", async () => {
  const before = storePhoto();
  await press('photoSuggestion_1001-2');
  for (const [failure, says] of [
    [new PickerClosed(), undefined],
    [new TypeError('Failed to fetch'), t('error.error')],
  ] as const) {
    jest.mocked(cropImage).mockRejectedValueOnce(failure);
    await press('photoSuggestion_use');
    // Buttons ignore a second press that comes too soon.
    await act(() => settled(backend, 60));
    // After either failure the user is still on the page, nothing is tracked, and the suggestion
    // isn't marked as handled, so they can try again. Only the real error shows an alert; closing
    // the editor is the user's own choice.
    expect([openScreens(), isHandled(), events]).toEqual(['main home restaurantPhotoSuggestion', false, []]);
    expect(getState().customAlert.title).toBe(says);
  }

  const path = 'data:image/jpeg;base64,/9j/4AAQ';
  jest.mocked(cropImage).mockResolvedValueOnce({path, width: 363, height: 364, size: 1, mime: 'image/jpeg'});
  await press('photoSuggestion_use');
  // The photo page opens before the upload has ended, so the saved photo has to be waited for
  // separately.
  await waitFor(() => expect(openScreens()).toBe('main home restaurantPhoto'));
  expect(isHandled()).toBe(true);
  expect(events).toEqual([{ec: 'chooseThisPhotoButton', photoId: path}]);
  await waitFor(() => expect(storePhoto()).not.toBe(before));
  // Lets the saving finish, so that it doesn't run on into the next test.
  await waitFor(() => expect(getState().ui.restaurantPhoto.isFetching).toBe(false));
});

it('asks for the reason if the user wants none of the photos', async () => {
  await press('photoSuggestion_ignore');
  // Already handled once the survey opens, before there is an answer.
  expect(isHandled()).toBe(true);
  const isReady = () => !screen.getByTestId('photoSurvey_send').props.accessibilityState?.disabled;
  expect(isReady()).toBe(false);
  // "Other" alone isn't enough to send; it needs the text typed below.
  await press('photoSurvey_answerSeven');
  expect(isReady()).toBe(false);
  fireEvent.changeText(screen.getByTestId('photoSurvey_reason'), 'Too dark');
  expect(isReady()).toBe(true);
  await press('photoSurvey_answerSeven');
  await press('photoSurvey_answerFour');

  // Closes and reopens the survey without ticking anything again: the event below proves that the
  // answers were kept. The typed text is in it too, although "other" was unticked.
  await press('photoSurvey_close');
  await press('photoSuggestion_ignore');
  await press('photoSurvey_send');
  expect(events.at(-1)).toEqual({
    ec: 'sendButton',
    selectedSurvey: ['Photos don’t have a logo'],
    otherSurvey: 'Too dark',
  });
  expect(openScreens()).toBe('main home restaurantPhoto');
});

/*
 * Tests the popup queue and the custom alert through the app's store, with in-memory modules for
 * the app state and the phone's alerts. The tests share this one store, so they rely on the reset
 * before each of them.
 */
import {store} from '@/app/store';
import {settings} from '@/base/settings';
import {moveTo} from '@/device/appState/index.memory';
import {shownAlerts} from '@/device/systemAlert/index.memory';
import {i18n} from '@/i18n/i18n';
import {actionsAlert} from './alert';
import {actionsPopup} from './popup';

const {dispatch, getState} = store;

beforeEach(() => {
  dispatch({type: 'RESET'});
  shownAlerts.length = 0;
  i18n.locale = 'en';
});
afterEach(() => {
  // Runs even if a test fails halfway, so that the end-to-end setting doesn't leak into the next
  // test.
  settings.testing = '';
});

test('A popup is only queued once, but can be queued again after it was closed', () => {
  dispatch(actionsPopup.show('holidayPopup'));
  dispatch(actionsPopup.show('tutorialGp'));
  dispatch(actionsPopup.show('holidayPopup'));
  expect(getState().popup.list).toEqual(['holidayPopup', 'tutorialGp']);
  dispatch(actionsPopup.close());
  // The queue holds only `tutorialGp` now, so the name goes to the end, not back to its former
  // first place.
  dispatch(actionsPopup.show('holidayPopup'));
  expect(getState().popup.list).toEqual(['tutorialGp', 'holidayPopup']);
});

test('An alert has default values for all but its title', () => {
  dispatch(actionsAlert.setCustomAlert('Saved'));
  expect(getState().customAlert).toEqual({
    title: 'Saved',
    message: '',
    buttons: [{text: 'OK'}],
    footerUrl: {textUrl: null, url: null},
    textAlign: {titleAlign: 'center', messageAlign: 'center'},
    showCloseIcon: false,
  });
  dispatch(actionsAlert.resetCustomAlert());
  expect(getState().customAlert).toEqual({});
});

test('While a popup is queued, an alert appears as the alert of the phone, except in end-to-end tests', () => {
  // The two texts reveal where the alert went: the phone's alert gets `plain`, the one in the
  // store gets `rich`.
  const alert = () => actionsAlert.setCustomAlert('Title', 'plain', undefined, {altMessage: 'rich'});
  dispatch(actionsPopup.show('announcement'));
  dispatch(alert());
  expect(shownAlerts).toMatchObject([{title: 'Title', message: 'plain', buttons: [{text: 'OK'}]}]);
  expect(getState().customAlert).toEqual({});

  // An alert from the background has to be on screen when staff open the app.
  moveTo('background');
  dispatch(alert());
  moveTo('active');
  expect(getState().customAlert).toMatchObject({message: 'rich'});
  dispatch(actionsAlert.resetCustomAlert());

  settings.testing = 'true';
  dispatch(alert());
  expect(getState().customAlert).toMatchObject({message: 'rich'});
  // Still the one alert from the first dispatch: the other two went to the store.
  expect(shownAlerts).toHaveLength(1);
});

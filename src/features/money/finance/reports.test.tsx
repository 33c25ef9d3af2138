/*
 * Runs the report screens against a simulated backend, from the tap on an offer to the state after
 * the user returns to the app. Tests change the backend's user record directly to play what
 * happens outside the app, such as verifying an address, and then let the screens find out by
 * their own requests. Each test starts with `open`, which resets the session and shows one screen.
 * After each step that causes requests, the test must settle before it checks the result.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {moveTo} from '@/device/appState/index.memory';
import {i18n} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import ReportEmail from './screens/ReportEmail/ReportEmail';
import SaleReport from './screens/SaleReport/SaleReport';
import SelectReportType from './screens/SelectReportType/SelectReportType';

const {getState} = store;

runBackend();
// The tests find some elements by their English text, such as 'Try Again'. `void` keeps the hook
// from returning the assigned string.
beforeAll(() => void (i18n.locale = 'en'));

const settle = () => act(() => settled(backend, 60));
/**
 * Without this option, queries may pass over elements that are hidden from accessibility, such as
 * those behind a sheet.
 */
const hidden = {includeHiddenElements: true};
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID, hidden));
  await settle();
};
const isOnScreen = (testID: string) => screen.queryByTestId(testID, hidden) !== null;
/**
 * Returns the backend's own record, so assigning to it changes what the next request of the app
 * brings.
 */
const manager = () => {
  const user = backend.world.users.find(({email}) => email === 'manager@example.com');
  if (!user) throw new Error('No manager');
  return user;
};
/**
 * Goes through the background first, as when the user reads the mail in another app, so that the
 * screens' foreground checks run.
 */
const returnToApp = async () => {
  act(() => {
    moveTo('background');
    moveTo('active');
  });
  await settle();
};

/**
 * The blank homepage lies below the opened screen, so that `goBack` has somewhere to go.
 */
async function open(route: 'saleReport' | 'reportEmail' | 'selectReportType') {
  await startOverAt(backend, {situation: 'money-matters', email: 'manager@example.com'});
  renderNavigation({
    homepage: blank,
    saleReport: SaleReport,
    reportEmail: ReportEmail,
    selectReportType: SelectReportType,
  });
  await act(async () => navigate(route));
  await settle();
}

it('once the email is verified, the offer shows again, and then not until the next day', async () => {
  await open('saleReport');
  await press('reportRegister_email');
  // The first attempt fails, so the sheet must stay at the request to verify. The second press
  // shows that the user can try again.
  backend.fail({operation: 'userChangeEmail', message: '500 Busy'});
  await press('verifyEmail_next');
  expect(isOnScreen('emailSent_inbox')).toBe(false);
  await press('verifyEmail_next');
  expect(manager().mailedLink).toEqual({email: 'manager@example.com'});
  await press('emailSent_inbox');

  // The user follows the link outside the app: only the backend knows of it until the app returns
  // and asks.
  manager().emailVerifiedTime = Date.now();
  await returnToApp();
  expect([isOnScreen('emailSent_inbox'), isOnScreen('reportRegister_email')]).toEqual([false, true]);
  expect(getState().verifyEmail.registerReport.inProgress).toBe(false);
  await press('reportRegister_close');

  // Leaving and opening the page again repeats the check whether the offer is due. The date stored
  // on closing now prevents it.
  await act(async () => goBack());
  await act(async () => navigate('saleReport'));
  await settle();
  expect(isOnScreen('reportRegister_email')).toBe(false);
});

it('the offer is hidden while another screen is in front', async () => {
  await open('saleReport');
  expect(isOnScreen('reportRegister_email')).toBe(true);
  await act(async () => navigate('selectReportType'));
  // `isOnScreen` counts hidden elements too, so the offer must be gone, not just covered by the
  // new screen.
  expect(isOnScreen('reportRegister_email')).toBe(false);
});

it("a mail that fails isn't shown as sent, and the switches for reports need a verified email", async () => {
  await open('reportEmail');
  expect(screen.queryAllByRole('switch')).toHaveLength(0);
  await press('reportEmail_email');
  backend.fail({operation: 'userChangeEmail', message: '500 Busy'});
  await press('verifyEmail_next');
  expect([isOnScreen('emailSent_inbox'), isOnScreen('verifyEmail_next')]).toEqual([false, true]);
  await press('verifyEmail_next');

  // The mailbox wasn't opened from the sheet here. Sending the mail is enough for this screen to
  // check on return.
  manager().emailVerifiedTime = Date.now();
  await returnToApp();
  expect(isOnScreen('emailSent_inbox')).toBe(false);
  fireEvent(screen.getByLabelText('Get weekly reports via email'), 'valueChange', true);
  await settle();
  expect(manager().subscribeWeeklyReport).toBe(true);
});

it('the switches show the changes of another device', async () => {
  await open('selectReportType');
  // The change bypasses the app's store, so the switch can only be on if the page requests the
  // settings as it opens.
  Object.assign(manager(), {emailVerifiedTime: Date.now(), subscribeWeeklyReport: true});
  await act(async () => navigate('reportEmail'));
  await settle();
  expect(screen.getByLabelText('Get weekly reports via email', hidden).props.value).toBe(true);
});

it('if the messenger connection fails to load, the report still offers it, and the settings can retry', async () => {
  await open('selectReportType');
  // The fault outlasts the requests of both screens, until `endFault` ends it just before the
  // retry.
  const endFault = backend.fail({operation: 'getUserConnection', message: '500 Busy', times: 99});
  await act(async () => navigate('saleReport'));
  await settle();
  expect(isOnScreen('reportRegister_chat')).toBe(true);
  await act(async () => navigate('reportEmail'));
  await settle();
  expect(isOnScreen('reportEmail_chat')).toBe(false);
  endFault();
  fireEvent.press(screen.getByText('Try Again'));
  await settle();
  expect(isOnScreen('reportEmail_chat')).toBe(true);
});

it('without a point-of-sale system, only the report of the platform can be chosen', async () => {
  await open('selectReportType');
  expect(isOnScreen('selectReportType_pos')).toBe(false);
  await press('selectReportType_omx');
  expect(openScreens()).toContain('saleReport');
  expect(frontParams()).toEqual({url: getState().config.value?.omxConfig.omxSaleReportUrl});
});

/*
 * Tests the loan banner through the real store: each test dispatches an offer and consents,
 * renders the banner in a small navigation tree, and checks the text, the open screens and the
 * tracked events. The events go to a sink that writes them as lines of text into one shared array.
 * Both the store and that array are emptied before each test, so the order of the tests doesn't
 * matter.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {addTrackingSink} from '@/base/tracking';
import {i18n} from '@/i18n/i18n';
import {eventLoanBorrowerCandidate} from '@/shared/lending/state/coLending';
import {eventPdpa} from '@/store/state/pdpa';
import {eventRestaurant} from '@/store/state/restaurant';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import type {LoanCandidate} from '../bannerState';
import {consentKeys} from '../consentKeys';
import {BannerColendingOnboarding} from './BannerColendingOnboarding';

const {dispatch} = store;
const tracked: string[] = [];
// Joins the parts of an event with spaces and drops the empty ones. A click without a value
// becomes three words, an impression with an amount ends in "12950".
addTrackingSink({
  customTrackEvent: ({ec, ea, el, ev}) => void tracked.push([ec, ea, el, ev].filter(Boolean).join(' ')),
});

beforeAll(() => void (i18n.locale = 'en'));
// Empties the array in place, since the sink holds on to this same array.
beforeEach(() => {
  dispatch({type: 'RESET'});
  tracked.length = 0;
});

/**
 * The amount has a fraction on purpose: the title has to show 12,950, so the amount is cut and not
 * rounded to 12,951.
 */
const setOffer = (status: LoanCandidate['status'], partnerType: LoanCandidate['partnerType'] = 'CORVI_BK') =>
  dispatch(
    eventLoanBorrowerCandidate.setLoanBorrowerCandidateV2({
      loanBorrowerCandidates: [{id: '1', latestActionCode: 'CREATE', status, partnerType, offerAmount: 12_950.8}],
    }),
  );
const acceptConsents = (...keys: string[]) =>
  dispatch(eventPdpa.setPdpaStatus(keys.map((key, id) => ({id, key, accepted: true}))));
const openBanner = (type?: 'secondary') =>
  renderNavigation({
    home: () => <BannerColendingOnboarding loanValue="12950" type={type} />,
    colendingDescription: blank,
  });

const {dataSharingKey, personalConsentKey} = consentKeys;

// Without consent to data sharing, the state is NEW, and the personal consent decides whether the
// title names the amount. With data sharing accepted, the same offer is in WAIT_FOR_PROCESS, which
// has its own title and tracker.
test.each([
  {keys: [], title: /^Apply for loan\. Check/, clicks: 'colendingOnboarding click applyColendingPopup'},
  {keys: [personalConsentKey], title: /up to ฿12,950\*$/, clicks: 'colendingOnboarding click applyColendingPopup'},
  {keys: [dataSharingKey], title: /^Transferring/, clicks: 'colendingOnboardingClick click waitingDataSharingPopup'},
])(
  "with the consents $keys the banner shows $title and opens the loan's description",
  async ({keys, title, clicks}) => {
    setOffer('NEW');
    acceptConsents(...keys);
    openBanner();
    expect(screen.getByTestId('loan_normal_banner_title')).toHaveTextContent(title);
    fireEvent.press(screen.getByTestId('loan_normal_banner'));
    // Takes the last event, because showing the banner has already tracked an impression.
    expect([tracked.at(-1), openScreens()]).toEqual([clicks, 'main home colendingDescription']);
  },
);

test('the banner is small if another notice is more urgent', () => {
  setOffer('NEW');
  dispatch(
    eventRestaurant.setRestaurant({
      businessSetting: {governmentCampaignSettings: {isSignupBannerEnabled: true}},
    } as never),
  );
  openBanner();
  expect(screen.queryByTestId('loan_normal_banner')).toBeNull();
  expect(screen.getByTestId('loan_small_banner')).toHaveTextContent(/^Apply for loan/);
});

// The offer starts as NEW without consent, so nothing shows or is tracked. The consent then leads
// to WAIT_FOR_PROCESS, and the new status to PROCESSED, with one impression each.
test("inside the loan's description, the banner shows an open application, and tracks each status once", () => {
  setOffer('NEW');
  openBanner('secondary');
  expect(screen.queryByTestId('loan_secondary_banner')).toBeNull();
  act(() => void acceptConsents(dataSharingKey));
  act(() => void setOffer('CANDIDATE_PROCESSED'));
  expect(screen.getByTestId('loan_secondary_banner')).toHaveTextContent(/Tap apply to start the loan application$/);
  expect(tracked).toEqual([
    'colendingOnboarding impress waitingDataSharingPopup 12950',
    'colendingOnboarding impress readyToApplyPopup 12950',
  ]);
});

test("an offer of the platform's own lender shows no banner", () => {
  setOffer('NEW', 'QT');
  openBanner();
  expect([tracked, screen.queryByTestId('loan_normal_banner')]).toEqual([[], null]);
});

/*
 * Tests the registration part of a campaign's page on two levels. A table checks
 * getRegisterSection on its own, which decides on the buttons. The other tests render
 * CampaignRegister among real navigation and a simulated backend: `open` prepares the data and
 * shows the page, `press` presses a button and waits for the requests, and the checks read the
 * backend's registrations, the store and the open screens. In the situation used, shop 1001 can
 * join campaign 901 and already takes part in 902.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {t} from '@/i18n/i18n';
import {actionsErrorPopup} from '@/services/api/operations/errorPopup';
import type {ParentCampaignFragment} from '@/services/graphql/types.generated';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {loadShopsAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {register, registrationsOf} from '../../../../backend/world/campaigns';

import {CampaignStatus} from '../campaignStatus';
import {eventCampaign} from '../state/campaign';
import CampaignRegister, {CampaignDetailSource} from './CampaignRegister';
import {getRegisterSection, type RegisterSectionMode} from './registerSection';

const {dispatch, getState} = store;

/**
 * In seconds, not milliseconds, like the end time that isRegisterTimeLeft compares. It is set once
 * when the tests load, so the table has a minute to run.
 */
const soon = Date.now() / 1000 + 60;
const over = Date.now() / 1000 - 1;
const toAccept = {id: 1, shouldShow: true};
const accepted = {id: 1, shouldShow: false};
const {Active, Disabled, Upcoming} = CampaignStatus;

/**
 * Derived from the function, so the rows follow its parameter without a second definition.
 */
type RegistrationState = Parameters<typeof getRegisterSection>[0];

// Each row has the title, what differs from the usual state, the expected mode, whether the shop
// can register, and whether there is a report.
it.each<[string, Partial<RegistrationState>, RegisterSectionMode, boolean, boolean]>([
  ['a campaign that it can join', {isOffered: true}, 'all', true, false],
  [
    'a running campaign with new terms',
    {isOffered: true, isPendingTerms: true, relation: Active},
    'acceptTermsOnly',
    true,
    true,
  ],
  ['a running campaign', {isOffered: true, relation: Active}, 'all', false, true],
  ['an upcoming campaign', {isOffered: true, relation: Upcoming}, 'all', false, false],
  ['a campaign that it has left', {isOffered: true, relation: Disabled, terms: toAccept}, 'all', true, true],
  [
    'a campaign that it has left, with accepted terms',
    {isOffered: true, relation: Disabled, terms: accepted},
    'registerOnly',
    true,
    true,
  ],
  [
    'a campaign that it has left, after the registration has ended',
    {isOffered: true, relation: Disabled, regisEndTime: over},
    'all',
    false,
    true,
  ],
  ['a joined campaign that is not offered to it', {isOffered: false, isRegistered: true}, 'all', false, true],
  ['a campaign that is not offered to it', {isOffered: false}, 'all', false, false],
])('offers a shop the right buttons for %s', (_, state, mode, canRegister, hasReport) => {
  // A relation implies a registration: a row with `relation: Active` gets `isRegistered: true`,
  // and a row without a relation gets false unless it sets the value itself.
  const usual = {isOffered: false, isRegistered: 'relation' in state, isPendingTerms: false, regisEndTime: soon};
  expect(getRegisterSection({...usual, ...state})).toMatchObject({mode, canRegister, hasReport});
});

runBackend();

/**
 * The wait runs inside `act`, so that the updates from late answers are rendered before the next
 * check.
 */
const settle = () => act(() => settled(backend, 60));
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  await settle();
};
/**
 * Registrations that the shop has left stay in the backend's data, so they have to be filtered out
 * before counting.
 */
const activeRegistrations = () => registrationsOf(backend.world, 1001).filter(({hasLeft}) => !hasLeft);
/**
 * Cuts off the screens that are there from the start. If nothing was opened, the trailing space is
 * missing and the text stays whole: 'main announcementDetail'.
 */
const openedScreens = () => openScreens().replace('main announcementDetail ', '');

/**
 * `arrange` has to run after the reset, which would undo it, and before the shops load, so that
 * its failures and changes apply from the first request.
 */
async function open(campaignId: string, arrange = () => {}) {
  backend.reset('money-matters');
  arrange();
  await loadShopsAt(backend);
  dispatch(eventRemoteConfig.setRemoteConfig({pendingCampaignsToastEnabled: 'true'}));
  const Detail = () => (
    <CampaignRegister announcementId="301" campaignId={campaignId} source={CampaignDetailSource.AnnouncementDetail} />
  );
  // The target screens are blank, since only their names and parameters are checked.
  renderNavigation({announcementDetail: Detail, campaignRegisterResult: blank, omxWebview: blank});
  await settle();
}

it('registers the shop once, after it has accepted the terms, even if these load late', async () => {
  // Used twice: before opening, to fail the load of the terms on the page, and before the button,
  // to fail the load that the press starts.
  const refuseTerms = () => backend.fail({operation: 'getUserConsents', status: 500});
  await open('901', refuseTerms);
  await press('termsCheckbox');
  refuseTerms();
  await press('registerButton');
  expect(getState().toast.text).toBe(t('manageBranch.errorState.cannotGetData'));
  // Now the terms load, but accepting them fails. The count stays at 1, the shop's earlier
  // registration, so no registration happens before the terms are accepted.
  backend.fail({operation: 'acceptCampaignTerms', message: '500 Busy'});
  await press('registerButton');
  expect(activeRegistrations()).toHaveLength(1);
  // Removes the error of the failed attempt, so that the check below covers the last one only.
  act(() => dispatch(actionsErrorPopup.resetApiError()));

  // Doesn't wait, so the second press comes while the first is still at work. Together they may
  // add only one registration: 1 + 1 = 2, not 3.
  fireEvent.press(screen.getByTestId('registerButton'));
  await press('registerButton');
  expect(activeRegistrations()).toHaveLength(2);
  expect(getState().errorPopup.apiError).toBeUndefined();
  expect(openedScreens()).toBe('campaignRegisterResult');
  const params = {source: 'announcementDetail', sourceId: '301', campaignId: '901', isRejoin: false};
  expect(frontParams()).toEqual(params);
  // The page now lies under the result screen, so hidden elements are included. Otherwise, the
  // check would pass even with the button still there.
  expect(screen.queryByTestId('registerButton', {includeHiddenElements: true})).toBeNull();
});

it('hides the button after the shop has registered on a web page', async () => {
  await open('901');
  expect(screen.getByTestId('registerButton')).toBeTruthy();
  // Leaving the page and coming back makes a new visit, at which useCampaignRegistration fetches
  // again.
  await act(async () => navigate('omxWebview', {url: 'https://campaign.example'}));
  // Changes the backend's data directly, so no mutation of the app can refresh the cached
  // registrations.
  register(backend.world, 1001, '901');
  await act(async () => goBack());
  await settle();
  expect(screen.queryByTestId('registerButton')).toBeNull();
});

it('offers a retry if the campaign fails to load, and registers the shop afterwards', async () => {
  await open('901', () => backend.fail({operation: 'parentCampaign', status: 500}));
  expect(screen.queryByTestId('registerButton')).toBeNull();
  // The terms and the button have to work after the retry without opening the page anew.
  await press('tryAgainLine');
  await press('termsCheckbox');
  await press('registerButton');
  expect(openedScreens()).toBe('campaignRegisterResult');
});

it('registers a shop again that had left, without terms that it has accepted before', async () => {
  await open('902', () => {
    // Turns the shop's registration into one that it has left, and marks the terms of 902, consent
    // 42, as accepted. That is the 'registerOnly' row of the table.
    for (const registration of activeRegistrations()) registration.hasLeft = true;
    backend.world.users[0]?.acceptedTerms.push(42);
  });
  expect(screen.queryByTestId('termsCheckbox')).toBeNull();
  await press('registerButton');
  // No active registration was left after the setup, so this one comes from the press.
  expect(activeRegistrations()).toHaveLength(1);
  expect(frontParams()).toMatchObject({campaignId: '902', isRejoin: true});
});

it('only accepts the terms if the shop takes part already', async () => {
  await open('902');
  // The server offers 902 only to shops outside it, so the offer is put into the store by hand.
  // The cast suffices because useIsEligibleCampaign compares just the id.
  act(() => void dispatch(eventCampaign.setParentCampaigns([{id: '902'} as ParentCampaignFragment])));
  await settle();
  await press('termsCheckbox');
  await press('registerButton');
  expect(backend.world.users[0]?.acceptedTerms).toContain(42);
  // No result page opens, since the press accepted terms and registered nothing.
  expect(openedScreens()).toBe('main announcementDetail');
});

/*
 * Runs the campaign thunks on the app's store against a simulated backend, and checks what ends up
 * in the campaign state. Each test starts over from the same situation: shop 1001 is invited to
 * campaign 901 and has new terms to accept for 902. The tests change the shop, a switch or the
 * backend's data first, then dispatch the thunks, since these read the shop and the switches when
 * they start.
 */
import {store} from '@/app/store';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {Business} from '@/store/business';
import {actionsStorage} from '@/store/operations/storage';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, startOverAt} from '@/testing/session';
import {customerOrders} from '../../../../backend/world/orders';

import {actionsCampaign} from './campaign';

const HOUR = 3_600_000;

const {dispatch, getState} = store;

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'money-matters'}));

const campaign = () => getState().campaign;
const ids = (list: {id: string}[]) => list.map(({id}) => id);

test('a shop that registers for a campaign gets its terms, and is no longer invited', async () => {
  // Without this switch, getPendingCampaigns returns before its request, and the second list would
  // not load.
  dispatch(eventRemoteConfig.setRemoteConfig({pendingCampaignsToastEnabled: 'true'}));
  const load = async () => {
    await dispatch(actionsCampaign.getParentCampaigns());
    await dispatch(actionsCampaign.getPendingCampaigns());
    return [ids(campaign().parentCampaigns), ids(campaign().pendingCampaigns)];
  };
  expect(await load()).toEqual([['901'], ['902']]);
  // This call bypasses the store, so only the next load shows its effect: 901 moves from the
  // invitations to the campaigns with open terms.
  await getGraphqlSdk().campaignRegister({in: {businessId: 1001, parentCampaignId: '901', userRegisteredBy: 101}});
  expect(await load()).toEqual([[], ['902', '901']]);
  // Consent 41 belongs to 901, so 902 keeps its open terms.
  await getGraphqlSdk().acceptCampaignTerms({userId: 101, consentId: 41});
  expect(await load()).toEqual([[], ['902']]);
});

test('new terms are not loaded while their notice is switched off', async () => {
  // Forgets the requests of the setup, so that the check sees only what the thunk sends.
  backend.requests.length = 0;
  await dispatch(actionsCampaign.getPendingCampaigns());
  expect(backend.requests).toEqual([]);
});

test('recommended campaigns load together with the experiment group of the shop', async () => {
  await dispatch(actionsCampaign.getRecommendedCampaigns());
  // Both values come from one answer, and the thunk stores neither if the group is missing.
  expect([ids(campaign().recommendedCampaigns), campaign().campaignGroup]).toEqual([['903'], 'TEST']);
  await dispatch(actionsCampaign.getHighlightedParentCampaign());
  expect(campaign().highlightedCampaign?.id).toBe('901');
});

describe('invitations to campaigns', () => {
  // Changes the shop in the store, where the thunks look it up, and not in the backend.
  // `businessInformation` is merged separately, because a plain spread would replace the whole
  // object and lose its other fields.
  const change = (business: Partial<Business>, information: Partial<Business['businessInformation']> = {}) => {
    const shop = getState().restaurant.value;
    if (!shop) throw new Error('No shop');
    const businessInformation = {...shop.businessInformation, ...information};
    dispatch(eventRestaurant.setRestaurant({...shop, ...business, businessInformation}));
  };

  // Title, change of the shop, whether it is invited, whether its campaigns are loaded.
  test.each<[string, () => void, boolean, boolean]>([
    ['a restaurant that pays fees is invited', () => {}, true, true],
    ['a mart is not invited, and its campaigns are not loaded', () => change({}, {uiMode: 'MART'}), false, false],
    [
      'a shop on trial is not invited, and its campaigns are not loaded',
      () => change({}, {grossProfitInformation: {enabled: true, mode: 'FAKE'}}),
      false,
      false,
    ],
    [
      'a strategic partner is not invited, but its campaigns are loaded',
      () => change({}, {tier: 'STRATEGIC_PARTNER'}),
      false,
      true,
    ],
    [
      'a shop without cash collection is not invited, but its campaigns are loaded',
      () => change({cashCollection: false}),
      false,
      true,
    ],
  ])('%s', async (_, arrange, isInvited, hasRelations) => {
    // Lets getMyApprovedCampaigns get past its variant check, so that the last column depends on
    // the shop alone.
    flagsOn.add('register-hidden-campaign-toast.enabled');
    arrange();
    await dispatch(actionsCampaign.getParentCampaigns());
    await dispatch(actionsCampaign.getMyApprovedCampaigns());
    expect(campaign().parentCampaigns.length > 0).toBe(isInvited);
    // `myCampaignsLoaded` tells a list that was never requested from one that came back empty.
    expect(campaign()).toMatchObject({
      myCampaignsLoaded: hasRelations,
      myCampaigns: hasRelations
        ? [{parentCampaignKey: 'campaign-friday', relationType: 'CAMPAIGN_BUSINESS_RELATION_TYPE_ACTIVE'}]
        : [],
    });
  });
});

test('getCampaignReportList only returns campaigns with sales in the period', async () => {
  customerOrders(backend.world, {businessId: 1001});
  const now = Date.now();
  const report = (from: number, to: number) => dispatch(actionsCampaign.getCampaignReportList(from, to));
  // The sales are made during the test, so a period that ended an hour ago has none, while the
  // hour before and after now includes them.
  expect(await report(now - 2 * HOUR, now - HOUR)).toEqual([]);
  expect(await report(now - HOUR, now + HOUR)).toEqual([{id: '902'}]);
  expect(campaign().campaignReportList).toEqual([{id: '902'}]);
});

test('markSeenPendingCampaigns hides the notices of the managed shop only', async () => {
  // Shop 2001 already has an entry. It must survive, since the thunk writes the whole map back.
  await dispatch(actionsStorage.set('seenPendingCampaigns', {2001: 5}));
  await dispatch(actionsCampaign.markSeenPendingCampaigns());
  expect(getState().storage.seenPendingCampaigns).toEqual({1001: expect.any(Number), 2001: 5});
});

/*
 * Checks the two campaign cards of the home, each rendered alone in place of the home. Both are
 * opened through `openHome`, which resets the session, the viewed campaigns and the list of
 * requests before rendering. The tests then press a card and compare the open screens, their
 * parameters and the store.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import type {ComponentType} from 'react';
import {store} from '@/app/store';
import {goBack} from '@/base/navigate';
import {actionsStorage} from '@/store/operations/storage';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import {CampaignBanner} from './CampaignBanner';
import {HighlightedEntryPoint} from './HighlightedEntryPoint';

runBackend();

/**
 * Looks at all requests since `backend.requests` was last emptied, so a test empties the list just
 * before the step it wants to observe.
 */
const hasAsked = (wanted: string) => backend.requests.some(({operation}) => operation === wanted);

async function openHome(card: ComponentType, situation?: string) {
  await startOverAt(backend, {situation});
  // The badge depends on this stored map, so each test starts with no campaign marked as viewed.
  await store.dispatch(actionsStorage.set('campaignBannerViewed', {}));
  backend.requests.length = 0;
  renderNavigation({manageBranch: card, omxCampaign: blank, omxPromotion: blank});
  await act(() => settled(backend, 50));
}

it('The highlighted campaign has the badge "New" until the user has opened it', async () => {
  await openHome(CampaignBanner, 'full-morning');
  const {highlightedCampaign: campaign} = store.getState().campaign;
  expect(screen.getByText('ใหม่!')).toBeTruthy();
  fireEvent.press(screen.getByTestId('campaign_entryPoint'));
  expect(frontParams()).toEqual({id: campaign?.id, source: 'campaignEntryPoint'});
  // Views are kept by campaign and then by shop, so one shop's visit doesn't mark the campaign for
  // another.
  await waitFor(() =>
    expect(store.getState().storage.campaignBannerViewed).toEqual({[campaign?.id ?? '']: {1001: true}}),
  );
  // Without this, the request from the first load would satisfy the check after going back.
  backend.requests.length = 0;
  await act(async () => goBack());
  expect(screen.queryByText('ใหม่!')).toBeNull();
  await waitFor(() => expect(hasAsked('getHighlightedParentCampaign')).toBe(true));
  // Lets the answer to that request arrive inside `act`, before the test ends.
  await act(() => settled(backend, 50));
});

it('Without a highlighted campaign, the card opens the promotions', async () => {
  await openHome(CampaignBanner);
  fireEvent.press(screen.getByTestId('campaign_entryPoint'));
  expect(openScreens()).toBe('main manageBranch omxPromotion');
});

it('The home loads recommended campaigns, and the card opens the list of campaigns', async () => {
  await openHome(HighlightedEntryPoint, 'full-morning');
  expect(store.getState().campaign.recommendedCampaigns).not.toHaveLength(0);
  fireEvent.press(screen.getByTestId('campaignIcon_entryPoint'));
  expect([openScreens(), frontParams()]).toEqual(['main manageBranch omxCampaign', undefined]);
});

/*
 * Renders the two banners in a test navigation against the test backend, and checks which pages
 * they open, which events they track and when they stay hidden. `openHome` puts the app into a
 * named situation and renders the banners as the page `manageBranch`. It empties the lists of
 * events and requests just before the render, so that the assertions see what the banners caused
 * and not what the setup did.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack} from '@/base/navigate';
import {addTrackingSink, type TrackingEvent} from '@/base/tracking';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import {DigitalWalletBanner} from './DigitalWalletBanner';
import {GovernmentCampaignBanner} from './GovernmentCampaignBanner';

runBackend();

/**
 * The sink is added once for the whole file and keeps pushing to this array, so a test empties it
 * in place instead of replacing it.
 */
const tracked: TrackingEvent[] = [];
addTrackingSink({customTrackEvent: event => tracked.push(event)});

const Banners = () => (
  <>
    <GovernmentCampaignBanner />
    <DigitalWalletBanner />
  </>
);

async function openHome(situation: string, flags: string[] = []) {
  await startOverAt(backend, {situation});
  store.dispatch(eventRemoteConfig.setRemoteConfig(backend.remoteConfig.all()));
  for (const flag of flags) flagsOn.add(flag);
  tracked.length = 0;
  // Without this, the check below that no wallet status was requested would also look at the
  // requests of the setup.
  backend.requests.length = 0;
  renderNavigation({manageBranch: Banners, governmentRegistration: blank, corvipayDigitalWallet: blank});
  await act(() => settled(backend, 50));
}

it('The banners open the digital wallet and the government campaign', async () => {
  await openHome('full-morning', ['digital-wallet-banner']);
  fireEvent.press(screen.getByTestId('digitalWalletBanner'));
  expect(openScreens()).toBe('main manageBranch corvipayDigitalWallet');
  expect(tracked.map(({ec, ea}) => `${ec} ${ea}`)).toEqual([
    'digitalWalletBanner impress',
    'digitalWalletBanner click',
  ]);
  expect(tracked[0]?.c).toMatchObject({bannerStatus: 'CORVI_PAY_PENDING', bannerShowLanguage: 'th'});
  await act(async () => goBack());
  fireEvent.press(screen.getByText(/รหัสร้าน/));
  expect(openScreens()).toBe('main manageBranch governmentRegistration');
  await act(() => settled(backend, 50));
});

it('The banners are hidden without their flag, the state of the wallet or an open campaign', async () => {
  await openHome('full-morning');
  expect(screen.queryByTestId('digitalWalletBanner')).toBeNull();
  // Without the flag, the banner doesn't even ask the server for the state of the wallet.
  expect(backend.requests.some(({operation}) => operation === 'getDigitalWalletStatus')).toBe(false);
  // The flag is on this time, so what hides the banner is the situation itself.
  await openHome('quiet-morning', ['digital-wallet-banner']);
  expect(screen.queryByTestId('digitalWalletBanner')).toBeNull();
  expect(screen.queryByText(/รหัสร้าน/)).toBeNull();
  expect(tracked).toEqual([]);
});

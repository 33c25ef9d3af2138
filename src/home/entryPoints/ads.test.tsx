/*
 * Takes the advertisement card from values in the test backend to the web page it opens, for three
 * combinations of credit and ads state. Each case writes its values into the backend's world,
 * loads the config and the credit into the store, and renders the card. The test never loads the
 * state of the ads itself, so that has to come from the rendered card.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {addTrackingSink, type TrackingEvent} from '@/base/tracking';
import {actionsConfig} from '@/config/operations/config';
import {actionsAdsCredit} from '@/shared/finance/operations/adsCredit';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {moneyOf} from '../../../backend/world/money';
import {AdsIconBanner} from './AdsIconBanner';

runBackend();

const tracked: TrackingEvent[] = [];
addTrackingSink({customTrackEvent: event => tracked.push(event)});

it.each([
  [500, 'ACTIVE', 'เครดิต ฿500', 'AD_CREDIT', 'free-credit-noti'],
  [0, 'BUDGET_USED_UP', '• งบหมด', 'BUDGET_USED_UP', 'organic'],
  [0, 'NEVER_ACTIVE', '', 'NEVER_ACTIVE', 'organic'],
])(
  'With a credit of ฿%d and ads in the state %s, the badge shows "%s"',
  async (adCredit, adStatus, text, label, campaign) => {
    await startOverAt(backend, {situation: 'quiet-morning'});
    Object.assign(moneyOf(backend.world, 1001), {adCredit, adStatus});
    await store.dispatch(actionsConfig.getConfig());
    await store.dispatch(actionsAdsCredit.update());
    // The sink is added once for all cases, and the check of the events compares the whole list.
    // Events of earlier cases and of starting over must be gone before the card renders.
    tracked.length = 0;
    const {unmount} = renderNavigation({manageBranch: AdsIconBanner, omxWebview: blank});
    await act(() => settled(backend, 50));
    if (text) screen.getByText(text);
    fireEvent.press(screen.getByTestId('adsIcon_entryPoint'));

    const {url} = frontParams() as {url: string};
    expect(new URL(url).pathname).toMatch(/\/P1001$/);
    expect(new URL(url).searchParams.get('utm_campaign')).toBe(campaign);
    // Exactly one impression and then one click, both with the same badge name.
    expect(tracked.map(({ea, c}) => [ea, c])).toEqual(
      ['impress', 'click'].map(action => [action, {newDesign: true, badge: label}]),
    );
    unmount();
    expect(store.getState().adsStatus.value).toBeUndefined();
  },
);

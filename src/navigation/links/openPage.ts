import {execPromise} from '@/base/execPromise';
import {
  getCurrentRoute,
  getHomeScreenName,
  isRouteOpen,
  navigate,
  openLinkedRoute,
  openRoute,
  popToHome,
  runWithUnsavedCheck,
} from '@/base/navigate';
import {showFailure} from '@/base/showFailure';
import {isFeatureFlagEnabled} from '@/config/flags';
import {shouldShowSensitiveInfo} from '@/features/people/sign-in/sensitiveInfo';
import {askToLogout} from '@/shared/account/confirmLogout';
import {actionsMarketplace} from '@/shared/marketplace/operations/marketplace';
import {shouldShowDeliveryDisallowedDetail} from '@/shared/shop/deliveryDisallowed';
import {needsOpeningConfirmation} from '@/shared/shop/openingHours';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {shouldShowPDPAPopup} from '@/store/state/pdpa';

/** What is left of a request once its waits are over. */
export type Page = {name: string; params: object; isOwn: boolean; needsRestaurant: boolean};

async function isDeliveryDisallowed(): Promise<boolean> {
  if (!isFeatureFlagEnabled('dpq.omx-app.validate-delivery-disallowed-manualopen.allowed-version')) return false;
  const [isDisallowed] = await execPromise(shouldShowDeliveryDisallowedDetail());
  return isDisallowed === true;
}

function openDeliveryDisallowed() {
  if (getCurrentRoute() !== 'deliveryDisallowedDetail') navigate('deliveryDisallowedDetail');
}

/** Pages that can't be left without an answer, or that keep people out of their shop. They open only while they are due. */
const dueChecks: [screen: string, isDue: () => boolean | Promise<boolean>][] = [
  ['termsCondition', () => getStore().getState().termsCondition.value?.shouldShow === true],
  ['sensitiveInformation', () => shouldShowSensitiveInfo(getStore().getState())],
  ['pdpaAgreement', () => shouldShowPDPAPopup(getStore().getState().pdpa.status)],
  ['deliveryDisallowedDetail', () => shouldShowDeliveryDisallowedDetail()],
  ['manualOpen', () => needsOpeningConfirmation(getStore().getState())],
];

/** Parameters can name a screen inside the page's own navigator. */
const leadsTo = ({name, params}: Page, screen: string) =>
  name === screen || ('screen' in params && params.screen === screen);

async function open(page: Page) {
  const isDue = dueChecks.find(([screen]) => leadsTo(page, screen))?.[1];
  // A link can't sign anybody out: the user is asked.
  if (leadsTo(page, 'logoutPage')) getStore().dispatch(askToLogout());
  else if (isDue && !(await isDue())) popToHome();
  else if (page.isOwn) openRoute(page.name, page.params);
  else if (page.name) openLinkedRoute(page.name, page.params);
}

/** Some pages need the platform's consent. Answers false for a page that stays closed. */
async function prepare({name}: Page): Promise<boolean> {
  if (name === 'marketplace') {
    const [isAllowed, failure] = await execPromise(getStore().dispatch(actionsMarketplace.showMarketplace()));
    showFailure(failure);
    return isAllowed === true;
  }
  return true;
}

/**
 * An item's editor stands on the menu, over the home. Where a form with unsaved input would close for it, staff are asked
 * first: it opens once they leave that. Over a screen that can't be left it opens at once.
 */
function lead({name}: Page, open: () => unknown) {
  if (name === 'editMenu') runWithUnsavedCheck(() => popToHome() && navigate('manageMenu'), open);
  else return open();
}

/** For a page that could open at once. */
export async function openAtOnce(page: Page) {
  if (!(await prepare(page)) || !page.name) return;
  if (await isDeliveryDisallowed()) {
    lead(page, openDeliveryDisallowed);
    return;
  }
  // A notice has chosen one of several businesses, whose home wasn't open yet.
  const isChosen = page.needsRestaurant && selectHasOtherShops(getStore().getState());
  if (isChosen && !isRouteOpen(getHomeScreenName())) navigate(getHomeScreenName());
  await lead(page, () => open(page));
}

/** For a page that had to wait: people with several businesses come from their list, so their home goes under it. */
export async function openAfterWait(page: Page) {
  if (page.needsRestaurant && businessSelectors.isChain(getStore().getState())) {
    if (await isDeliveryDisallowed()) {
      openDeliveryDisallowed();
      return;
    }
    navigate(getHomeScreenName(), page.params);
  }
  if (await prepare(page)) await lead(page, () => open(page));
}

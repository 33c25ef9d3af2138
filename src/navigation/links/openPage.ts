import {execPromise} from '@/base/execPromise';
import {
  getCurrentRoute,
  getHomeScreenName,
  isRouteOpen,
  navigate,
  openLinkedRoute,
  openRoute,
  popToHome,
} from '@/base/navigate';
import {showFailure} from '@/base/showFailure';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import {isFeatureFlagEnabled} from '@/config/flags';
import {shouldShowSensitiveInfo} from '@/features/people/sign-in/sensitiveInfo';
import {askBeforeLogout} from '@/shared/account/onLogoutPress';
import {actionsMarketplace} from '@/shared/marketplace/operations/marketplace';
import {shouldShowDeliveryDisallowedDetail} from '@/shared/shop/deliveryDisallowed';
import {needsOpeningConfirmation} from '@/shared/shop/needsOpeningConfirmation';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {shouldShowPDPAPopup} from '@/store/state/pdpa';

export type Page = {
  name: string;
  params: object;
  /** If so, the user's permission isn't checked. */
  isFromApp: boolean;
  needsShop: boolean;
};

/** True if staff must see the page `deliveryDisallowedDetail` instead of the link's page. */
async function mustShowDisallowed(): Promise<boolean> {
  if (!isFeatureFlagEnabled('dpq.omx-app.validate-delivery-disallowed-manualopen.allowed-version')) return false;
  const [isDisallowed] = await execPromise(shouldShowDeliveryDisallowedDetail());
  return isDisallowed === true;
}

function openDisallowedPage() {
  if (getCurrentRoute() !== 'deliveryDisallowedDetail') navigate('deliveryDisallowedDetail');
}

/** Pages that keep staff out of their shop, such as the terms. Links only open them while their check returns true. */
const dueChecks: [screen: string, isDue: () => boolean | Promise<boolean>][] = [
  ['termsCondition', () => getStore().getState().termsCondition.value?.shouldShow === true],
  ['sensitiveInformation', () => shouldShowSensitiveInfo(getStore().getState())],
  ['pdpaAgreement', () => shouldShowPDPAPopup(getStore().getState().pdpa.status)],
  ['deliveryDisallowedDetail', () => shouldShowDeliveryDisallowedDetail()],
  ['manualOpen', () => needsOpeningConfirmation(getStore().getState())],
];

/** True if the page is this screen, or if its parameters name this screen inside the page's own navigator. */
const leadsTo = ({name, params}: Page, screen: string) =>
  name === screen || ('screen' in params && params.screen === screen);

/** Opens the page, or the home if the page's check in `dueChecks` returns false. */
async function openScreen(page: Page) {
  if (leadsTo(page, 'logoutPage')) {
    // A link must not sign anybody out, so the user is asked.
    getStore().dispatch(askBeforeLogout());
    return;
  }
  const isDue = dueChecks.find(([screen]) => leadsTo(page, screen))?.[1];
  if (isDue && !(await isDue())) {
    popToHome();
    return;
  }
  if (page.isFromApp) openRoute(page.name, page.params);
  else if (page.name) openLinkedRoute(page.name, page.params);
}

/** Asks the server about the marketplace, which not every shop may open. All other pages may open. */
async function mayOpen({name}: Page): Promise<boolean> {
  if (name !== 'marketplace') return true;
  const [isAllowed, failure] = await execPromise(getStore().dispatch(actionsMarketplace.showMarketplace()));
  showFailure(failure);
  return isAllowed === true;
}

/**
 * Calls `openPage`. Only the editor of a menu item needs a tab below it: the app goes to the menu tab first. If a form
 * has unsaved input, the app asks staff, and opens the editor once they leave the form.
 */
function openOnItsTab({name}: Page, openPage: () => unknown) {
  if (name !== 'editMenu') return openPage();
  const goToMenuTab = () => {
    const isAtHome = popToHome();
    if (isAtHome) navigate('manageMenu');
  };
  runWithUnsavedCheck(goToMenuTab, openPage);
}

/** Opens a page whose link didn't have to wait for a session or for the choice of a shop. */
export async function openAtOnce(page: Page) {
  if (!(await mayOpen(page)) || !page.name) return;
  if (await mustShowDisallowed()) {
    openOnItsTab(page, openDisallowedPage);
    return;
  }
  // If the user has several shops, a notice may have chosen one without opening its home. So open the home first.
  const mayLackHome = page.needsShop && selectHasOtherShops(getStore().getState());
  if (mayLackHome && !isRouteOpen(getHomeScreenName())) navigate(getHomeScreenName());
  await openOnItsTab(page, () => openScreen(page));
}

/**
 * Opens a page whose link had to wait. Staff with several shops come from the list of shops, so the home opens first.
 */
export async function openAfterWait(page: Page) {
  if (page.needsShop && businessSelectors.isChain(getStore().getState())) {
    if (await mustShowDisallowed()) {
      openDisallowedPage();
      return;
    }
    navigate(getHomeScreenName(), page.params);
  }
  if (await mayOpen(page)) await openOnItsTab(page, () => openScreen(page));
}

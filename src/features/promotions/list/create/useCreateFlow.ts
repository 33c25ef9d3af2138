import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {withinTime} from '@/base/withinTime';
import {useIsFilterPartnerGroup} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import {PromotionCreateType, PromotionType} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {getStore} from '@/store/current';
import {checkPermission} from '@/store/currentReaders';
import {isManagedShop} from '@/store/failIfShopChanges';
import {actionsStorage} from '@/store/operations/storage';
import {selectUserId} from '@/store/selectUserId';
import {chooseComboItem} from '../../forms/chooseComboItem';
import {actionsCreatePromotionPage} from '../../forms/state/createPromotionPage';
import {getPromotionLinkParams} from '../../getPromotionLinkParams';
import {BUNDLE_PROMO_EVENT_LABEL} from '../bundleSuggestionTracker';
import {listedKinds} from '../listedKinds';
import {trackSelectCreatePromotion} from '../promotionTracker';
import {isRealGPEnabled, useCreateLimitPOSPromotionConfig} from '../selectors';
import {refuseAtOrderDiscountLimit, showLimitAlert} from './limitAlert';

const {ComboPromotion, MinimumPurchasePromotion, ROAMLY} = PromotionCreateType;

/** The popups of the promotion list. */
export type CreatePopup = 'createType' | 'comboPartner' | 'createNext';

type Options = {
  /** True if staff came from a suggested bundle. */
  isFromSuggestion: boolean;
  openPopup: (popup: CreatePopup) => void;
};

/**
 * Returns true if the shop's contract allows this kind of promotion. If not, opens the sign-up for the contract, or the
 * support chat.
 */
function ensureContractFor(choice: PromotionCreateType): boolean {
  const state = getStore().getState();
  if (choice !== ComboPromotion && choice !== MinimumPurchasePromotion) return true;
  if (!isRealGPEnabled(state)) {
    customTrackEvent({ec: `create${choice}NoGp`, ea: EVENT_ACTION.click});
    openGpSelfSignUp('promotion', choice);
    return false;
  }
  const restaurant = state.restaurant.value;
  if (choice === MinimumPurchasePromotion && !restaurant?.cashCollection) {
    startSalesforceChat({restaurant});
    return false;
  }
  return true;
}

/** Wait this long for the number of order discounts, then open the form. The server checks the limit, too. */
const COUNT_TIMEOUT_MS = 10_000;

async function openOrderDiscountForm() {
  const {dispatch, getState} = getStore();
  const {restaurant, storage} = getState();
  const badges = {...storage.newBadgeMinimumPurchasePromotion, [restaurant.value?.id ?? 0]: false};
  fireAndForget(dispatch(actionsStorage.set('newBadgeMinimumPurchasePromotion', badges)));
  const opener = getCurrentRoute();
  const count = dispatch(actionsPromotion.getActiveMinimumPurchasePromotionCount());
  const [, failure] = await execPromise(withinTime(count, COUNT_TIMEOUT_MS, 'The order discounts were not counted'));
  if (getCurrentRoute() !== opener) return;
  const isAtLimit = !failure && dispatch(refuseAtOrderDiscountLimit());
  if (!isAtLimit) navigate('minimumPurchasePromotionCreate');
}

/** Returns the id of a partner brand. Loads the brands if the promotion list hasn't loaded them. */
async function findPartnerId(name: PartnerComboConfig['partnerName']) {
  const {dispatch, getState} = getStore();
  const readId = () => getState().partnerMenu.value.find(partner => partner.name === name)?.id;
  const userId = selectUserId(getState());
  const businessId = getState().restaurant.value?.id;
  const loadedId = readId();
  if (loadedId || !userId || !businessId) return loadedId;
  return failIfPageChanges(async () => {
    const [, failure] = await execPromise(dispatch(actionsPartnerMenu.getPartners({userId, businessId})));
    // `getPartners` also loads quick menus. If only they have failed, the id is there.
    const id = readId();
    if (failure && !id) throw failure;
    return id;
  });
}

/** Returns functions that lead staff to the form of a new promotion, if permissions, contracts and limits allow it. */
export function useCreateFlow({isFromSuggestion, openPopup}: Options) {
  const hidesPartners = useIsFilterPartnerGroup();
  const {isExceed, limit} = useCreateLimitPOSPromotionConfig();
  const [openOrderDiscount, isCounting] = useOneAtATime(openOrderDiscountForm);
  const {dispatch, getState} = getStore();
  const eventLabel = isFromSuggestion ? BUNDLE_PROMO_EVENT_LABEL : undefined;

  const startMenuDiscount = () => {
    const businessId = getState().restaurant.value?.id;
    if (!businessId) return;
    navigate('selectMenu', {
      onlyDelivery: false,
      noPartnerItem: hidesPartners,
      onSelectMenu: async ({id}) => {
        const menu = await failIfPageChanges(() => dispatch(actionsMenu.getSingleMenuItemById(id, businessId)));
        // Staff may have switched shops while the item loaded.
        if (!isManagedShop(businessId)) return;
        dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({menu}));
        navigate('selfMenuPromotionForm1');
      },
    });
  };
  /** Lets staff choose the shop's own item of a combo. */
  const goToSelectMenu = () => {
    const businessId = getState().restaurant.value?.id;
    if (businessId) chooseComboItem(businessId);
  };

  const [startCombo, isFindingPartner] = useOneAtATime(async (partner?: PartnerComboConfig) => {
    const partnerConfig = partner && {...partner, partnerId: await findPartnerId(partner.partnerName)};
    const {restaurant, storage, ui} = getState();
    // If staff left an earlier combo with the phone's back key, its items are still in the store. Keep them only for
    // the same partner.
    const isOtherPartner = ui.comboPromotionPage.partnerConfig?.partnerName !== partner?.partnerName;
    if (isOtherPartner) dispatch(actionsComboPromotionPage.resetComboPromotionPage());
    dispatch(actionsComboPromotionPage.setComboPromotionPage({partnerConfig}));
    if (storage.comboPromotionPopup[restaurant.value?.id ?? 0] === false) goToSelectMenu();
    else openPopup('comboPartner');
  });

  /** Opens the form for this kind of promotion. */
  const createPromotion = (choice: PromotionCreateType, partner?: PartnerComboConfig) => {
    trackSelectCreatePromotion(choice, partner?.partnerName ?? undefined, eventLabel);
    if (!ensureContractFor(choice)) return;
    dispatch(actionsCreatePromotionPage.setCreatePromotionPage({type: choice}));
    if (choice === ComboPromotion) startCombo(partner);
    else if (choice === MinimumPurchasePromotion) openOrderDiscount();
    else if (choice === ROAMLY) navigate('editPromotion');
    else startMenuDiscount();
  };

  /**
   * Starts a new promotion. What opens depends on the kind that the list shows:
   * - In shops with MX, except for order discounts: the form `editPromotion`, or an alert at the limit.
   * - Store-front promotions and rewards: their own form.
   * - Order discounts, with the remote setting `selfCouponWebview`: their form.
   * - Otherwise: a popup in which staff choose the kind.
   */
  const onCreatePromotion = () => {
    const {restaurant, promotion} = getState();
    if (!restaurant.value) return;
    if (!checkPermission('PROMOTION_EDIT')) {
      navigate('noPermissionScreen');
      return;
    }
    customTrackEvent({
      ec: 'createPromotion',
      ea: EVENT_ACTION.click,
      el: eventLabel ?? 'promotion',
      c: getPromotionLinkParams(),
    });

    const {type} = promotion.ui;
    const {form} = listedKinds[type];
    const isOrderDiscount = type === PromotionType.MINIMUM_PURCHASE_PROMOTION;
    if (restaurant.value.mxEnabled && !isOrderDiscount) {
      if (isExceed) dispatch(showLimitAlert('promotion.exceedLimitPromotion', limit));
      else navigate('editPromotion');
    } else if (form) navigate(form);
    else if (isOrderDiscount && getRemoteConfigValue('selfCouponWebview')) createPromotion(MinimumPurchasePromotion);
    else openPopup('createType');
  };

  return {onCreatePromotion, createPromotion, goToSelectMenu, isOpening: isCounting || isFindingPartner};
}

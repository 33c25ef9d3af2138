import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useIsFilterPartnerGroup} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {PromotionCreateType, PromotionType} from '@/shared/promotions/kinds';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {checkPermission} from '@/store/currentReaders';
import {isManagedShop} from '@/store/failIfShopChanges';
import {chooseComboItem} from '../../forms/chooseComboItem';
import {actionsCreatePromotionPage} from '../../forms/state/createPromotionPage';
import {getPromotionLinkParams} from '../../getPromotionLinkParams';
import {BUNDLE_PROMO_EVENT_LABEL} from '../bundleSuggestionTracker';
import {listedKinds} from '../listedKinds';
import {trackSelectCreatePromotion} from '../promotionTracker';
import {useCreateLimitPOSPromotionConfig} from '../selectors';
import {ensureContractFor} from './ensureContractFor';
import {findPartnerId} from './findPartnerId';
import {showLimitAlert} from './limitAlert';
import {openOrderDiscountForm} from './openOrderDiscountForm';

const {ComboPromotion, MinimumPurchasePromotion, ROAMLY} = PromotionCreateType;

/** The popups of the promotion list. */
export type CreatePopup = 'createType' | 'comboPartner' | 'createNext';

type Options = {
  /** True if staff came from a suggested bundle. */
  isFromSuggestion: boolean;
  openPopup: (popup: CreatePopup) => void;
};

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
   * Opens a form, an alert or a popup, depending on the kind that the list shows:
   * - In shops with MX, except for order discounts: the form `editPromotion`, or an alert at the limit.
   * - Store-front promotions and rewards: their own form.
   * - Order discounts, with the remote setting `selfCouponWebview`: their form. The popup doesn't offer them.
   * - Otherwise: a popup in which staff choose the kind.
   */
  const openFormOrPopup = (shop: Business, listed: PromotionType) => {
    const {form} = listedKinds[listed];
    const isOrderDiscount = listed === PromotionType.MINIMUM_PURCHASE_PROMOTION;
    if (shop.mxEnabled && !isOrderDiscount) {
      if (isExceed) dispatch(showLimitAlert('promotion.exceedLimitPromotion', limit));
      else navigate('editPromotion');
    } else if (form) navigate(form);
    else if (isOrderDiscount && getRemoteConfigValue('selfCouponWebview')) createPromotion(MinimumPurchasePromotion);
    else openPopup('createType');
  };

  /** Starts a new promotion, if staff may create promotions. */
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
    openFormOrPopup(restaurant.value, promotion.ui.type);
  };

  return {onCreatePromotion, createPromotion, goToSelectMenu, isOpening: isCounting || isFindingPartner};
}

import type {ConfigType} from 'dayjs';

import {fireAndForget} from '@/base/fireAndForget';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import {actionsPartnerMenuList} from '@/shared/menu/operations/partnerMenuList';
import {FilterPromotionType, type PromotionType} from '@/shared/promotions/kinds';
import {actionsPartnerPromotion} from '@/shared/promotions/operations/partnerPromotion';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {eventPromotion} from '@/shared/promotions/state/promotion';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import {tabOf} from '@/shared/promotions/tabOf';
import {isManaged} from '@/store/forManaged';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {actionsCreatePromotionPage} from '../../forms/state/createPromotionPage';
import {listedKinds} from '../listedKinds';
import {selectorPromotionList} from '../selectors';

/** Starts operations side by side for which nobody waits. */
const start =
  (...operations: AppThunk<Promise<unknown>>[]): AppThunk =>
  dispatch => {
    for (const operation of operations) fireAndForget(dispatch(operation));
  };

/** Loads the list of the selected kind and tab. */
const load = (): AppThunk<Promise<unknown>> => (dispatch, getState) =>
  Promise.all(listedKinds[getState().promotion.ui.type].load().map(operation => dispatch(operation)));

/** Loads the items that the shop has from the partner with whom a combo is being made. */
const loadPartnerItems = (): AppThunk => (dispatch, getState) => {
  const {ui, restaurant} = getState();
  const partnerId = ui.comboPromotionPage.partnerConfig?.partnerId;
  const businessId = restaurant.value?.id;
  if (partnerId && businessId) dispatch(start(actionsPartnerMenuList.getPartnerMenuGroup(partnerId, businessId)));
};

export const promotionList = {
  load,
  loadPartnerItems,

  loadMore: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    // The end of an empty list is reached anew whenever what stands in it changes: it would load for ever.
    if (selectorPromotionList(getState()).length === 0) return;
    const {loadMore} = listedKinds[getState().promotion.ui.type];
    if (loadMore) await dispatch(loadMore());
  },

  /** Shows the kind and the tab of a new promotion of the shop. Where they are shown already, it is there by now. */
  showNew:
    (shopId: number, kind: PromotionType, startDate: ConfigType): AppThunk =>
    (dispatch, getState) => {
      const tab = tabOf(startDate);
      const {type, status} = getState().promotion.ui;
      if (!isManaged(shopId) || (type === kind && status === tab)) return;
      dispatch(eventPromotion.setCurrentType(kind));
      dispatch(eventPromotion.setCurrentStatus(tab));
      dispatch(start(load()));
    },

  /** Loads the list for a shop, with what creating promotions takes. */
  open:
    (kind?: PromotionType): AppThunk =>
    (dispatch, getState) => {
      if (kind) dispatch(eventPromotion.setCurrentType(kind));
      dispatch(start(load()));
      const state = getState();
      const userId = selectUserId(state);
      const businessId = state.restaurant.value?.id;
      const {type} = state.promotion.ui;
      if (!FilterPromotionType.includes(type) || !userId || !businessId) return;
      dispatch(
        start(
          actionsPartnerPromotion.getPartnerPromotionConfig(),
          actionsPromotion.getActiveRoamlyPromotionCount(),
          actionsPartnerMenu.getPartners({userId, businessId}),
        ),
      );
      dispatch(loadPartnerItems());
    },

  /** The next visit starts anew. */
  leave: (): AppThunk => dispatch => {
    dispatch(actionsCreatePromotionPage.resetCreatePromotionPage());
    dispatch(actionsSmpPromotionForm1.resetSmpPromotionForm1());
    dispatch(actionsComboPromotionPage.resetComboPromotionPage());
    dispatch(eventPromotion.resetPromotions());
  },
};

import {fireAndForget} from '@/base/fireAndForget';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import {actionsPartnerMenuList} from '@/shared/menu/operations/partnerMenuList';
import {FilterPromotionType} from '@/shared/promotions/kinds';
import {actionsPartnerPromotion} from '@/shared/promotions/operations/partnerPromotion';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {eventPromotion} from '@/shared/promotions/state/promotion';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {actionsCreatePromotionPage} from '../../forms/state/createPromotionPage';
import {listedKinds} from '../listedKinds';
import {selectorPromotionList} from '../selectors';

const startInBackground =
  (...operations: AppThunk<Promise<unknown>>[]): AppThunk =>
  dispatch => {
    for (const operation of operations) fireAndForget(dispatch(operation));
  };

/** Loads the list of the selected kind and tab. */
const load = (): AppThunk<Promise<unknown>> => (dispatch, getState) =>
  Promise.all(listedKinds[getState().promotion.ui.type].load().map(operation => dispatch(operation)));

/** Loads the items on the shop's menu that belong to the partner of the current combo. */
const loadPartnerItems = (): AppThunk => (dispatch, getState) => {
  const {ui, restaurant} = getState();
  const partnerId = ui.comboPromotionPage.partnerConfig?.partnerId;
  const businessId = restaurant.value?.id;
  if (partnerId && businessId)
    dispatch(startInBackground(actionsPartnerMenuList.getPartnerMenuGroup(partnerId, businessId)));
};

export const actionsPromotionList = {
  load,
  loadPartnerItems,

  loadMore: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    // An empty `FlatList` calls `onEndReached` whenever its placeholder changes, so it would load forever.
    if (selectorPromotionList(getState()).length === 0) return;
    const {loadMore} = listedKinds[getState().promotion.ui.type];
    if (loadMore) await dispatch(loadMore());
  },

  /** Loads the data that staff need to create promotions on the delivery service. */
  prepare: (): AppThunk => (dispatch, getState) => {
    const state = getState();
    const userId = selectUserId(state);
    const businessId = state.restaurant.value?.id;
    const {type} = state.promotion.ui;
    if (!FilterPromotionType.includes(type) || !userId || !businessId) return;
    dispatch(
      startInBackground(
        actionsPartnerPromotion.getPartnerPromotionConfig(),
        actionsPromotion.getActiveRoamlyPromotionCount(),
        actionsPartnerMenu.getPartners({userId, businessId}),
      ),
    );
    dispatch(loadPartnerItems());
  },

  /** Resets the list and the forms, so that the next visit starts from the beginning. */
  leave: (): AppThunk => dispatch => {
    dispatch(actionsCreatePromotionPage.resetCreatePromotionPage());
    dispatch(actionsSmpPromotionForm1.resetSmpPromotionForm1());
    dispatch(actionsComboPromotionPage.resetComboPromotionPage());
    dispatch(eventPromotion.resetPromotions());
  },
};

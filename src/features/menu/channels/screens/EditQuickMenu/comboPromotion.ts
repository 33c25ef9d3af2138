import {fireAndForget} from '@/base/fireAndForget';
import {openRoute} from '@/base/navigate';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {actionsPartnerMenuList} from '@/shared/menu/operations/partnerMenuList';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import type {AppThunk} from '@/store/types';

/** Adds the fields that a combo promotion needs. */
const mapPartnerMenu = (created: LoadedMenuItem[], restaurantId: number): MenuItem[] =>
  created.map(item => ({...item, restaurantId, price: {...item.price, exact: item.price?.exact ?? 0}}));

/** Adds the new items to the combo promotion that staff are creating. */
export const addToCombo =
  (created: LoadedMenuItem[], restaurantId: number): AppThunk =>
  (dispatch, getState) => {
    const {partnerMenu, error} = getState().ui.comboPromotionPage;
    dispatch(
      actionsComboPromotionPage.setComboPromotionPage({
        partnerMenu: [...partnerMenu, ...mapPartnerMenu(created, restaurantId)],
        error: {...error, errNoPartnerMenu: false},
      }),
    );
  };

/** Goes back to the form of the combo promotion, and reloads its list of items. */
export const returnToCombo =
  (popTo: string, restaurantId: number): AppThunk =>
  (dispatch, getState) => {
    const partnerId = getState().ui.comboPromotionPage.partnerConfig?.partnerId;
    if (!partnerId) return;
    fireAndForget(dispatch(actionsPartnerMenuList.getPartnerMenuGroup(partnerId, restaurantId)));
    openRoute(popTo, {fromPage: 'addQuickMenu'});
  };

import {execPromise} from '@/base/execPromise';
import {t} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {eventEditQuickMenuPage} from '../../state/editQuickMenuPage';
import {findFaults, mapAddQuickMenus} from './quickMenu';

/** Puts the items of the form on the menu. Gives them as they are there; nothing when that failed. */
export const saveQuickMenu =
  ({businessInformation: {id}, posEnabled}: Business): AppThunk<Promise<LoadedMenuItem[] | undefined>> =>
  async (dispatch, getState) => {
    const page = getState().ui.editQuickMenuPage;
    const userId = selectUserId(getState());
    if (!userId) return undefined;
    const faults = findFaults(page, posEnabled);
    if (faults) {
      dispatch(eventEditQuickMenuPage.setEditQuickMenuPage(faults));
      dispatch(actionsAlert.setCustomAlert(t('menu.errorMenuTitle'), t('menu.errorMenuMessage')));
      return undefined;
    }
    const input = {userId, data: mapAddQuickMenus(page, id, posEnabled)};
    const [created] = await execPromise(dispatch(actionsMenu.createQuickMenuItems(input)));
    if (created) dispatch(actionsToast.show(t('addQuickMenu.newItemAdded')));
    return created?.data.flatMap(({menu}) => menu ?? []);
  };

const mapPartnerMenu = (created: LoadedMenuItem[], restaurantId: number): MenuItem[] =>
  created.map(item => ({...item, restaurantId, price: {...item.price, exact: item.price?.exact ?? 0}}));

/** The combo being made gets the new items of its partner. */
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

import {execPromise} from '@/base/execPromise';
import {t} from '@/i18n/i18n';
import {showFailure} from '@/services/graphql/showFailure';
import type {CreateMenuInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {readItemsNamed} from '@/shared/menu/operations/itemsNamed';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {eventMenu, type LoadedMenuItem} from '@/shared/menu/state/menu';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {saveNew} from '@/store/operations/newRecord';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {eventEditQuickMenuPage} from '../../state/editQuickMenuPage';
import {findFaults, mapAddQuickMenus} from './quickMenu';

/** The items that a form makes at once count as one record, known by their names. */
type Made = {id: string; items: LoadedMenuItem[]};
type Request = {data: CreateMenuInput[]};

const isOf =
  ({name}: LoadedMenuItem) =>
  ({menu}: CreateMenuInput) =>
    menu.name.primary === name.primary;

/** What there is of each request. */
const readMade =
  (restaurantId: number, requests: Request[]): AppThunk<Promise<Made[]>> =>
  async dispatch => {
    const menus = requests.flatMap(({data}) => data.map(({menu}) => menu));
    const groupIds = menus.flatMap(({menuGroupIds}) => (menuGroupIds ?? []).map(String));
    const names = menus.map(({name}) => name.primary ?? '');
    const found = await dispatch(readItemsNamed(restaurantId, groupIds, names));
    return requests.map(({data}) => {
      const items = found.filter(item => data.some(isOf(item)));
      return {id: items.map(({id}) => id).join(), items};
    });
  };

/** Makes the items. What an earlier try has made, and says something else by now, is taken away first. */
const make = (form: string, restaurantId: number, userId: number, data: CreateMenuInput[]) =>
  saveNew({
    form,
    read: requests => readMade(restaurantId, requests),
    edited: {data},
    untouched: ({items}: Made, request: Request) => {
      const stored = request.data.flatMap(input => {
        const item = items.find(each => isOf(each)(input));
        return item ? {...input, menu: {...input.menu, price: item.price?.exact}} : [];
      });
      return {data: stored.length === items.length ? stored : []};
    },
    save: made => async dispatch => {
      const remove = ({id}: LoadedMenuItem) => dispatch(actionsMenu.deleteMenuItem({id, restaurantId}));
      await Promise.all((made?.items ?? []).map(remove));
      const created = await dispatch(actionsMenu.createQuickMenuItems({userId, data}));
      return {items: created.data.flatMap(({menu}) => menu ?? [])};
    },
    // The menu tab loads all anew when it comes to the front.
    reload: () => async dispatch => dispatch(eventMenu.setIsWhole(false)),
  });

/** Puts the items of the form with this `useId()` on the menu. Gives them as they are there; nothing when that failed. */
export const saveQuickMenu =
  (form: string, {businessInformation: {id}, posEnabled}: Business): AppThunk<Promise<LoadedMenuItem[] | undefined>> =>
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
    const [made, failure] = await execPromise(dispatch(make(form, id, userId, mapAddQuickMenus(page, id, posEnabled))));
    if (made) dispatch(actionsToast.show(t('addQuickMenu.newItemAdded')));
    else showFailure(failure);
    return made?.items;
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

import {execPromise} from '@/base/execPromise';
import {isSame} from '@/base/mergeChanges';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import type {CreateMenuInput} from '@/services/graphql/types.generated';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {readItemsNamed} from '@/shared/menu/operations/itemsNamed';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {createRecordOnce} from '@/store/operations/newRecord';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';
import {eventEditQuickMenuPage} from '../../state/editQuickMenuPage';
import {findFaults, mapAddQuickMenus} from './quickMenu';

/** The items that a form makes at once count as one record, known by their names. */
type Made = {id: string; items: LoadedMenuItem[]};
type Request = {data: CreateMenuInput[]};

const toMade = (items: LoadedMenuItem[]): Made => ({id: items.map(({id}) => id).join(), items});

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
    return requests.map(({data}) => toMade(found.filter(item => data.some(isOf(item)))));
  };

/** What the input would say of the item, as far as an item tells. */
function inputOf(
  {price, partnerMenuItemId, menuGroupIds}: LoadedMenuItem,
  input: CreateMenuInput,
  restaurantId: number,
) {
  const {menu} = input;
  const isInItsGroups = isSame([...menuGroupIds].sort(), menu.menuGroupIds?.map(String).sort());
  const groupIds = isInItsGroups ? menu.menuGroupIds : menuGroupIds;
  return {...input, menu: {...menu, restaurantId, partnerMenuItemId, price: price?.exact, menuGroupIds: groupIds}};
}

/** Makes the items that aren't there yet, changes those that are, and takes away what the form no longer holds. */
const correct =
  (restaurantId: number, userId: number, data: CreateMenuInput[], stored: LoadedMenuItem[]): AppThunk<Promise<Made>> =>
  async dispatch => {
    const findStored = (input: CreateMenuInput) => stored.find(item => isOf(item)(input));
    const missing = data.filter(input => !findStored(input));
    // First, since the server may refuse one of them.
    const created =
      missing.length > 0 ? await dispatch(actionsMenu.createQuickMenuItems({userId, data: missing})) : {data: []};
    const changed = await Promise.all(
      data.flatMap(({menu, channels}) => {
        const id = findStored({menu})?.id;
        return id ? dispatch(actionsMenu.updateMenu({userId, menu: {...menu, id}, channels})) : [];
      }),
    );
    const dropped = stored.filter(item => !data.some(isOf(item)));
    await Promise.all(dropped.map(({id}) => dispatch(actionsMenu.deleteMenuItem({id, restaurantId}))));
    return toMade([...changed, ...created.data.flatMap(({menu}) => menu ?? [])]);
  };

const make = (form: string, restaurantId: number, userId: number, data: CreateMenuInput[]) =>
  createRecordOnce({
    form,
    read: requests => readMade(restaurantId, requests),
    edited: {data},
    untouched: ({items}: Made, request: Request) => {
      const stored = request.data.flatMap(input => {
        const item = items.find(each => isOf(each)(input));
        return item ? inputOf(item, input, restaurantId) : [];
      });
      return {data: stored.length === items.length ? stored : []};
    },
    save: made => correct(restaurantId, userId, data, made?.items ?? []),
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

import {execPromise} from '@/base/execPromise';
import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {markFailureHandled, showFailureWithTitle} from '@/base/showFailure';
import {getFixCreateMenuItemDeprecatedEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {THandleErrorResponse} from '@/services/graphql/errors';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {UpdateMenuItemStatusInput} from '@/services/graphql/types.generated';
import {actionsAlert} from '@/store/operations/alert';
import {selectUserId} from '@/store/selectUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {getMenuItemsIndex} from '../menuLists';
import {eventMenu, type LoadedMenuItem} from '../state/menu';
import {updateSearchedItem} from './menuItemChanges';
import {whileItemIsBusy} from './whileItemIsBusy';

const silent = {showDefaultAlert: false};

/**
 * Returns the item if it is suspended, and staff mark it as "sold out today". The item must stay suspended, since "sold
 * out today" would put it on sale again tomorrow.
 */
const readItemThatStaysSuspended =
  ({id, restaurantId, status}: UpdateMenuItemStatusInput): AppThunk<Promise<LoadedMenuItem | undefined>> =>
  async (_dispatch, getState) => {
    const userId = selectUserId(getState());
    if (status !== 'SOLD_OUT_TODAY' || !userId) return undefined;
    const variables = {userId, businessId: restaurantId, menuId: String(id)};
    const [response] = await settleOrTimeOut(getGraphqlSdk().getMenuItemById(variables, silent));
    const item = response?.my.business?.menu?.item;
    return item?.availableStatus === 'SUSPENDED' ? item : undefined;
  };

/** `names`: the items that couldn't be changed. Without them, the alert is unclear once staff have left the page. */
const showStatusFailure =
  (error: unknown, names?: string): AppThunk =>
  dispatch => {
    const withNames = (title: string) => (names ? `${names}: ${title}` : title);
    if (error instanceof THandleErrorResponse && error.errorMessage.includes('cannot set during the suspended time')) {
      markFailureHandled(error);
      dispatch(
        actionsAlert.setCustomAlert(
          withNames(t('menu.suspendErrorModal.title')),
          t('menu.suspendErrorModal.description'),
          [{text: t('menu.suspendErrorModal.ok')}],
        ),
      );
    } else {
      showFailureWithTitle(withNames(t('common.errorPopup.title')), error);
    }
  };

/**
 * Changes the status of an item, and shows a failure. `getFailedNames`: returns the items' names for the alert. There
 * can be several, since staff can mark many items at once.
 */
export const updateMenuStatus =
  (input: UpdateMenuItemStatusInput, getFailedNames?: () => string): AppThunk<Promise<LoadedMenuItem>> =>
  async (dispatch, getState) => {
    const id = String(input.id);
    const switchItem = async (): Promise<LoadedMenuItem> => {
      const suspendedItem = await dispatch(readItemThatStaysSuspended(input));
      if (suspendedItem) return suspendedItem;
      const sdk = getGraphqlSdk();
      const usesV2 = getFixCreateMenuItemDeprecatedEnabled();
      const updateStatus = usesV2 ? sdk.menuItemUpdateStatusV2 : sdk.menuItemUpdateStatus;
      const response = await updateStatus({in: input}, silent);
      return required(response.menuItemUpdateStatus?.menu);
    };
    const [item, failure] = await execPromise(whileItemIsBusy(dispatch, id, switchItem));
    if (!item) {
      dispatch(showStatusFailure(failure, getFailedNames?.()));
      throw failure;
    }
    const {items} = getState().menu.value;
    const index = getMenuItemsIndex(items, id);
    dispatch(eventMenu.setMenuByIndex({index, menu: {...item, new: items[index]?.new}}));
    dispatch(updateSearchedItem(item));
    return item;
  };

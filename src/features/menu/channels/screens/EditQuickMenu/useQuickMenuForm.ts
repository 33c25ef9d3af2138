import {useEffect, useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {useLoad} from '@/base/useLoad';
import {isServerUnavailable} from '@/services/graphql/errors';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import type {AppThunk} from '@/store/types';
import {serializeItemInput} from '../../../editor/itemInput';
import {actionsMultiChannel} from '../../operations/multiChannel';
import {type EditQuickMenuPage, eventEditQuickMenuPage} from '../../state/editQuickMenuPage';
import type {MultiChannel} from '../../state/multiChannel';
import {mapAddQuickMenus, toFormItem} from './quickMenu';

const {setEditQuickMenuPage, resetEditQuickMenuPage} = eventEditQuickMenuPage;

/**
 * Returns the sales channels, or undefined for shops without a point of sale. Fails if the server is down: without the
 * channels, the items would have no delivery price. If the server refuses the request, there are no channels.
 */
const loadChannels =
  ({businessInformation: {id}, posEnabled}: Business): AppThunk<Promise<MultiChannel[] | undefined>> =>
  async dispatch => {
    if (!posEnabled) return undefined;
    const [page, failure] = await execPromise(dispatch(actionsMultiChannel.getMultiChannel(id)));
    if (isServerUnavailable(failure)) throw failure;
    return page?.items ?? [];
  };

/** The loaded records that fill the form. */
type FormSource = {quickMenus: PartnerItem[]; channels?: MultiChannel[]};

/** Fills the form. Items that were there before keep their input. */
const fillForm =
  ({quickMenus, channels}: FormSource): AppThunk =>
  (dispatch, getState) => {
    const previousItems = getState().ui.editQuickMenuPage.quickMenuItems;
    const quickMenuItems = quickMenus.map(
      quickMenu => previousItems.find(({id}) => id === quickMenu.id) ?? toFormItem(quickMenu, channels),
    );
    dispatch(setEditQuickMenuPage({quickMenuItems}));
  };

/** True if the form would send anything else than right after it was filled. */
function isFormChanged(form: EditQuickMenuPage, {quickMenus, channels}: FormSource, posEnabled: boolean): boolean {
  const untouchedItems = quickMenus.map(quickMenu => toFormItem(quickMenu, channels));
  const untouchedForm = {...form, quickMenuItems: untouchedItems, menuGroupIds: {value: []}};
  // The id of the shop doesn't matter for the comparison, so it is 0.
  const serialize = (input: EditQuickMenuPage) => mapAddQuickMenus(input, 0, posEnabled).map(serializeItemInput).join();
  return serialize(form) !== serialize(untouchedForm);
}

/**
 * Fills the form with the quick menus, and resets it on unmount.
 * - `isFilled`: the form can be shown.
 * - `hasFailed`, `retry`: the sales channels didn't load.
 * - `isChanged`: the form has unsaved input.
 */
export function useQuickMenuForm(quickMenus: PartnerItem[], shop: Business) {
  const dispatch = useAppDispatch();
  const [filledWith, setFilledWith] = useState<FormSource>();
  const form = useAppSelector(({ui}) => ui.editQuickMenuPage);
  // The store drops the channels if staff open another shop. They load again when staff come back.
  const isManaged = useShopIfManaged() !== undefined;
  /** Responses to earlier loads are stale, and are dropped. */
  const newestLoad = useRef<object>(undefined);
  const [retry, hasFailed] = useLoad(async () => {
    const thisLoad = {};
    newestLoad.current = thisLoad;
    const channels = await dispatch(loadChannels(shop));
    if (newestLoad.current !== thisLoad) return;
    const source = {quickMenus, channels};
    dispatch(fillForm(source));
    setFilledWith(source);
  }, [quickMenus, shop, isManaged]);
  useEffect(
    () => () => {
      newestLoad.current = undefined;
      dispatch(resetEditQuickMenuPage());
    },
    [dispatch],
  );
  const isFilled = filledWith?.quickMenus === quickMenus;
  return {retry, hasFailed, isFilled, isChanged: isFilled && isFormChanged(form, filledWith, shop.posEnabled)};
}

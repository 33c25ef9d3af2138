import {useEffect, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailure} from '@/base/showFailure';
import {useLoad} from '@/base/useLoad';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {withinTime} from '@/base/withinTime';
import {t} from '@/i18n/i18n';
import {isServerUnavailable} from '@/services/graphql/errors';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {useIsBundleMenuItem} from '@/shared/promotions/bundleNames';
import {actionsPartnerPromotion} from '@/shared/promotions/operations/partnerPromotion';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {useIsMartPharmacy} from '@/shared/shop/pharmacy';
import {useAppDispatch} from '@/store/hooks';
import {isMartGetDefaultPhoto} from '@/store/mart';
import {useShopIfManaged} from '@/store/OneShop';
import {actionsAlert} from '@/store/operations/alert';
import {NoResult} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {actionsMultiChannel} from '../../../channels/operations/multiChannel';
import {eventDefaultMenuMartPhoto} from '../../state/defaultMenuMartPhoto';
import {actionsEditMenuPage, type ItemForm} from '../../state/editMenuPage';
import {storeFrontPrice, toItemForm} from './itemForm';

const {setEditMenuPage, resetEditMenuPage} = actionsEditMenuPage;

const PARTNERS_TIMEOUT_MS = 3000;

/** Loads the options and the sales channels. If this fails, their sections of the editor show the failure. */
function useLoadOptionsAndChannels() {
  const dispatch = useAppDispatch();
  // The store only keeps the options and channels of the managed shop.
  const idIfManaged = useShopIfManaged()?.id;
  useEffect(() => {
    if (!idIfManaged) return;
    fireAndForget(dispatch(actionsMenuOption.getMenuOption(idIfManaged)));
    fireAndForget(dispatch(actionsMultiChannel.getMultiChannel(idIfManaged)));
  }, [dispatch, idIfManaged]);
}

/** Loads the partner brands, to recognize combos. After the timeout, a combo opens as a normal item. */
const loadPartners = (): AppThunk<Promise<unknown>> => async (dispatch, getState) => {
  if (getState().partnerPromotion.value) return;
  const request = dispatch(actionsPartnerPromotion.getPartnerPromotionConfig());
  await execPromise(withinTime(request, PARTNERS_TIMEOUT_MS, 'The partners take too long'));
};

/**
 * Fills the form when the editor opens, and resets it on unmount. `openedForm`: the form as it was filled, or undefined
 * until then. If the server is unavailable, `retry` loads the item again. If the item is missing, or staff may not edit
 * it, the editor closes.
 */
export function useOpenedForm({itemId, restaurantId}: {itemId?: string; restaurantId?: number}) {
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  const isBundle = useIsBundleMenuItem();
  const isPharmacy = useIsMartPharmacy();
  const isUnmounted = useUnmountCheck();
  const [openedForm, setOpenedForm] = useState<ItemForm>();

  const fillForm =
    (change: Partial<ItemForm>): AppThunk =>
    (_, getState) => {
      dispatch(setEditMenuPage(change));
      setOpenedForm(getState().ui.editMenuPage);
    };
  const fillFromItem =
    (item: Parameters<typeof toItemForm>[0]): AppThunk =>
    (_, getState) => {
      const {value: partners} = getState().partnerPromotion;
      const groups = menuGroupSelectors.getMenuGroups(getState());
      const shop = {partners, groups, isBundle, isPharmacy, isTranslated: getExpatTranslationEnabled()};
      dispatch(fillForm(toItemForm(item, shop)));
    };

  const tellWhyMissing = (failure: unknown) => {
    if (failure instanceof NoResult) dispatch(actionsAlert.setCustomAlert(t('error.gone.title')));
    else showFailure(failure);
  };
  const load = async (shopId: number) => {
    // Clears the input from screens such as `addMartProductUnit`, which a deep link can open without this editor.
    dispatch(resetEditMenuPage());
    if (!itemId) {
      dispatch(fillForm({storeFrontChannelPrice: storeFrontPrice()}));
      return;
    }
    const partnersLoaded = dispatch(loadPartners());
    const [item, failure] = await execPromise(dispatch(actionsMenu.getSingleMenuItemById(itemId, shopId)));
    if (item) await partnersLoaded;
    if (isUnmounted()) return;
    if (isServerUnavailable(failure)) throw failure;
    if (!item) {
      tellWhyMissing(failure);
      leave();
      return;
    }
    // A link may have the id of another shop's item.
    if (item.restaurantId !== shopId) {
      leave();
      return;
    }
    if (item.forbidOmxChange) {
      leave();
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    dispatch(fillFromItem(item));
  };

  useLoadOptionsAndChannels();
  const [retry, hasFailed] = useLoad(async () => restaurantId && load(restaurantId), [restaurantId]);
  useEffect(() => {
    if (!restaurantId) return undefined;
    return () => {
      dispatch(resetEditMenuPage());
      if (isMartGetDefaultPhoto()) dispatch(eventDefaultMenuMartPhoto.resetDefaultPhoto());
    };
  }, [restaurantId, dispatch]);

  return {openedForm, hasFailed, retry};
}

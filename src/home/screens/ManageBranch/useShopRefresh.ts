import {useRef} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';

import {trackCheckManualOpen} from '../../homeTracker';
import {actionsHome} from '../../operations/home';
import type {usePopupPause} from '../../usePopupPause';

/** Delay between a reload of the shop and the page that asks staff whether the shop opens today. */
const QUESTION_DELAY_MS = 100;

/** `refreshShop` reloads the shop. Then it asks staff whether the shop opens today, if the platform wants to know. */
export function useShopRefresh(pausePopups: ReturnType<typeof usePopupPause>) {
  const dispatch = useAppDispatch();
  const isUnmounted = useUnmountCheck();
  /** Id of a shop whose staff couldn't be asked, since another page was in front. */
  const unaskedId = useRef<number>(undefined);

  const refreshShop = async () => {
    const mustAskStaff = await dispatch(actionsHome.reloadShop());
    if (!mustAskStaff) return;
    if (getCurrentRoute() !== 'manageBranch') {
      unaskedId.current = getStore().getState().restaurant.value?.id;
      return;
    }
    trackCheckManualOpen();
    setTimeout(() => {
      if (isUnmounted()) return;
      pausePopups();
      navigate('manualOpen');
    }, QUESTION_DELAY_MS);
  };

  /** Call this when staff return to the home. If they couldn't be asked before, `refreshShop` asks them now. */
  const askUnaskedStaff = (shopId?: number) => {
    if (unaskedId.current === shopId) fireAndForget(refreshShop());
    unaskedId.current = undefined;
  };
  return {refreshShop, askUnaskedStaff};
}

/*
 * When the component that uses this hook unmounts, a cleanup reads the store as it is at that
 * moment and resets the shop in it.
 */
import {useEffect, useEffectEvent} from 'react';

import {fireAndForget} from '@/base/fireAndForget';
import {setUnleashContext} from '@/config/flagClient';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import {getStore} from '@/store/current';
import {actionsRestaurant} from '@/store/operations/restaurant';

/** Leaves the shop when a user with several shops closes its home, unless the user has just opened another shop. */
export function useLeaveShopOnClose(businessId: number | undefined) {
  const leaveShop = useEffectEvent(() => {
    const {dispatch, getState} = getStore();
    if (getRemoteConfigValue('pendingCampaignsToastEnabled')) dispatch(actionsCampaign.resetCampaign());
    // If the store already holds another shop, the reset below would clear that one instead.
    const isStillManaged = getState().restaurant.value?.id === businessId;
    if (!selectHasOtherShops(getState()) || !isStillManaged) return;
    fireAndForget(setUnleashContext({userId: undefined}));
    dispatch(actionsRestaurant.reset());
  });
  // The empty list keeps the cleanup from running before the unmount, while the effect event still
  // sees the latest `businessId`.
  useEffect(() => () => leaveShop(), []);
}

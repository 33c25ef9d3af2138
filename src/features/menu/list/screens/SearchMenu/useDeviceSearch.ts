import {skipToken} from '@reduxjs/toolkit/query';
import {useMemo} from 'react';

import {useSearchLocalFeatureEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {menuListVariables, useGetMenuListQuery, useIsMenuItemCountExceedLimitQuery} from '@/shared/menu/menuListApi';
import {useUserId} from '@/store/currentReaders';

import {createMenuSearch} from './menuSearch';

/** Returns a search on the device. Undefined until the menu has loaded, and if it is too large. */
export function useDeviceSearch(businessId: number | undefined) {
  const userId = useUserId();
  const {maximumSearchLocalMenuItems: maxItems, searchThreshold} = useRemoteConfigValue('searchMenuLocalConfig');
  const isEnabled = useSearchLocalFeatureEnabled() && userId !== undefined && businessId !== undefined;
  const {currentData: isTooLarge} = useIsMenuItemCountExceedLimitQuery(
    isEnabled ? {userId, businessId, size: maxItems} : skipToken,
  );
  const {currentData: firstPage} = useGetMenuListQuery(
    isEnabled && !isTooLarge ? menuListVariables(userId, businessId) : skipToken,
    {refetchOnMountOrArgChange: true},
  );
  // If the request for `isTooLarge` has failed, a next page shows that the menu is too large: the first page has room
  // for `maxItems`.
  const menuList = isTooLarge || firstPage?.nextPage ? undefined : firstPage?.menuList;
  return useMemo(
    () =>
      menuList &&
      createMenuSearch(
        menuList.filter(({availableStatus}) => availableStatus !== 'TERMINATED'),
        searchThreshold,
      ),
    [menuList, searchThreshold],
  );
}

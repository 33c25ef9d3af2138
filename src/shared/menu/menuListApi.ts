import {getRemoteConfigValue} from '@/config/remoteConfig';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CoreMenuItemFieldsInListFragment,
  GetMenuItemsQueryVariables,
  IsMenuItemCountExceedingQueryVariables,
} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {selectUserId} from '@/store/selectUserId';
import {toQueryResult} from '@/store/toQueryResult';
import type {AppThunk} from '@/store/types';

type MenuList = {menuList: CoreMenuItemFieldsInListFragment[]; nextPage?: string | null};

/** Queries for the search on the device, which needs the whole menu in one list. */
export const menuListApi = baseApi.injectEndpoints({
  endpoints: builder => ({
    getMenuList: builder.query<MenuList, GetMenuItemsQueryVariables>({
      queryFn: variables =>
        toQueryResult(async () => {
          const {my} = await getGraphqlSdk().getMenuItems(variables);
          return {menuList: my.menu?.items?.data ?? [], nextPage: my.menu?.items?.nextPage};
        }),
      keepUnusedDataFor: 0,
    }),
    /** True if the menu has more than `size` items. A response without a result counts as true. */
    isMenuItemCountExceedLimit: builder.query<boolean, IsMenuItemCountExceedingQueryVariables>({
      queryFn: variables =>
        toQueryResult(
          async () => (await getGraphqlSdk().isMenuItemCountExceeding(variables)).my.IsMenuItemCountExceeding ?? true,
        ),
      keepUnusedDataFor: 3600,
    }),
  }),
});

export const {useGetMenuListQuery, useIsMenuItemCountExceedLimitQuery} = menuListApi;

/** The variables of `getMenuList`. One page has room for the largest menu that the device searches. */
export const menuListVariables = (userId: number, businessId: number) => ({
  userId,
  businessId,
  page: {size: getRemoteConfigValue('searchMenuLocalConfig').maximumSearchLocalMenuItems, token: ''},
});

/** Changes the cached `getMenuList` of the managed shop, if there is one. `change` may run twice. */
export const changeCachedMenuList =
  (change: (menuList: MenuList['menuList']) => MenuList['menuList']): AppThunk =>
  (dispatch, getState) => {
    const userId = selectUserId(getState());
    const businessId = getState().restaurant.value?.id;
    if (!userId || !businessId) return;
    const variables = menuListVariables(userId, businessId);
    const applyChange = () =>
      void dispatch(
        menuListApi.util.updateQueryData('getMenuList', variables, draft => {
          draft.menuList = change(draft.menuList);
        }),
      );
    applyChange();
    // The response to a request in flight may be older than the change.
    void dispatch(menuListApi.util.getRunningQueryThunk('getMenuList', variables))?.then(applyChange);
  };

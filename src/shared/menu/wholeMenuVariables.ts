import {getRemoteConfigValue} from '@/config/remoteConfig';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CoreMenuItemFieldsInListFragment,
  GetMenuItemsQueryVariables,
  IsMenuItemCountExceedingQueryVariables,
} from '@/services/graphql/types.generated';
import {baseApi} from '@/store/baseApi';
import {outcome} from '@/store/outcome';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';

type MenuList = {menuList: CoreMenuItemFieldsInListFragment[]; nextPage?: string | null};

/** The whole menu in one list, for a search on the device. */
export const menuListApi = baseApi.injectEndpoints({
  endpoints: builder => ({
    getMenuList: builder.query<MenuList, GetMenuItemsQueryVariables>({
      queryFn: variables =>
        outcome(async () => {
          const {my} = await getGraphqlSdk().getMenuItems(variables);
          return {menuList: my.menu?.items?.data ?? [], nextPage: my.menu?.items?.nextPage};
        }),
      keepUnusedDataFor: 0,
    }),
    /** Without an answer the menu counts as too large. */
    isMenuItemCountExceedLimit: builder.query<boolean, IsMenuItemCountExceedingQueryVariables>({
      queryFn: variables =>
        outcome(
          async () => (await getGraphqlSdk().isMenuItemCountExceeding(variables)).my.IsMenuItemCountExceeding ?? true,
        ),
      keepUnusedDataFor: 3600,
    }),
  }),
});

export const {useGetMenuListQuery, useIsMenuItemCountExceedLimitQuery} = menuListApi;

/** What the search screen asks for: a menu that is searched on the device fits into one page. */
export const wholeMenuVariables = (userId: number, businessId: number) => ({
  userId,
  businessId,
  page: {size: getRemoteConfigValue('searchMenuLocalConfig').maximumSearchLocalMenuItems, token: ''},
});

/** Changes the list of the business being managed, while a screen shows it. */
export const changeCachedMenuList =
  (change: (menuList: MenuList['menuList']) => MenuList['menuList'] | undefined): AppThunk =>
  (dispatch, getState) => {
    const userId = selectUserId(getState());
    const businessId = getState().restaurant.value?.id;
    if (!userId || !businessId) return;
    const variables = wholeMenuVariables(userId, businessId);
    const applyChange = () =>
      void dispatch(
        menuListApi.util.updateQueryData('getMenuList', variables, draft => {
          draft.menuList = change(draft.menuList) ?? draft.menuList;
        }),
      );
    applyChange();
    // An answer that is on its way may be older than the change.
    void dispatch(menuListApi.util.getRunningQueryThunk('getMenuList', variables))?.then(applyChange);
  };

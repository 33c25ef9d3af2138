import type {UnknownAction} from '@reduxjs/toolkit';

import {currentLocale} from '@/i18n/i18n';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {CrmCardFieldsFragment, CrmPointHistoryFieldsFragment} from '@/services/graphql/types.generated';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk, RootState} from '@/store/types';
import {eventCrmMember} from '../state/crmMember';

type Page<Item> = {entities: Item[]; nextToken?: string | null};

/** A list that the server sends page by page. `Filter`: the shop, and for the history the member. */
type PagedList<Item, Filter> = {
  /** Loads the page of `nextToken`, by default the first one. */
  load: (request: Filter & {userId: number; nextToken?: string}) => Promise<Page<Item> | null | undefined>;
  selectNextToken: (state: RootState) => string | null | undefined;
  setFetching: (isFetching: boolean) => UnknownAction;
  setNextToken: (token?: string | null) => UnknownAction;
  setItems: (items: Item[]) => UnknownAction;
  appendItems: (items: Item[]) => UnknownAction;
};

type PageLoad<Item> = AppThunk<Promise<Page<Item> | undefined>>;

function createPageLoaders<Item, Filter>(list: PagedList<Item, Filter>) {
  /** Each load of the first page begins a new version of the list. Responses for earlier versions are dropped. */
  let newestVersion = 0;

  const loadPage =
    (filter: Filter, version: number, nextToken?: string): PageLoad<Item> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'user id is not found.');
      const isStale = () => version !== newestVersion;
      dispatch(list.setFetching(true));
      try {
        const page = required(await failIfShopChanges(() => list.load({...filter, userId, nextToken})));
        // Another call has appended this page already, or the list was cleared.
        const isAlreadyAppended = nextToken !== undefined && nextToken !== list.selectNextToken(getState());
        if (isStale() || isAlreadyAppended) return undefined;
        dispatch(nextToken ? list.appendItems(page.entities) : list.setItems(page.entities));
        dispatch(list.setNextToken(page.nextToken));
        return page;
      } finally {
        if (!isStale()) dispatch(list.setFetching(false));
      }
    };

  return {
    loadFirst(filter: Filter): PageLoad<Item> {
      newestVersion++;
      return loadPage(filter, newestVersion);
    },

    loadMore:
      (filter: Filter): PageLoad<Item> =>
      async (dispatch, getState) => {
        const nextToken = list.selectNextToken(getState());
        return nextToken ? dispatch(loadPage(filter, newestVersion, nextToken)) : undefined;
      },
  };
}

const members = createPageLoaders<CrmCardFieldsFragment, {businessId: string}>({
  load: async request => (await getGraphqlSdk().getCRMCards(request)).my?.crmCards,
  selectNextToken: ({crmMember}) => crmMember.value.nextMember,
  setFetching: eventCrmMember.setCRMMemberFetching,
  setNextToken: eventCrmMember.setNextMember,
  // In spite of its name, this action replaces the list. So does `getMemberHistory`.
  setItems: eventCrmMember.getMember,
  appendItems: eventCrmMember.appendMember,
});

const history = createPageLoaders<CrmPointHistoryFieldsFragment, {businessId: string; phoneNumber: string}>({
  load: async request =>
    (await getGraphqlSdk().getCrmCardHistory({...request, locale: currentLocale()})).my?.crmCardHistory,
  selectNextToken: ({crmMember}) => crmMember.value.nextMemberHistory,
  setFetching: eventCrmMember.setCRMHistoryFetching,
  setNextToken: eventCrmMember.setNextMemberHistory,
  setItems: eventCrmMember.getMemberHistory,
  appendItems: eventCrmMember.appendMemberHistory,
});

/** Loads the members of a reward card, and the point history of one member. `businessId`: the shop's public id. */
export const actionsCRMMember = {
  getMembers: (businessId: string) => members.loadFirst({businessId}),
  loadMoreMembers: (businessId: string) => members.loadMore({businessId}),
  getMemberHistory: (businessId: string, phoneNumber: string) => history.loadFirst({businessId, phoneNumber}),
  loadHistoryMore: (businessId: string, phoneNumber: string) => history.loadMore({businessId, phoneNumber}),
};

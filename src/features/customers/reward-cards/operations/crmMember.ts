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

type List<Item, Question> = {
  ask: (question: Question & {userId: number; nextToken?: string}) => Promise<Page<Item> | null | undefined>;
  selectToken: (state: RootState) => string | null | undefined;
  setFetching: (isFetching: boolean) => UnknownAction;
  setNextToken: (token?: string | null) => UnknownAction;
  set: (items: Item[]) => UnknownAction;
  append: (items: Item[]) => UnknownAction;
};

type Load<Item> = AppThunk<Promise<Page<Item> | undefined>>;

/** A list that comes page by page. Whoever asks for its first page anew wants no earlier answer any more. */
function pagedList<Item, Question>({ask, selectToken, setFetching, setNextToken, set, append}: List<Item, Question>) {
  let newest = 0;

  const load =
    (question: Question, number: number, nextToken?: string): Load<Item> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'user id is not found.');
      dispatch(setFetching(true));
      try {
        const page = required(await failIfShopChanges(() => ask({...question, userId, nextToken})));
        if (number !== newest || (nextToken && nextToken !== selectToken(getState()))) return undefined;
        dispatch(nextToken ? append(page.entities) : set(page.entities));
        dispatch(setNextToken(page.nextToken));
        return page;
      } finally {
        if (number === newest) dispatch(setFetching(false));
      }
    };

  return {
    first: (question: Question) => load(question, ++newest),

    more:
      (question: Question): Load<Item> =>
      async (dispatch, getState) => {
        const nextToken = selectToken(getState());
        return nextToken ? dispatch(load(question, newest, nextToken)) : undefined;
      },
  };
}

const members = pagedList<CrmCardFieldsFragment, {businessId: string}>({
  ask: async question => (await getGraphqlSdk().getCRMCards(question)).my?.crmCards,
  selectToken: ({crmMember}) => crmMember.value.nextMember,
  setFetching: eventCrmMember.setCRMMemberFetching,
  setNextToken: eventCrmMember.setNextMember,
  set: eventCrmMember.getMember,
  append: eventCrmMember.appendMember,
});

const history = pagedList<CrmPointHistoryFieldsFragment, {businessId: string; phoneNumber: string}>({
  ask: async question =>
    (await getGraphqlSdk().getCrmCardHistory({...question, locale: currentLocale()})).my?.crmCardHistory,
  selectToken: ({crmMember}) => crmMember.value.nextMemberHistory,
  setFetching: eventCrmMember.setCRMHistoryFetching,
  setNextToken: eventCrmMember.setNextMemberHistory,
  set: eventCrmMember.getMemberHistory,
  append: eventCrmMember.appendMemberHistory,
});

/** The members of a reward card, and what happened to the points of one of them. `businessId` is the public id. */
export const actionsCRMMember = {
  getMembers: (businessId: string) => members.first({businessId}),
  loadMoreMembers: (businessId: string) => members.more({businessId}),
  getMemberHistory: (businessId: string, phoneNumber: string) => history.first({businessId, phoneNumber}),
  loadHistoryMore: (businessId: string, phoneNumber: string) => history.more({businessId, phoneNumber}),
};

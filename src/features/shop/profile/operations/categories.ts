import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import type {BusinessUiMode} from '@/store/business';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventCategories} from '../state/categories';

/** The server keeps the categories of restaurants and of grocery shops in separate domains. */
const domainIds: Record<BusinessUiMode, number> = {FOOD: 1, CLOUD_KITCHEN: 1, MART: 5};

export const getCategoryDomainId = (type: BusinessUiMode) => domainIds[type];

export const actionsCategories = {
  /** Loads the categories for a type of business. */
  getCategories:
    (type: BusinessUiMode): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const variables = {userId: requireUserId(getState()), domainIds: [getCategoryDomainId(type)]};
      const [response] = await execPromise(
        whileFetching(dispatch, eventCategories.isFetching, () =>
          failIfShopChanges(() => getGraphqlSdk().getBusinessCategories(variables)),
        ),
      );
      // Undefined after a failure: the old categories then stay.
      dispatch(eventCategories.setCategories(response?.my?.businessCategories));
    },
};

import {isFeatureFlagEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetAllEpaymentStatusQuery, GetGpContractVersionQuery} from '@/services/graphql/types.generated';
import {businessSelectors} from '@/store/businessSelectors';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {actionsPopup} from '@/store/operations/popup';
import {reloadWithRetry} from '@/store/operations/reloadWithRetry';
import {requireUserId} from '@/store/requireUserId';
import type {ResponsePart} from '@/store/responsePart';
import {required} from '@/store/serverAnswer';
import {PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventEPayment, mayOpenContractPage} from '../state/ePayment';

type ContractVersion = ResponsePart<GetGpContractVersionQuery, ['my', 'gpContractVersion']>;

/** Load the contracts between a shop and the platform, and not only the one for electronic payment. */
export const actionsEpayment = {
  /** Loads all contracts of a shop. */
  getAllEpaymentStatus:
    (publicId: string): AppThunk<Promise<GetAllEpaymentStatusQuery['my']>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const response = await whileFetching(dispatch, eventEPayment.setEpaymentFetching, () =>
        failIfShopChanges(() => getGraphqlSdk().getAllEpaymentStatus({userId, restaurantId: publicId})),
      );
      const my = required(response.my);
      dispatch(eventEPayment.setEpayment(my));
      return my;
    },

  /** Reloads the contracts after the user has signed something on a web page. Retries until that works. */
  reloadContracts: () =>
    reloadWithRetry(({businessInformation: {publicId}}) => actionsEpayment.getAllEpaymentStatus(publicId)),

  /** Loads whether the managed shop has a new contract version to accept. */
  loadContractVersionWithoutPopup: (): AppThunk<Promise<ContractVersion | undefined>> => async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'UserId not found');
    const omxEmail = getState().userSettings.value?.email;
    const publicId = getState().restaurant.value?.businessInformation?.publicId;
    if (!omxEmail || !publicId) return undefined;

    const restaurantList = businessSelectors
      .allBusinessList(getState())
      .map(({businessInformation}) => businessInformation.id);
    return whileFetching(dispatch, eventEPayment.setGpContractVersionFetching, async () => {
      const {my} = await failIfShopChanges(() =>
        getGraphqlSdk().getGPContractVersion({userId, restaurantId: publicId, omxEmail, restaurantList}),
      );
      const version = required(my.gpContractVersion);
      dispatch(eventEPayment.setGPContractVersion(version));
      return version;
    });
  },

  /** Like `loadContractVersionWithoutPopup`, but a popup leads to the page with the new version. */
  getGPContractVersion: (): AppThunk<Promise<ContractVersion | undefined>> => async (dispatch, getState) => {
    const version = await dispatch(actionsEpayment.loadContractVersionWithoutPopup());
    // With this flag, the home screen opens the contract itself, so no popup shows.
    const hasPopup = !isFeatureFlagEnabled('dpq.omx-app.novate-gp-contract.allowed-version');
    if (version?.show_banner && hasPopup && mayOpenContractPage(getState()))
      dispatch(actionsPopup.show(PopupName.gpContractVersion));
    return version;
  },

  /** Stores that no addendum has to be announced. That is always so, and needs no request. */
  checkAddendum:
    (_businessId: number): AppThunk<Promise<{shouldShowAddendum: boolean}>> =>
    async dispatch => {
      const record = {shouldShowAddendum: false};
      dispatch(eventEPayment.setCheckAddendum(record));
      return record;
    },
};

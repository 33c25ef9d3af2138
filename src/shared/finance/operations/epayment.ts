import {isFeatureFlagEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetAllEpaymentStatusQuery, GetGpContractVersionQuery} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';
import {businessSelectors} from '@/store/businessSelectors';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {actionsPopup} from '@/store/operations/popup';
import {reloadWithRetry} from '@/store/operations/reloadWithRetry';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import {PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

import {eventEPayment, mayRetryContractPage} from '../state/ePayment';

type ContractVersion = AnswerPart<GetGpContractVersionQuery, ['my', 'gpContractVersion']>;

/** The contracts between a business and the platform. */
export const actionsEpayment = {
  /** Loads the business's contracts by its public id. */
  getAllEpaymentStatus:
    (restaurantId: string): AppThunk<Promise<GetAllEpaymentStatusQuery['my']>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const response = await whileFetching(dispatch, eventEPayment.setEpaymentFetching, () =>
        failIfShopChanges(() => getGraphqlSdk().getAllEpaymentStatus({userId, restaurantId})),
      );
      const my = required(response.my);
      dispatch(eventEPayment.setEpayment(my));
      return my;
    },

  /** After something was signed or handed in on the platform's page. */
  showSigned: () =>
    reloadWithRetry(({businessInformation: {publicId}}) => actionsEpayment.getAllEpaymentStatus(publicId)),

  /** Asks whether the business being managed has a new version of its contract to accept. */
  loadGPContractVersion: (): AppThunk<Promise<ContractVersion | undefined>> => async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'UserId not found');
    const omxEmail = getState().userSettings.value?.email;
    const restaurantId = getState().restaurant.value?.businessInformation?.publicId;
    if (!omxEmail || !restaurantId) return undefined;

    const restaurantList = businessSelectors
      .allBusinessList(getState())
      .map(({businessInformation}) => businessInformation.id);
    return whileFetching(dispatch, eventEPayment.setGpContractVersionFetching, async () => {
      const {my} = await failIfShopChanges(() =>
        getGraphqlSdk().getGPContractVersion({userId, restaurantId, omxEmail, restaurantList}),
      );
      const version = required(my.gpContractVersion);
      dispatch(eventEPayment.setGPContractVersion(version));
      return version;
    });
  },

  /** The same, and tells of it. */
  getGPContractVersion: (): AppThunk<Promise<ContractVersion | undefined>> => async (dispatch, getState) => {
    const version = await dispatch(actionsEpayment.loadGPContractVersion());
    // With the flag on the home opens the contract's page by itself.
    const hasPopup = !isFeatureFlagEnabled('dpq.omx-app.novate-gp-contract.allowed-version');
    if (version?.show_banner && hasPopup && mayRetryContractPage(getState()))
      dispatch(actionsPopup.show(PopupName.gpContractVersion));
    return version;
  },

  /** No business has an addendum to sign any more. */
  checkAddendum:
    (_businessId: number): AppThunk<Promise<{shouldShowAddendum: boolean}>> =>
    async dispatch => {
      const record = {shouldShowAddendum: false};
      dispatch(eventEPayment.setCheckAddendum(record));
      return record;
    },
};

import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  CrmCardFieldsFragment,
  CrmPointEarnInput,
  CrmPointRedemptionCodeWithPhoneInput,
} from '@/services/graphql/types.generated';
import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {eventCrm} from '../state/crm';
import {whileCrmBusy} from './whileCrmBusy';

/** Load members of the reward card, and change their points. */
export const crmMembers = {
  /** Gives points to a member. Returns the member's card. The caller shows failures. */
  setEarnPoint: (input: CrmPointEarnInput): AppThunk<Promise<CrmCardFieldsFragment>> =>
    whileCrmBusy(async () =>
      required((await getGraphqlSdk().crmPointEarn({in: input}, {showDefaultAlert: false})).crmPointEarn),
    ),

  /**
   * Redeems a member's code. If the code doesn't exist, fails with the status code "404". The caller shows failures.
   */
  setBurnPoint:
    (input: CrmPointRedemptionCodeWithPhoneInput): AppThunk<Promise<void>> =>
    dispatch =>
      dispatch(
        whileCrmBusy(async () => {
          const options = {showDefaultAlert: false};
          const response = await getGraphqlSdk().crmPointRedemptionCodeWithPhone({in: input}, options);
          dispatch(eventCrm.setBurnPoint(required(response.crmPointRedemptionCodeWithPhone)));
        }),
      ),

  /** Loads a member's card. Fails with the status code "404" if the phone number has none. */
  findMember:
    (businessId: string, phoneNumber: string): AppThunk<Promise<CrmCardFieldsFragment>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      return dispatch(
        whileCrmBusy(async () => {
          const {my} = await failIfShopChanges(() => getGraphqlSdk().getCrmCard({userId, businessId, phoneNumber}));
          const card = required(my.crmCard);
          dispatch(eventCrm.findMember(card));
          return card;
        }),
      );
    },
};

import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {Business} from '@/store/business';
import {actionsChain} from '@/store/operations/chain';
import {required} from '@/store/serverAnswer';
import {eventRestaurant} from '@/store/state/restaurant';
import type {AppThunk} from '@/store/types';

/** Approves the menu of the managed shop, if its onboarding is complete and its GP contract is enabled. */
export const approveMenu = (): AppThunk<Promise<Business | undefined>> => async (dispatch, getState) => {
  const business = getState().restaurant.value;
  const isReady = business?.onboardingSuccess && business.businessInformation?.grossProfitInformation?.enabled;
  if (!isReady || business.menuApproved) return;
  const change = {businessId: business.id, menuApproved: true};
  required((await getGraphqlSdk().menuApproveUpdate({in: change}, {showDefaultAlert: false})).menuApproveUpdate);
  const managed = getState().restaurant.value;
  const isStillManaged = managed?.id === business.id;
  const approved = {...(isStillManaged ? managed : business), menuApproved: true};
  dispatch(actionsChain.updateBusinessInChain(approved));
  // Not with `actionsRestaurant.set`: this would also change the branch that the order list shows.
  if (isStillManaged) dispatch(eventRestaurant.setRestaurant(approved));
  return approved;
};

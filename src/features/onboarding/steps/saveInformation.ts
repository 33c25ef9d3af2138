import {showFailure} from '@/base/showFailure';
import type {Business} from '@/store/business';
import {actionsChain} from '@/store/operations/chain';
import type {AppThunk} from '@/store/types';

/**
 * Saves a part of the shop's profile, and tells a failure wherever the user is by then: some steps don't wait for it.
 * Where the form began with what the shop had, `before` lets a text be emptied. Resolves with whether it is saved.
 */
export const saveInformation =
  (
    input: {id: number; [part: string]: unknown},
    before?: Business['businessInformation'],
  ): AppThunk<Promise<boolean>> =>
  async dispatch => {
    try {
      await dispatch(actionsChain.restaurantInformationUpdate(input, before));
      return true;
    } catch (failure) {
      showFailure(failure);
      return false;
    }
  };

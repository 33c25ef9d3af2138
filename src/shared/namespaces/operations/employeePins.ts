import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import {eventEmployeeList} from '@/store/state/namespace';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';

/** Operations on the PINs of employees. */
export const employeePins = {
  /** Returns a PIN that is free in the namespace with this id. */
  randomPin:
    (id: string): AppThunk<Promise<string | undefined>> =>
    async (_dispatch, getState) => {
      const userId = requireUserId(getState());
      const {my} = await getGraphqlSdk().randomPin({userId, id});
      return my?.namespace?.randomPin?.pin;
    },

  /**
   * Returns whether the PIN is free. Undefined if the server hasn't checked it, after too many requests. The caller has
   * to tell the user about this, and about failures.
   */
  validatePin:
    (namespaceId: string, pin: string): AppThunk<Promise<{valid: boolean} | undefined>> =>
    async () =>
      (await getGraphqlSdk().employeeCheckPin({namespaceId, pin}, {showDefaultAlert: false})).employeeCheckPin ??
      undefined,

  updateEmployeePin:
    (userId: number, namespaceId: string, pin: string): AppThunk<Promise<void>> =>
    dispatch =>
      whileFetching(dispatch, eventEmployeeList.isFetching, async () => {
        required((await getGraphqlSdk().updateEmployeePin({userId, namespaceId, pin})).employeeUpdate);
      }),
};

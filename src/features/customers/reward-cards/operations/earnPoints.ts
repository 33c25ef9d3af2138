import type {CrmPointEarnInput} from '@/services/graphql/types.generated';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import type {AppThunk} from '@/store/types';
import {createSender} from './createSender';

type BillWithoutRefs = Omit<CrmPointEarnInput, 'transactionRef' | 'billRef'>;

const sendBill = createSender<CrmPointEarnInput>();

/** Gives a member the points for a bill, only once even after a timeout. Returns false if that fails. */
export const earnPoints =
  (input: BillWithoutRefs): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const key = [input.businessId, input.phoneNumber, input.transactionAmount].join();
    const createBill = () => ({...input, transactionRef: crypto.randomUUID(), billRef: crypto.randomUUID()});
    const [saved] = await sendBill(key, createBill, bill => dispatch(actionsCRM.setEarnPoint(bill)));
    return Boolean(saved);
  };

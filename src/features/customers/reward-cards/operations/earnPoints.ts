import {execPromise} from '@/base/execPromise';
import {isUnanswered} from '@/services/graphql/errors';
import type {CrmPointEarnInput} from '@/services/graphql/types.generated';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import type {AppThunk} from '@/store/types';

type BillWithoutRefs = Omit<CrmPointEarnInput, 'transactionRef' | 'billRef'>;

/** Within this time, the same amount for the same member counts as a retry. */
const RETRY_PERIOD_MS = 10 * 60_000;

/**
 * Bills whose request got no response. The server may have given the points all the same. A retry sends the same
 * references, so that the server gives the points only once.
 */
const unansweredBills = new Map<string, {bill: CrmPointEarnInput; firstSentAt: number}>();

/** Gives a member the points for a bill, only once even after a timeout. Returns false if that fails. */
export const earnPoints =
  (input: BillWithoutRefs): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const key = [input.businessId, input.phoneNumber, input.transactionAmount].join();
    const now = Date.now();
    const earlier = unansweredBills.get(key);
    const isRetry = earlier !== undefined && now - earlier.firstSentAt < RETRY_PERIOD_MS;
    const attempt = isRetry
      ? earlier
      : {bill: {...input, transactionRef: crypto.randomUUID(), billRef: crypto.randomUUID()}, firstSentAt: now};
    unansweredBills.set(key, attempt);
    const [saved, failure] = await execPromise(dispatch(actionsCRM.setEarnPoint(attempt.bill)));
    if (!isUnanswered(failure)) unansweredBills.delete(key);
    return Boolean(saved);
  };

import {execPromise} from '@/base/execPromise';
import {isUnanswered} from '@/services/graphql/errors';
import type {CrmPointEarnInput} from '@/services/graphql/types.generated';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import type {AppThunk} from '@/store/types';

type Bill = Omit<CrmPointEarnInput, 'transactionRef' | 'billRef'>;

/** Milliseconds. The same amount for the same member after that is another bill, not another try. */
const REMEMBERED = 10 * 60_000;

/** The points may be on the card, and only the answer was lost: by its references the server knows the bill again. */
const unanswered = new Map<string, {bill: CrmPointEarnInput; since: number}>();

/** Gives a member the points for a bill, once however often it is sent. Tells whether that is done. */
export const earnPoints =
  (input: Bill): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const key = [input.businessId, input.phoneNumber, input.transactionAmount].join();
    const now = Date.now();
    const lost = unanswered.get(key);
    const sent =
      lost && now - lost.since < REMEMBERED
        ? lost
        : {bill: {...input, transactionRef: crypto.randomUUID(), billRef: crypto.randomUUID()}, since: now};
    unanswered.set(key, sent);
    const [saved, failure] = await execPromise(dispatch(actionsCRM.setEarnPoint(sent.bill)));
    if (!isUnanswered(failure)) unanswered.delete(key);
    return Boolean(saved);
  };

import {showFailureWithTitle} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import type {CrmPointEarnInput} from '@/services/graphql/types.generated';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import type {AppThunk} from '@/store/types';
import {createSender} from './createSender';

type BillWithoutRefs = Omit<CrmPointEarnInput, 'transactionRef' | 'billRef'>;

const sendBill = createSender<CrmPointEarnInput>();

/**
 * Gives a member the points for a bill, only once even after a timeout. Returns false if that fails. The error popup
 * then names the member, since staff may have opened the next customer's card meanwhile.
 */
export const earnPoints =
  (input: BillWithoutRefs, memberName: string): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const key = [input.businessId, input.phoneNumber, input.transactionAmount].join();
    const createBill = () => ({...input, transactionRef: crypto.randomUUID(), billRef: crypto.randomUUID()});
    const [saved, failure] = await sendBill(key, createBill, bill => dispatch(actionsCRM.setEarnPoint(bill)));
    if (!saved) showFailureWithTitle(`${memberName}: ${t('common.errorPopup.title')}`, failure);
    return Boolean(saved);
  };

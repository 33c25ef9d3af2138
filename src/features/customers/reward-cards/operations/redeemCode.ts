import {getFrontRouteKey, navigate} from '@/base/navigate';
import {showFailure} from '@/base/showFailure';
import {trackEvent} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {isNotFound} from '@/services/graphql/errors';
import type {CrmPointRedemptionCodeWithPhoneInput} from '@/services/graphql/types.generated';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {createSender} from './createSender';

export const CODE_LENGTH = 6;

type Input = Omit<CrmPointRedemptionCodeWithPhoneInput, 'billRef'>;

/** Only the reference is kept for a retry: staff may enter the code on another page, which adds the phone number. */
const sendCode = createSender<string>();

/**
 * Redeems a member's code, and opens the receipt. Shows failures, except an unknown code, which the form shows. If staff
 * have opened another page meanwhile, an alert shows the result there. `page` is for tracking: "main" is the counter,
 * "tab" a member's page.
 */
export const redeemCode =
  (input: Input, page: 'main' | 'tab'): AppThunk<Promise<'redeemed' | 'unknown' | 'failed'>> =>
  async (dispatch, getState) => {
    trackEvent('reward_redeem', {page});
    const openerKey = getFrontRouteKey();
    const key = [input.businessId, input.code].join();
    const createBillRef = () => crypto.randomUUID();
    const [, failure] = await sendCode(key, createBillRef, billRef =>
      dispatch(actionsCRM.setBurnPoint({...input, billRef})),
    );
    // Staff may have opened another page, such as an order or the next customer's card.
    const isOpenerInFront = getFrontRouteKey() === openerKey;
    if (isNotFound(failure)) {
      if (!isOpenerInFront) dispatch(actionsAlert.setCustomAlert(t('rewardCard.code_unknown', {code: input.code})));
      return 'unknown';
    }
    if (failure) {
      showFailure(failure);
      return 'failed';
    }
    // Read the store now: the response for another customer replaces this record, and a notice of another shop clears it.
    const receipt = getState().crm.value.point.redeem;
    if (isOpenerInFront) {
      navigate('rewardcardRedeem', {receipt});
    } else {
      // Staff stay on the other page, but have to know which customer gets what.
      const {card, item} = receipt?.redemption ?? {};
      const customer = card?.member?.name || card?.phoneNumber.number;
      const summary = [customer, item?.name].filter(Boolean).join(': ');
      dispatch(actionsAlert.setCustomAlert(t('rewardCard.success'), summary));
    }
    return 'redeemed';
  };

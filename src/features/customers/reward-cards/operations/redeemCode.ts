import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, navigate} from '@/base/navigate';
import {showFailure} from '@/base/showFailure';
import {trackEvent} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {isNotFound, isUnanswered} from '@/services/graphql/errors';
import type {CrmPointRedemptionCodeWithPhoneInput} from '@/services/graphql/types.generated';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

export const CODE_LENGTH = 6;

type Input = Omit<CrmPointRedemptionCodeWithPhoneInput, 'billRef'>;

/** Within this time, the same code counts as a retry. Later, another customer may have the same code. */
const RETRY_PERIOD_MS = 10 * 60_000;

/**
 * Redemptions whose request got no response. The server may have taken the points all the same. A retry sends the same
 * `billRef`, so that the server takes the points only once.
 */
const unansweredRedemptions = new Map<string, {billRef: string; firstSentAt: number}>();

/**
 * Redeems a member's code, and opens the receipt. Shows failures, except an unknown code, which the form shows. `page`
 * is for tracking: "main" is the counter, "tab" a member's page.
 */
export const redeemCode =
  (input: Input, page: 'main' | 'tab'): AppThunk<Promise<'redeemed' | 'unknown' | 'failed'>> =>
  async (dispatch, getState) => {
    trackEvent('reward_redeem', {page});
    const opener = getCurrentRoute();
    const key = [input.businessId, input.code].join();
    const now = Date.now();
    const earlier = unansweredRedemptions.get(key);
    const isRetry = earlier !== undefined && now - earlier.firstSentAt < RETRY_PERIOD_MS;
    const attempt = isRetry ? earlier : {billRef: crypto.randomUUID(), firstSentAt: now};
    unansweredRedemptions.set(key, attempt);
    const [, failure] = await execPromise(dispatch(actionsCRM.setBurnPoint({...input, billRef: attempt.billRef})));
    if (!isUnanswered(failure)) unansweredRedemptions.delete(key);
    if (isNotFound(failure)) return 'unknown';
    if (failure) {
      showFailure(failure);
      return 'failed';
    }
    if (getCurrentRoute() === opener) {
      navigate('rewardcardRedeem');
    } else {
      // Staff have opened another page, such as an order. They stay there, but have to know what the customer gets.
      const gift = getState().crm.value.point.redeem?.redemption?.item.name;
      dispatch(actionsAlert.setCustomAlert(t('rewardCard.success'), gift ?? ''));
    }
    return 'redeemed';
  };

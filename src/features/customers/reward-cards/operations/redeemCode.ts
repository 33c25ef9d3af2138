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

/** Every code has so many digits. */
export const CODE_LENGTH = 6;

type Input = Omit<CrmPointRedemptionCodeWithPhoneInput, 'billRef'>;

/** The points may be spent, and only the answer was lost: by its reference the server knows the redemption again. */
let unanswered: CrmPointRedemptionCodeWithPhoneInput | undefined;

/** Redeems a member's code, once for each call, and shows the receipt. Only an unknown code is left to its form to tell. */
export const redeemCode =
  (input: Input, page: 'main' | 'tab'): AppThunk<Promise<'redeemed' | 'unknown' | 'failed'>> =>
  async (dispatch, getState) => {
    trackEvent('reward_redeem', {page});
    const opener = getCurrentRoute();
    const isRepeated = unanswered?.code === input.code && unanswered.businessId === input.businessId;
    const redemption = {...input, billRef: (isRepeated && unanswered?.billRef) || crypto.randomUUID()};
    const [, failure] = await execPromise(dispatch(actionsCRM.setBurnPoint(redemption)));
    unanswered = isUnanswered(failure) ? redemption : undefined;
    if (!failure) {
      if (getCurrentRoute() === opener) {
        navigate('rewardcardRedeem');
      } else {
        // Staff who have gone on to an order stay there, but read what the waiting customer gets.
        const gift = getState().crm.value.point.redeem?.redemption?.item.name;
        dispatch(actionsAlert.setCustomAlert(t('rewardCard.success'), gift ?? ''));
      }
      return 'redeemed';
    }
    if (isNotFound(failure)) return 'unknown';
    showFailure(failure);
    return 'failed';
  };

import {useRef, useState} from 'react';
import {Keyboard} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {trackEvent} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {CrmCardFieldsFragment, CrmPointEarnInput} from '@/services/graphql/types.generated';
import {isUnanswered} from '@/shared/reward-cards/failures';
import {actionsCRM} from '@/shared/reward-cards/operations/crm';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useBackTo} from '@/ui/useBackTo';

import {noNumber} from '../../terms';

type Bill = {card: CrmCardFieldsFragment; businessId: string; bahtToPointRatio: number};

/** The amount of a bill as it is typed, the points for it, and their way to the card. */
export function useEarning({card, businessId, bahtToPointRatio}: Bill) {
  const dispatch = useAppDispatch();
  const backTo = useBackTo('rewardcardMain');
  const [amount, setAmount] = useState('');
  const unanswered = useRef<CrmPointEarnInput>(undefined);
  // A lone "." is no number yet.
  const points = Math.floor((Number(amount) || 0) / (bahtToPointRatio || 1));

  const [save, isSaving] = useOneAtATime(async () => {
    Keyboard.dismiss();
    trackEvent('reward_earn');
    if (!/^[1-9]/.test(amount)) {
      const {title, message} = noNumber();
      dispatch(actionsAlert.setCustomAlert(title, message));
      return;
    }
    const transactionAmount = Math.floor(Number(amount));
    // The points may be on the card, and only the answer was lost: by its references the server knows the bill again.
    const lost = unanswered.current;
    const bill = (lost?.transactionAmount === transactionAmount && lost) || {
      transactionRef: crypto.randomUUID(),
      transactionAmount,
      billRef: crypto.randomUUID(),
      phoneNumber: card.phoneNumber.number,
      earnedAmount: points,
      businessId,
    };
    const [saved, failure] = await execPromise(dispatch(actionsCRM.setEarnPoint(bill)));
    unanswered.current = isUnanswered(failure) ? bill : undefined;
    // A failure has been shown.
    if (!saved) return;
    // However the message goes away: the bill can't be saved again.
    setAmount('');
    const added = t('rewardCard.save_point_popup_des', {
      number: formatNumber(points, '0,0'),
      pointUnit: points < 2 ? 'point' : 'points',
      name: card.member?.name || card.phoneNumber.number,
    });
    const done = {text: t('rewardCard.close'), onPress: () => backTo()};
    dispatch(actionsAlert.setCustomAlert(t('rewardCard.save_point_popup'), added, [done]));
  });
  return {amount, setAmount, points, save, isSaving};
}

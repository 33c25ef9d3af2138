import {useState} from 'react';
import {Keyboard} from 'react-native';

import {trackEvent} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useBackTo} from '@/ui/useBackTo';

import {earnPoints} from '../../operations/earnPoints';
import {invalidNumberFault} from '../../terms';

type Bill = {card: CrmCardFieldsFragment; businessId: string; bahtToPointRatio: number};

/** The amount of a bill as it is typed, the points for it, and their way to the card. */
export function useEarnPoints({card, businessId, bahtToPointRatio}: Bill) {
  const dispatch = useAppDispatch();
  const backTo = useBackTo('rewardcardMain');
  const [amount, setAmount] = useState('');
  // A lone "." is no number yet.
  const points = Math.floor((Number(amount) || 0) / (bahtToPointRatio || 1));

  const [save, isSaving] = useOneAtATime(async () => {
    Keyboard.dismiss();
    trackEvent('reward_earn');
    if (!/^[1-9]/.test(amount)) {
      const {title, message} = invalidNumberFault();
      dispatch(actionsAlert.setCustomAlert(title, message));
      return;
    }
    const bill = {
      transactionAmount: Math.floor(Number(amount)),
      phoneNumber: card.phoneNumber.number,
      earnedAmount: points,
      businessId,
    };
    // A failure has been shown.
    if (!(await dispatch(earnPoints(bill)))) return;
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

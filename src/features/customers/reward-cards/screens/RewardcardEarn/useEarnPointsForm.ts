/*
 * Turns the typed amount of a bill into points and saves them on the member's card. The amount
 * stays text, and the points are worked out from it on each render, so the two can't disagree.
 * `save` checks the amount, dispatches `earnPoints`, and only after a success empties the field
 * and shows the summary.
 */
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
import {numberError} from '../../cardSettings';
import {earnPoints} from '../../operations/earnPoints';

type Options = {card: CrmCardFieldsFragment; businessId: string; bahtToPointRatio: number};

/** The form that gives a member points for a bill. */
export function useEarnPointsForm({card, businessId, bahtToPointRatio}: Options) {
  const dispatch = useAppDispatch();
  const backTo = useBackTo('rewardcardMain');
  const [amount, setAmount] = useState('');
  // The user may have typed only ".", which is no number.
  const points = Math.floor((Number(amount) || 0) / (bahtToPointRatio || 1));

  const [save, isSaving] = useOneAtATime(async () => {
    Keyboard.dismiss();
    trackEvent('reward_earn');
    // The amount must start with a digit from 1 to 9. This stops "", "." and "0.5", which would
    // otherwise be saved as a bill of 0.
    if (!/^[1-9]/.test(amount)) {
      const {title, message} = numberError();
      dispatch(actionsAlert.setCustomAlert(title, message));
      return;
    }
    // With "250.75" and a ratio of 25, the bill has the amount 250 and earns 10 points. With "10"
    // it is still saved, with 0 points.
    const bill = {
      transactionAmount: Math.floor(Number(amount)),
      phoneNumber: card.phoneNumber.number,
      earnedAmount: points,
      businessId,
    };
    const name = card.member?.name || card.phoneNumber.number;
    // After a failure the amount stays in the field, so staff can try again.
    if (!(await dispatch(earnPoints(bill, name)))) return;
    // Staff can close the alert without its button. The empty field then prevents a second save.
    setAmount('');
    // `points` is still the value from the render in which the save began, so emptying the field
    // doesn't turn it into 0 here.
    const summary = t('rewardCard.save_point_popup_des', {
      number: formatNumber(points, '0,0'),
      pointUnit: points < 2 ? 'point' : 'points',
      name,
    });
    const closeButton = {text: t('rewardCard.close'), onPress: () => backTo()};
    dispatch(actionsAlert.setCustomAlert(t('rewardCard.save_point_popup'), summary, [closeButton]));
  });
  return {amount, setAmount, points, save, isSaving};
}

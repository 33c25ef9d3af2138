/*
 * Holds the typed code for one member's card and redeems it. Of the results, only 'unknown' leaves
 * a trace here, as the flag behind the field's error; any other result clears that flag.
 */
import {useState} from 'react';

import {useOneAtATime} from '@/base/useOneAtATime';
import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {useAppDispatch} from '@/store/hooks';

import {CODE_LENGTH, redeemCode} from '../../operations/redeemCode';

export function useRedeemForm({card, businessId}: {card: CrmCardFieldsFragment; businessId: string}) {
  const dispatch = useAppDispatch();
  const [code, setCode] = useState('');
  const [isUnknown, setUnknown] = useState(false);

  // Sends the card's phone number along, unlike the counter page, which redeems with the code
  // alone.
  const [redeem, isRedeeming] = useOneAtATime(async () => {
    const phoneNumber = card.phoneNumber.number;
    setUnknown((await dispatch(redeemCode({businessId, code, phoneNumber}, 'tab'))) === 'unknown');
  });
  // The error belongs to the code that was sent, so it goes as soon as the text changes.
  const changeCode = (typed: string) => {
    setCode(typed);
    setUnknown(false);
  };
  return {code, changeCode, isComplete: code.length === CODE_LENGTH, isUnknown, redeem, isRedeeming};
}

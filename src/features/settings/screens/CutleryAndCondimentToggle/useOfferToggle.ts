import {useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {showFailure} from '@/services/graphql/showFailure';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import type {AppThunk} from '@/store/types';

/** As the server calls them. */
type Offer = 'condiment' | 'eco';

const events = {
  condiment: {on: 'condimentEnableButton', off: 'condimentDisableButton'},
  eco: {on: 'cutleryEnableButton', off: 'cutleryDisableButton'},
};

function isOffered(offer: Offer): boolean {
  const business = getStore().getState().restaurant.value;
  const {businessSetting, businessInformation} = business ?? {};
  return (offer === 'condiment' ? businessSetting?.condiment : businessInformation?.eco) === true;
}

/** Answers whether the shop has it so now. */
const write =
  (offer: Offer, value: boolean): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const id = getState().restaurant.value?.id;
    if (id === undefined) return true;
    customTrackEvent({ec: events[offer][value ? 'on' : 'off'], ea: EVENT_ACTION.click});
    const [, failure] = await execPromise(dispatch(actionsChain.restaurantInformationUpdate({id, [offer]: value})));
    if (failure) showFailure(failure);
    return failure === undefined;
  };

/** Whether the shop offers it, as it was when the screen opened or as staff have set it since. */
export function useOfferToggle(offer: Offer) {
  const dispatch = useAppDispatch();
  const [isOn, setIsOn] = useState(() => isOffered(offer));
  const presses = useRef(0);

  const toggle = async () => {
    presses.current += 1;
    const press = presses.current;
    setIsOn(!isOn);
    const isWritten = await dispatch(write(offer, !isOn));
    // A later press has the last word.
    if (!isWritten && press === presses.current) setIsOn(isOffered(offer));
  };
  return [isOn, () => void toggle()] as const;
}

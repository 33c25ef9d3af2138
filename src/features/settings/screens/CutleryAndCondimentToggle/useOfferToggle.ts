import {useEffect, useEffectEvent, useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import type {AppThunk, RootState} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';

/** As the server calls them. */
type Offer = 'condiment' | 'eco';

const events = {
  condiment: {on: 'condimentEnableButton', off: 'condimentDisableButton'},
  eco: {on: 'cutleryEnableButton', off: 'cutleryDisableButton'},
};

/** As the server had it last: each reload renews the shop in the list, also one that isn't managed any more. */
function isOffered(state: RootState, offer: Offer, shopId?: number): boolean {
  const shop = businessSelectors.allBusinessList(state).find(({id}) => id === shopId);
  return (offer === 'condiment' ? shop?.businessSetting?.condiment : shop?.businessInformation.eco) === true;
}

/** Answers whether the shop has it so now. */
const write =
  (id: number, offer: Offer, value: boolean): AppThunk<Promise<boolean>> =>
  async dispatch => {
    customTrackEvent({ec: events[offer][value ? 'on' : 'off'], ea: EVENT_ACTION.click});
    const [, failure] = await execPromise(dispatch(actionsChain.restaurantInformationUpdate({id, [offer]: value})));
    if (failure) showFailure(failure);
    return failure === undefined;
  };

/** Whether the shop offers it, and what changes that. */
export function useOfferToggle(offer: Offer) {
  const dispatch = useAppDispatch();
  const shopId = useRestaurant()?.id;
  const stored = useAppSelector(state => isOffered(state, offer, shopId));
  const [isOn, setIsOn] = useState(stored);
  const presses = useRef(0);
  const answers = useRef(0);
  // Colleagues change it, too. What staff have pressed stands until its answer.
  const follow = useEffectEvent(() => presses.current === answers.current && setIsOn(stored));
  useEffect(() => void follow(), [stored]);

  const toggle = async () => {
    if (shopId === undefined) return;
    presses.current += 1;
    const press = presses.current;
    setIsOn(!isOn);
    const isWritten = await dispatch(write(shopId, offer, !isOn));
    answers.current += 1;
    // A later press has the last word.
    if (!isWritten && press === presses.current) setIsOn(isOffered(getStore().getState(), offer, shopId));
  };
  return [isOn, () => void toggle()] as const;
}

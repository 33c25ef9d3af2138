import {useRef, useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';

/** As the server calls them. */
type Offer = 'condiment' | 'eco';

const events = {
  condiment: {on: 'condimentEnableButton', off: 'condimentDisableButton'},
  eco: {on: 'cutleryEnableButton', off: 'cutleryDisableButton'},
};

/** As the server had it last: each reload renews the shop in the list, also one that isn't managed any more. */
function isOffered(offer: Offer, shopId?: number): boolean {
  const shop = businessSelectors.allBusinessList(getStore().getState()).find(({id}) => id === shopId);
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

/** Whether the shop offers it, as it was when the screen opened for that shop or as staff have set it since. */
export function useOfferToggle(offer: Offer) {
  const dispatch = useAppDispatch();
  const shopId = useRestaurant()?.id;
  const [isOn, setIsOn] = useState(() => isOffered(offer, shopId));
  const presses = useRef(0);

  const toggle = async () => {
    if (shopId === undefined) return;
    presses.current += 1;
    const press = presses.current;
    setIsOn(!isOn);
    const isWritten = await dispatch(write(shopId, offer, !isOn));
    // A later press has the last word.
    if (!isWritten && press === presses.current) setIsOn(isOffered(offer, shopId));
  };
  return [isOn, () => void toggle()] as const;
}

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

/** `field`: the server's name. In `eco`, true means that customers can order cutlery. */
const offers = {
  condiment: {field: 'condiment', onEvent: 'condimentEnableButton', offEvent: 'condimentDisableButton'},
  cutlery: {field: 'eco', onEvent: 'cutleryEnableButton', offEvent: 'cutleryDisableButton'},
};

type Offer = keyof typeof offers;

/** Looks in the list of the user's shops, since staff may have opened another shop by now. */
function isOffered(state: RootState, offer: Offer, shopId?: number): boolean {
  const shop = businessSelectors.allBusinessList(state).find(({id}) => id === shopId);
  return (offer === 'condiment' ? shop?.businessSetting?.condiment : shop?.businessInformation.eco) === true;
}

/** Returns false if the server hasn't saved the change. */
const save =
  (id: number, offer: Offer, isOn: boolean): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const {field, onEvent, offEvent} = offers[offer];
    customTrackEvent({ec: isOn ? onEvent : offEvent, ea: EVENT_ACTION.click});
    const [, failure] = await execPromise(dispatch(actionsChain.restaurantInformationUpdate({id, [field]: isOn})));
    if (failure) showFailure(failure);
    return failure === undefined;
  };

/** Returns whether customers can order condiments or cutlery, and a function that switches it. */
export function useOfferToggle(offer: Offer) {
  const dispatch = useAppDispatch();
  const shopId = useRestaurant()?.id;
  const stored = useAppSelector(state => isOffered(state, offer, shopId));
  const [isOn, setIsOn] = useState(stored);
  const pressCount = useRef(0);
  const savesInFlight = useRef(0);
  // Shows changes from other devices, but not while a press is being saved.
  const showStored = useEffectEvent(() => {
    if (savesInFlight.current === 0) setIsOn(stored);
  });
  useEffect(() => showStored(), [stored]);

  /** After quick presses, the switch only goes back if the newest request fails. */
  const toggle = async () => {
    if (shopId === undefined) return;
    pressCount.current += 1;
    const press = pressCount.current;
    const next = !isOn;
    setIsOn(next);
    savesInFlight.current += 1;
    const isSaved = await dispatch(save(shopId, offer, next));
    savesInFlight.current -= 1;
    const isNewestPress = press === pressCount.current;
    if (!isSaved && isNewestPress) setIsOn(isOffered(getStore().getState(), offer, shopId));
  };
  return [isOn, () => void toggle()] as const;
}

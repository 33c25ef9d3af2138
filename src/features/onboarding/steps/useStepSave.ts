import {useRef} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {isAway} from '@/services/graphql/errors';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {changeBusiness} from '@/store/operations/reloadBusiness';
import {useRestaurant} from '@/store/useRestaurant';

/**
 * Saves what a step has asked for, and leads on. Where an answer is missing, the next press sends all of it again. A
 * refusal holds nobody: it is told, and the next press leads on.
 */
export function useStepSave(send: (shop: Business) => Promise<unknown>[], leadOn: () => void) {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const wasRefused = useRef(false);
  return useOneAtATime(async () => {
    const answers = Promise.all(shop ? send(shop).map(answer => execPromise(answer)) : []);
    // The next step needs nothing of what is saved here: nobody waits until the shop is loaded anew.
    if (shop) fireAndForget(dispatch(changeBusiness(shop.id, () => answers)));
    const failures = (await answers).flatMap(([, failure]) => failure ?? []);
    failures.forEach(showFailure);
    const isLost = failures.some(isAway);
    if (failures.length === 0 || (wasRefused.current && !isLost)) leadOn();
    wasRefused.current = failures.length > 0 && !isLost;
  });
}

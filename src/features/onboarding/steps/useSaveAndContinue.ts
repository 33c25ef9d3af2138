import {useRef} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {updateAndReloadBusiness} from '@/store/operations/reloadBusiness';
import {useRestaurant} from '@/store/useRestaurant';

type Part = 'names' | 'autoCall' | 'contact';

type Save = {part: Part; answer: Promise<unknown>};

/**
 * Saves what a step has asked for, and leads on. A failure holds nobody longer than one press: the next one sends all of
 * it again, leads on however that ends, and says what isn't stored yet.
 */
export function useSaveAndContinue(send: (shop: Business) => Save[], leadOn: () => void) {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const wasHeld = useRef(false);
  return useOneAtATime(async () => {
    const saves = shop ? send(shop) : [];
    const answers = Promise.all(saves.map(({answer}) => execPromise(answer)));
    // The next step needs nothing of what is saved here: nobody waits until the shop is loaded anew.
    if (shop) fireAndForget(dispatch(updateAndReloadBusiness(shop.id, () => answers)));
    const failures = (await answers).map(([, failure]) => failure);
    const missing = saves.filter((_, index) => failures[index]).map(({part}) => t(`onboarding.notSaved.${part}`));
    const isHeld = missing.length > 0 && !wasHeld.current;
    wasHeld.current = missing.length > 0;
    if (isHeld) {
      failures.forEach(showFailure);
      return;
    }
    leadOn();
    if (missing.length === 0) return;
    const message = `${missing.join('\n')}\n\n${t('onboarding.notSaved.message')}`;
    dispatch(actionsAlert.setCustomAlert(t('onboarding.notSaved.title'), message));
  });
}

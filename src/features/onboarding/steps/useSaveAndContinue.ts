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

type Save = {part: Part; request: Promise<unknown>};

/**
 * Saves the input of a step, then opens the next step. If the first try fails, shows the failure and stays. If the next
 * try fails, too, opens the next step anyway, and an alert lists what isn't saved.
 */
export function useSaveAndContinue(startSaves: (shop: Business) => Save[], goToNextStep: () => void) {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const hasFailedBefore = useRef(false);
  return useOneAtATime(async () => {
    const saves = shop ? startSaves(shop) : [];
    const whenEnded = Promise.all(saves.map(({request}) => execPromise(request)));
    // The next step doesn't need this data, so don't wait for the reload of the shop.
    if (shop) fireAndForget(dispatch(updateAndReloadBusiness(shop.id, () => whenEnded)));
    const failures = (await whenEnded).map(([, failure]) => failure);
    const unsavedParts = saves.filter((_, index) => failures[index]).map(({part}) => t(`onboarding.notSaved.${part}`));
    if (unsavedParts.length === 0) {
      hasFailedBefore.current = false;
      goToNextStep();
      return;
    }
    if (!hasFailedBefore.current) {
      hasFailedBefore.current = true;
      failures.forEach(showFailure);
      return;
    }
    goToNextStep();
    const message = `${unsavedParts.join('\n')}\n\n${t('onboarding.notSaved.message')}`;
    dispatch(actionsAlert.setCustomAlert(t('onboarding.notSaved.title'), message));
  });
}

/*
 * Shows the two choices for how long new orders ring, and saves the chosen one for the whole shop.
 * A press runs `saveSetting`, which sends the update and has the business loaded again. The
 * checked button comes from the `notificationSound` state, which the page has to load first, and
 * not from a local copy of the choice.
 */
import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {getShopName} from '@/store/branchOfBusiness';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {updateAndReloadBusiness} from '@/store/operations/reloadBusiness';
import type {AppThunk} from '@/store/types';
import {Saving} from '@/ui/Saving';

import {actionsNotificationSound} from '../../operations/notificationSound';
import {Choice, Choices} from './Choices';

/** Saves the setting, and loads the business again, since the alerts read the setting from its record. */
const saveSetting =
  (businessId: number, continuousVoiceNotificationEnabled: boolean): AppThunk<Promise<void>> =>
  dispatch => {
    const update = actionsNotificationSound.updateNotificationSound(businessId, {continuousVoiceNotificationEnabled});
    // The update is passed as a function, so that `updateAndReloadBusiness` decides when it
    // starts.
    return dispatch(updateAndReloadBusiness(businessId, () => dispatch(update)));
  };

/** Lets staff choose whether new orders of the shop ring until somebody accepts them. Applies to all its devices. */
export function SelectDuration({shop}: {shop: Business}) {
  const dispatch = useAppDispatch();
  // `??` replaces just null and undefined: a missing value selects continuous ringing, while a
  // stored false stays false and selects the temporary sound.
  const isContinuous = useAppSelector(
    state => state.notificationSound.value.continuousVoiceNotificationEnabled ?? true,
  );
  const [choose, isSaving] = useOneAtATime((isWanted: boolean) =>
    execPromise(dispatch(saveSetting(shop.id, isWanted))),
  );
  const name = useAppSelector(state => getShopName(state, shop));
  return (
    <Choices
      title={t('settings.notificationSound.subtitle')}
      scope={t('settings.notificationSound.scope', {shop: name})}
    >
      <Saving visible={isSaving} />
      <Choice
        active={isContinuous}
        onActive={() => choose(true)}
        testID="notificationSound_continuous"
        text={t('settings.notificationSound.continuous')}
      />
      <Choice
        active={!isContinuous}
        onActive={() => choose(false)}
        testID="notificationSound_temporary"
        text={t('settings.notificationSound.temporary')}
      />
    </Choices>
  );
}

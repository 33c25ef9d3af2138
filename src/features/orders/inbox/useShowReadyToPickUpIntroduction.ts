import {execPromise} from '@/base/execPromise';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {useReadyToPickupEnabled} from '@/features/orders/order/cloudKitchen';
import {isThaiLocale} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';

/** Saves on the device that the managed shop's staff have seen the introduction. Never fails. */
async function saveSeenIntroduction() {
  const {dispatch, getState} = getStore();
  const {restaurant, storage} = getState();
  const seen = {...storage.seenReadyToPickupIntroduction};
  const id = restaurant.value?.businessInformation?.id;
  if (id) seen[id] = true;
  await execPromise(dispatch(actionsStorage.set('seenReadyToPickupIntroduction', seen)));
}

/**
 * `canShow`: true if the introduction to the ready button is due now. It is shown once for each business, when staff
 * open its orders in progress.
 */
export function useShowReadyToPickUpIntroduction() {
  const isEnabled = useReadyToPickupEnabled();
  const isInProgress = useAppSelector(state => state.statusOrderList.status === 'IN_PROGRESS');
  const id = useAppSelector(({restaurant}) => restaurant.value?.businessInformation?.id);
  const isSeen = useAppSelector(({storage}) => Boolean(id && storage.seenReadyToPickupIntroduction[id]));
  return {canShow: isEnabled && isInProgress && Boolean(id) && !isSeen, saveSeenIntroduction};
}

/** Returns the texts of the introduction in the app's language. */
export function useReadyToPickupIntroductionData() {
  const {data} = useRemoteConfigValue('readyToPickUpIntroduction');
  const language = isThaiLocale() ? 'th' : 'en';
  return data.map(({title, description}, index) => ({
    title: title[language],
    description: description[language],
    icon: index === 0 ? 'ClockTime' : 'BikeChecked',
  }));
}

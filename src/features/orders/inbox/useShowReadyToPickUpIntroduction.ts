import {execPromise} from '@/base/execPromise';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {useReadyToPickupEnabled} from '@/features/orders/order/cloudKitchen';
import {isThaiLocale} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';

/** Remembers that the staff of the business being managed know the ready button. */
async function saveSeenIntroduction() {
  const {dispatch, getState} = getStore();
  const {restaurant, storage} = getState();
  const seen = {...storage.seenReadyToPickupIntroduction};
  const id = restaurant.value?.businessInformation?.id;
  if (id) seen[id] = true;
  await execPromise(dispatch(actionsStorage.set('seenReadyToPickupIntroduction', seen)));
}

/** Whether the ready button is to be explained now: once for each business, when its orders in progress are opened. */
export function useShowReadyToPickUpIntroduction() {
  const isEnabled = useReadyToPickupEnabled();
  const isInProgress = useAppSelector(state => state.statusOrderList.status === 'IN_PROGRESS');
  const id = useAppSelector(({restaurant}) => restaurant.value?.businessInformation?.id);
  const isSeen = useAppSelector(({storage}) => Boolean(id && storage.seenReadyToPickupIntroduction[id]));
  return {canShow: isEnabled && isInProgress && Boolean(id) && !isSeen, saveSeenIntroduction};
}

/** What the introduction says, in the app's language. */
export function useReadyToPickupIntroductionData() {
  const {data} = useRemoteConfigValue('readyToPickUpIntroduction');
  const language = isThaiLocale() ? 'th' : 'en';
  return data.map(({title, description}, index) => ({
    title: title[language],
    description: description[language],
    icon: index === 0 ? 'ClockTime' : 'BikeChecked',
  }));
}

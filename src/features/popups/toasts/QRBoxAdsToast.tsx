import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {useQRBoxAdsToastEnabled} from '@/config/flags';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {TGenKymRegistrationStatus} from '@/services/graphql/enums';
import {useCanShowInvitation} from '@/shared/tutorials/useCanShowInvitation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {useRestaurantId} from '@/store/useRestaurant';
import {InvitationCard} from './InvitationCard';
import {QRBoxPicture} from './pictures';
import {useDigitalWalletStatus} from './useDigitalWalletStatus';

const MOST_REFUSALS = 7;

/** Offers the box that says payments aloud to restaurants with the platform's wallet, once a day. */
export function QRBoxAdsToast() {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  const refusals = useAppSelector(state => state.storage.qrboxAdsToastDismissCount);
  const answers = useAppSelector(state => state.storage.qrboxAdsToastLastDismissDate);
  const isEnabled = useQRBoxAdsToastEnabled();
  const {currentData: status} = useDigitalWalletStatus();
  const refused = refusals?.[businessId ?? 0] ?? 0;
  const answered = answers?.[businessId ?? 0];
  const hasRested = refused < MOST_REFUSALS && !(answered && dateLib(answered).isSame(dateLib(), 'day'));
  const isDue = isEnabled && status === TGenKymRegistrationStatus.CorviPayApproved && hasRested;
  const isWelcome = useCanShowInvitation('qrBox', isDue);
  if (!businessId || !isWelcome) return null;

  const rememberToday = () => {
    const today = {...answers, [businessId]: dateLib().startOf('day').toDate()};
    void execPromise(dispatch(actionsStorage.set('qrboxAdsToastLastDismissDate', today)));
  };
  const refuse = () => {
    const count = {...refusals, [businessId]: refused + 1};
    void execPromise(dispatch(actionsStorage.set('qrboxAdsToastDismissCount', count)));
    rememberToday();
  };
  const open = () => {
    navigate('corvipayMerchant', {page: 'soundbox'});
    rememberToday();
  };
  return (
    <InvitationCard
      accept={{text: t('notification.qrboxAds.accept'), onPress: open}}
      description={t('notification.qrboxAds.description')}
      later={{text: t('notification.qrboxAds.later'), onPress: refuse}}
      picture={<QRBoxPicture />}
      testID="notification_toast_qrboxads"
      title={t('notification.qrboxAds.title')}
    />
  );
}

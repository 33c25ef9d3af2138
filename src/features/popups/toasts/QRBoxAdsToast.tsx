/*
 * Offers a payment box when a flag, the wallet's status and the shop's earlier answers allow it.
 * The answers are kept per shop in two stored maps, one with the number of refusals and one with
 * the day of the last answer. Refusing updates both, accepting only the day, so a shop that
 * accepted may be asked again the next day and comes no closer to the limit.
 */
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

/**
 * After 6 refusals a shop still gets the offer, after the 7th it doesn't.
 */
const MAX_REFUSALS = 7;

/** Once a day, offers shops with the platform's wallet a box that announces payments. */
export function QRBoxAdsToast() {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  const refusalCounts = useAppSelector(state => state.storage.qrboxAdsToastDismissCount);
  const answerDates = useAppSelector(state => state.storage.qrboxAdsToastLastDismissDate);
  const isEnabled = useQRBoxAdsToastEnabled();
  // Undefined until this shop's status has loaded, which keeps `isDue` false.
  const {currentData: status} = useDigitalWalletStatus();
  // Hooks can't be skipped when there is no shop, so key 0 fills in until the check below returns
  // null.
  const refusalCount = refusalCounts?.[businessId ?? 0] ?? 0;
  const answeredAt = answerDates?.[businessId ?? 0];
  // Compares calendar days, not 24 hours: after an answer at 23:50, the offer may return at 00:10.
  const wasAnsweredToday = answeredAt && dateLib(answeredAt).isSame(dateLib(), 'day');
  const mayAskToday = refusalCount < MAX_REFUSALS && !wasAnsweredToday;
  const isDue = isEnabled && status === TGenKymRegistrationStatus.CorviPayApproved && mayAskToday;
  const canShow = useCanShowInvitation('qrBox', isDue);
  if (!businessId || !canShow) return null;

  const saveAnswerDate = () => {
    const newDates = {...answerDates, [businessId]: dateLib().startOf('day').toDate()};
    void execPromise(dispatch(actionsStorage.set('qrboxAdsToastLastDismissDate', newDates)));
  };
  const refuse = () => {
    const newCounts = {...refusalCounts, [businessId]: refusalCount + 1};
    void execPromise(dispatch(actionsStorage.set('qrboxAdsToastDismissCount', newCounts)));
    saveAnswerDate();
  };
  const open = () => {
    navigate('corvipayMerchant', {page: 'soundbox'});
    saveAnswerDate();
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

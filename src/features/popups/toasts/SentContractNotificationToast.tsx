/*
 * Shows a notice while the store holds signed contract notifications and the flag to show them is
 * on. Opening it goes to the contract screen and then runs the same `close` as dismissing, so both
 * ways leave the same state. Unlike the invitations, it doesn't ask `useCanShowInvitation`, so it
 * doesn't wait for its turn among them.
 */
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {animateNextLayout} from '@/ui/animation';
import {LocalNotification} from '@/ui/LocalNotification';
import {Gray} from '@/ui/tokens';

/** Tells staff that the shop's contract for the point of sale was submitted. */
export function SentContractNotificationToast() {
  const dispatch = useAppDispatch();
  const hasRestaurant = Boolean(useRestaurant()?.id);
  const isShown = useAppSelector(
    ({notification}) =>
      notification.signedContractNotification.length > 0 && notification.showSignedContractNotification,
  );
  if (!hasRestaurant || !isShown) return null;

  const close = () => {
    // Resets the list as well as the flag, so that turning the flag on later doesn't bring back
    // contracts that staff have already dealt with.
    dispatch(actionsNotification.resetSignedContractNotification());
    dispatch(actionsNotification.setShowSignedContractNotification(false));
    animateNextLayout();
  };
  const open = () => {
    navigate('contract');
    close();
  };
  return (
    <LocalNotification
      backgroundColor={Gray[700]}
      borderColor={Gray[700]}
      buttonText={t('notification.sentContract.button')}
      buttonTextColor={Gray[75]}
      iconColor={Gray[75]}
      onDismiss={close}
      onPress={open}
      testID="notification_toast_sentContract"
      text={t('notification.sentContract.title')}
      textColor={Gray[75]}
    />
  );
}

/*
 * Draws the notice from the state and callbacks of useLowVolumeToast, which come in as props.
 * Pressing the button and closing each track an event and then change that state, after which this
 * component returns null.
 */
import {fireAndForget} from '@/base/fireAndForget';
import {trackEvent} from '@/base/tracking';
import {volume} from '@/device/volume';
import {t} from '@/i18n/i18n';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';
import {animateNextLayout} from '@/ui/animation';
import {Icon} from '@/ui/Icon';
import {LocalNotification} from '@/ui/LocalNotification';
import {Gray} from '@/ui/tokens';
import {trackToastAction} from './trackToastAction';
import type {useLowVolumeToast} from './useLowVolumeToast';

type Props = ReturnType<typeof useLowVolumeToast>;

/** The notice that staff may not hear new orders, with a button that turns the volume up. */
export function SoundVolumeToast({isShowing: isVolumeLow, showSound: mayShow, setMaxVolume, hideToast}: Props) {
  // A boolean instead of the token itself, so a renewed token doesn't render the notice again.
  const isSignedIn = useAppSelector(state => Boolean(selectAccessToken(state)));
  if (!isVolumeLow || !mayShow || !isSignedIn) return null;

  const turnUp = () => {
    trackToastAction('maxSoundVolumeToast');
    trackEvent('toast_lowvolume', {impression: 'increase'});
    animateNextLayout();
    setMaxVolume();
    // Not awaited, as the notice is already gone. This path doesn't mark it as closed, so it
    // returns if the device still reports a low volume.
    fireAndForget(volume.turnUp());
  };
  const close = () => {
    trackEvent('toast_lowvolume', {impression: 'close'});
    animateNextLayout();
    hideToast();
  };
  return (
    <LocalNotification
      borderColor={Gray[100]}
      buttonText={t('notification.sound.buttonRevamp')}
      icon={<Icon name="Sound" />}
      onDismiss={close}
      onPress={turnUp}
      testID="notification_toast_soundVolume"
      text={t('notification.sound.title')}
    />
  );
}

/*
 * Shows two requirements, notifications and volume, and lets the user go on only when both are
 * met. The two hooks tell what is met now, while `missing` records what was lacking at the last
 * press of the button. Enabling a requirement clears its mark, and the next press judges both
 * again. After that, `skipsMenu` decides whether the menu groups or the end of the onboarding
 * comes next.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {useFormError} from '@/ui/FormErrors';
import {FormPage} from '@/ui/FormPage';
import {Icon} from '@/ui/Icon';
import type {IconName} from '@/ui/icons/drawings';
import {openNotificationSettings} from '@/ui/openNotificationSettings';
import {Frame, Gray, Green, Red, Space} from '@/ui/tokens';
import {StepTitle} from '../../steps/StepTitle';
import {trackOnboardingSetting} from '../../steps/trackers';
import {useSkipOnboardingMenuFlow} from '../../steps/useSkipOnboardingMenuFlow';
import {useStep} from '../../steps/useStep';
import {useEnabledNotification} from './useEnabledNotification';
import {useVolumeSound} from './useVolumeSound';

/** Asks for notifications and full volume. Otherwise staff would miss orders, so the user can't skip this. */
export default function Setting() {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const skipsMenu = useSkipOnboardingMenuFlow();
  const [areNotificationsOn, checkNotifications] = useEnabledNotification();
  const {maxVolume: isVolumeFull, setMaxVolume} = useVolumeSound();
  // Both start as false, so no box has a red border before the user first tries to continue.
  const [missing, setMissing] = useState({notifications: false, volume: false});
  useStep();

  // Checks again after the attempt to open the settings, even if that failed. If the user is still
  // in the settings at this point, the hook's own check on return finds the change.
  const enableNotifications = async () => {
    setMissing({...missing, notifications: false});
    await execPromise(openNotificationSettings());
    checkNotifications();
  };
  // `setMaxVolume` sets the hook's state to full before the device has responded, so the check
  // mark shows at once. A change that the device reports later can still take it away.
  const enableVolume = () => {
    setMaxVolume();
    setMissing({...missing, volume: false});
  };
  const goToNextStep = () => {
    if (!areNotificationsOn || !isVolumeFull) {
      // With notifications on and both volumes at 0.5, this gives `{notifications: false, volume:
      // true}`, and only the volume box is marked.
      setMissing({notifications: !areNotificationsOn, volume: !isVolumeFull});
      return;
    }
    trackOnboardingSetting.next();
    // Isn't awaited: the end page opens at once, and a failure goes to `showFailure` later.
    if (skipsMenu) dispatch(actionsRestaurant.onBoardingSuccess(shop)).catch(showFailure);
    navigate(skipsMenu ? 'onboardingEnd' : 'onboardingMenuGroup');
  };
  return (
    <FormPage button={t('onboarding.setting.next')} onPress={goToNextStep} testID="onboardingSetting_continue">
      <StepTitle title={t('onboarding.setting.title')} description={t('onboarding.setting.description')} />
      <Requirement
        icon="Bell"
        isMet={areNotificationsOn}
        isMissing={missing.notifications}
        onEnable={() => void enableNotifications()}
        testID="onboardingSetting_enableNotification"
        text={t('onboarding.setting.notification')}
      />
      <Requirement
        icon="Sound"
        isMet={isVolumeFull}
        isMissing={missing.volume}
        onEnable={enableVolume}
        testID="onboardingSetting_enableAlertVolume"
        text={t('onboarding.setting.sound')}
      />
    </FormPage>
  );
}

type Props = {
  icon: IconName;
  text: string;
  isMet: boolean;
  /** Whether the user has tried to continue without this setting. */
  isMissing: boolean;
  onEnable: () => void;
  testID: string;
};

/**
 * Calls a hook within the JSX, so it has to run on every render. A return before it would break
 * React's order of hooks.
 */
const Requirement = ({icon, text, isMet, isMissing, onEnable, testID}: Props) => (
  <View ref={useFormError(isMissing)} style={[styles.box, isMissing && styles.missing]}>
    <Icon name={icon} width={24} height={24} color={Gray[700]} />
    <AppText fontSize="S16" style={styles.text}>
      {text}
    </AppText>
    {isMet ? (
      <Icon name="CheckCircle" width={24} height={24} color={Green[500]} />
    ) : (
      <AppButton size="medium" onPress={onEnable} testID={testID} text={t('onboarding.setting.enable')} />
    )}
  </View>
);

const styles = StyleSheet.create({
  box: {...Frame, flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 68, padding: Space.S16},
  missing: {borderColor: Red[600]},
  text: {flex: 1},
});

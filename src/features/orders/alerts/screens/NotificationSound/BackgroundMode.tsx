/*
 * Shows two choices, of which exactly one is active, for whether the app goes on running in the
 * background. The stored setting `backgroundNotification` is the sole source of what is shown: the
 * component has no state of its own. A choice starts or ends the background work first and then
 * saves the setting, which redraws the choices and moves the tip below the active one.
 */
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {analytics} from '@/device/analytics';
import {t} from '@/i18n/i18n';
import {askAboutBattery, displayOngoingNotification, endBackgroundService} from '@/shared/alerts/backgroundNotices';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Gray, Green, Space} from '@/ui/tokens';
import {Choice, Choices} from './Choices';

const Tip = ({text}: {text: string}) => (
  <AppText color={Gray[550]} style={styles.tip}>
    {text}
  </AppText>
);

/** Lets the user choose whether Android keeps the app running in the background, so that it hears of new orders. */
export function BackgroundMode() {
  const dispatch = useAppDispatch();
  // Decides which choice is active and which tip appears, and tells `choose` whether anything
  // changes.
  const keepsRunning = useAppSelector(state => state.storage.backgroundNotification);

  const choose = (mustKeepRunning: boolean) => {
    // Pressing the choice that is already active must not show the notification, ask about the
    // battery or log the event again.
    if (mustKeepRunning === keepsRunning) return;
    if (mustKeepRunning) {
      void displayOngoingNotification();
      fireAndForget(askAboutBattery());
    } else {
      analytics.logEvent('disableMQTTBackground');
      void endBackgroundService();
    }
    // Runs for both choices and isn't awaited, nor are the calls above. The setting is therefore
    // saved even if the user declines what `askAboutBattery` asks or hasn't answered yet.
    fireAndForget(dispatch(actionsStorage.set('backgroundNotification', mustKeepRunning)));
  };
  return (
    <Choices title={t('settings.notificationSound.background.title')}>
      <View style={styles.recommended}>
        <Choice
          active={keepsRunning}
          onActive={() => choose(true)}
          text={t('settings.notificationSound.background.highPerformance')}
        />
        <Badge backgroundColor={Green[100]} text={t('settings.notificationSound.recommended')} textColor={Green[700]} />
      </View>
      {keepsRunning && <Tip text={t('settings.notificationSound.background.highPerformanceTip')} />}
      <Choice
        active={!keepsRunning}
        onActive={() => choose(false)}
        text={t('settings.notificationSound.background.optimize')}
      />
      {!keepsRunning && <Tip text={t('settings.notificationSound.background.optimizeTip')} />}
    </Choices>
  );
}

/**
 * The recommended row may wrap, so that the badge moves below a long translated text instead of
 * being squeezed beside it.
 */
const styles = StyleSheet.create({
  recommended: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.S8},
  // Aligned with the text of the radio buttons.
  tip: {marginLeft: 34, marginBottom: Space.S8},
});

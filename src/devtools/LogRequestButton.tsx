/*
 * Shows debug data from the Redux store in a narrow panel, whose buttons clear a log, navigate to
 * its screen or ask the Unleash client to reload its config. The counts are the lengths of the
 * logs in the store, so they follow new entries and clearing without any code here. Only the
 * folding of the tracker part is local state.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {unleashClient} from '@/config/flagClient';
import {actionsDebug} from '@/services/api/operations/debug';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Blue, Gray, Green, Orange, Radius, Red, Space} from '@/ui/tokens';

/** A floating panel, not a single button: counts logged requests and tracked events, and opens both logs. */
export function LogRequestButton() {
  const dispatch = useAppDispatch();
  // Starts folded. The value survives switching the debug mode off and on, because the component
  // then returns null but stays mounted.
  const [isTrackerOpen, setTrackerOpen] = useState(false);
  const currentScreen = useAppSelector(({navigationStore}) => navigationStore.currentScreen);
  const isEnable = useAppSelector(({debug}) => debug.isEnable);
  // Selecting the length instead of the array spares a render when the log changes but its size
  // does not.
  const requestCount = useAppSelector(({debug}) => debug.logRequests.length);
  const trackerCount = useAppSelector(({debug}) => debug.logTrackers.length);
  // Has to stay below all hooks: `isEnable` can change while the panel is mounted, and React needs
  // the same hooks in each render.
  if (!isEnable) return null;

  // The buttons use the imported `navigate` and no navigation hook, so the panel can also be drawn
  // outside a navigation container.
  return (
    <View style={styles.panel}>
      <AppText fontSize="S12" textAlign="center">
        {currentScreen}
      </AppText>
      <AppText fontWeight="Medium">Logs({requestCount})</AppText>
      <View style={styles.buttons}>
        <Square
          color={Red[600]}
          icon="CloseCircle"
          label="Clear requests"
          onPress={() => dispatch(actionsDebug.clearLogRequest())}
        />
        <Square color={Green[600]} icon="EyeClose" label="Show requests" onPress={() => navigate('logRequest')} />
      </View>
      <TouchableOpacity
        aria-expanded={isTrackerOpen}
        hitSlop={4}
        onPress={() => setTrackerOpen(!isTrackerOpen)}
        style={styles.fold}
      >
        <AppText fontWeight="Medium">Tracker({trackerCount})</AppText>
        <Icon name={isTrackerOpen ? 'UpArrow' : 'DownArrow'} width={14} height={14} />
      </TouchableOpacity>
      {isTrackerOpen && (
        <View style={styles.buttons}>
          <Square
            color={Red[600]}
            icon="CloseCircle"
            label="Clear trackers"
            onPress={() => dispatch(actionsDebug.clearLogTracker())}
          />
          <Square color={Blue[600]} icon="Writing" label="Show trackers" onPress={() => navigate('logTracker')} />
        </View>
      )}
      <TouchableOpacity hitSlop={4} onPress={() => fireAndForget(unleashClient.reloadConfig())}>
        <AppText color={Red[600]} fontWeight="Medium">
          Reload Unleash
        </AppText>
      </TouchableOpacity>
    </View>
  );
}

type SquareProps = {color: string; icon: string; label: string; onPress: () => void};

/**
 * The button shows only an icon, so `label` is the only name that screen readers get. Tests find
 * the button by it too.
 */
const Square = ({color, icon, label, onPress}: SquareProps) => (
  <TouchableOpacity accessibilityLabel={label} onPress={onPress} style={[styles.square, {backgroundColor: color}]}>
    <Icon name={icon} color={Gray.white} />
  </TouchableOpacity>
);

/**
 * The fixed width keeps the panel from changing its size with the screen's name. Two squares take
 * 80 of the 110 points, which leaves 30 for the gap and the borders.
 */
const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    gap: Space.S4,
    width: 110,
    paddingVertical: Space.S8,
    borderWidth: 1,
    borderColor: Orange[500],
    borderRadius: Radius.R8,
    backgroundColor: Orange[100],
  },
  buttons: {flexDirection: 'row', gap: Space.S8},
  fold: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  square: {alignItems: 'center', justifyContent: 'center', width: 40, height: 40, borderRadius: Radius.R4},
});

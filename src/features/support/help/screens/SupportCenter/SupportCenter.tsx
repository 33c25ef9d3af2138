/*
 * Stacks the test mode switch above the guides on a plain scrolling page. Presses in both parts
 * are reported through the settings' help tracker, so they stay separate from those of the help
 * centre.
 */
import {StyleSheet} from 'react-native';

import {trackEvent} from '@/base/tracking';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray} from '@/ui/tokens';

import {Guides} from '../../components/Guides';
import {TestMode} from '../../components/TestMode';
import {trackSettingsHelpPress} from '../../supportCenterTracker';

function trackTestMode(value: boolean) {
  trackEvent('testingmode_pressed', {value});
  // Switching on also counts as a press on the help page. Switching off is reported only by the
  // event above, with `value` false.
  if (value) trackSettingsHelpPress('onTestOrder');
}

/** The short help page of the settings. The help centre is `SupportCenterHome`. */
export default function SupportCenter() {
  return (
    <ScrollView contentContainerStyle={Column.List} style={styles.screen} testID="supportCenter">
      <TestMode onChange={trackTestMode} />
      <Guides trackPress={trackSettingsHelpPress} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({screen: {backgroundColor: Gray.white}});

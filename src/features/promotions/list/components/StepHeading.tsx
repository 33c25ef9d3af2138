/*
 * Puts the title and description of a page beside a ring that shows its step.
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {CircularProgress} from './CircularProgress';

/**
 * Step 1 fills half of the ring. Step 2 fills 95%, as `fullPercent` is false on the last page and
 * takes off 5.
 */
type Props = {title: string; description: string; step: 1 | 2};

/** The heading of the two pages on which staff create a bundle. */
export const StepHeading = ({title, description, step}: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <AppText fontSize="S16" fontWeight="Bold">
        {title}
      </AppText>
      <AppText color={Gray[550]}>{description}</AppText>
    </View>
    <CircularProgress currentStep={step} maxStep={2} fullPercent={step < 2} />
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16},
  texts: {flex: 1, gap: Space.S4},
});

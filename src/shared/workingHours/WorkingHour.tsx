/*
 * Stacks the two lists of hours and the holiday card, with a divider between neighbours. It passes
 * on no shop, since each child reads it from the store.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Space} from '@/ui/tokens';

import {HolidayCard} from './HolidayCard';
import {WorkingHourList} from './WorkingHourList';

/** A section of the shop's profile, with the opening hours, the delivery hours and the holiday. */
export function WorkingHour() {
  // Both lists get this same element, and each wraps it in its own button.
  const editLabel = (
    <AppText color={Orange[600]} fontWeight="Medium">
      {t('my_restaurant.edit')}
    </AppText>
  );
  return (
    <View style={styles.section}>
      <WorkingHourList kind="workingHours" editLabel={editLabel} />
      <View style={styles.divider} />
      <WorkingHourList kind="deliveryHours" editLabel={editLabel} />
      <View style={styles.divider} />
      <HolidayCard />
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S16},
  divider: {height: 1, backgroundColor: Gray[100]},
});

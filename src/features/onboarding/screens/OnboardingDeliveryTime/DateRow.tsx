/*
 * Draws one card of the delivery-hours form: a row of weekday checkboxes, and below it the periods
 * that the chosen days share. The code holds no state. Each press goes up through a callback with
 * the day, or with the period and its index, and the change shows when the parent renders again
 * with a new group. The same card also serves as the blank row at the end of the form.
 */
import {StyleSheet, View} from 'react-native';

import {DAYS} from '@/base/constants/dates';
import {dateLib, getHumanDay} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {isAllDay, type Period} from '@/shared/workingHours/periods';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Radius, Space} from '@/ui/tokens';
import type {Day, DayGroup} from './dayGroups';

/**
 * The handlers speak of periods by their position in `times`, so an index is valid only for the
 * list that was rendered with it.
 */
type TimesProps = {
  times: Period[];
  /** Adds a period. `initialTime`: where the time picker starts. */
  onAddTime: (initialTime?: Period) => void;
  onEditTime: (time: Period, index: number) => void;
  onRemoveTime: (index: number) => void;
};

/**
 * `times` is left out because it comes inside `group`. The other handlers pass through `DateRow`
 * to `Times` untouched.
 */
type Props = Omit<TimesProps, 'times'> & {
  group: DayGroup;
  /** True for the empty row at the end, which adds a group. */
  isLast: boolean;
  onPressDay: (day: Day) => void;
};

/** A group of weekdays, and the periods that they share. */
export const DateRow = ({group: {days, times}, isLast, onPressDay, ...timeHandlers}: Props) => (
  <View style={[styles.group, !isLast && styles.separator]}>
    <AppText role="heading" fontSize="S16" fontWeight="Bold">
      {t('onboarding.delivery_time.selectDay')}
    </AppText>
    <View style={styles.days}>
      {DAYS.map((day, index) => {
        // The position in `DAYS` does two more jobs below: it is the weekday number for the short
        // label and part of the test ID. A new order of `DAYS` would put wrong labels on the
        // buttons.
        const isChosen = days.includes(day);
        return (
          <TouchableOpacity
            key={day}
            accessibilityLabel={getHumanDay(day)}
            accessibilityRole="checkbox"
            aria-checked={isChosen}
            delay={0}
            onPress={() => onPressDay(day)}
            style={[styles.day, isChosen && styles.chosen]}
            testID={`onboardingDeliveryTime_day_${index}`}
          >
            <AppText color={isChosen ? Orange[600] : Gray[500]}>{dateLib().day(index).format('dd')}</AppText>
          </TouchableOpacity>
        );
      })}
    </View>
    <AppText role="heading" fontSize="S16" fontWeight="Bold">
      {t('onboarding.delivery_time.selectHour')}
    </AppText>
    <Times times={times} {...timeHandlers} />
  </View>
);

function Times({times, onAddTime, onEditTime, onRemoveTime}: TimesProps) {
  // Without periods there is no row to carry the add button, so this one stands in. Both presses
  // call `onAddTime` without an argument, which leaves the start of the picker to the parent. The
  // arrow functions keep the press event from arriving as `initialTime`.
  if (times.length === 0) {
    return (
      <View style={styles.row}>
        <View style={styles.time}>
          <TouchableOpacity onPress={() => onAddTime()} style={styles.editButton}>
            <AppText color={Gray[400]}>{t('onboarding.delivery_time.addHour')}</AppText>
          </TouchableOpacity>
        </View>
        <AddTime onPress={() => onAddTime()} testID="onboardingDeliveryTime_addTime" />
      </View>
    );
  }
  // Periods have no ID and two may be equal, so the index is the key. The add button passes its
  // own row's period as the start for the picker. Only the first row gets the test ID, the same
  // one as in the empty state.
  return times.map((time, index) => (
    <View key={index} style={styles.row}>
      <View style={styles.time}>
        <TouchableOpacity onPress={() => onEditTime(time, index)} style={styles.editButton}>
          <AppText>{isAllDay(time) ? t('onboarding.delivery_time.open24Hr') : `${time.from} - ${time.to}`}</AppText>
        </TouchableOpacity>
        <TouchableOpacity
          accessibilityLabel={t('common.delete')}
          onPress={() => onRemoveTime(index)}
          style={styles.icon}
        >
          <Icon name="CloseCircle" width={20} height={20} color={Gray[400]} />
        </TouchableOpacity>
      </View>
      <AddTime onPress={() => onAddTime(time)} testID={index === 0 ? 'onboardingDeliveryTime_addTime' : undefined} />
    </View>
  ));
}

/**
 * The button shows just an icon, so the label is what a screen reader can announce.
 */
const AddTime = ({onPress, testID}: {onPress: () => void; testID?: string}) => (
  <TouchableOpacity
    accessibilityLabel={t('onboarding.delivery_time.addHour')}
    onPress={onPress}
    style={styles.icon}
    testID={testID}
  >
    <Icon name="AddCircle" width={24} height={24} color={Orange[600]} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  group: {gap: Space.S12, padding: Space.S16},
  separator: {borderBottomWidth: 8, borderColor: Gray[50]},
  days: {flexDirection: 'row', flexWrap: 'wrap', gap: Space.S8},
  day: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 50,
    height: 44,
    borderWidth: 1,
    borderColor: Gray[250],
    borderRadius: Radius.R8,
  },
  chosen: {borderColor: Orange[600], backgroundColor: Orange[100]},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  time: {...Frame, flexDirection: 'row', width: '50%'},
  editButton: {flexGrow: 1, justifyContent: 'center', minHeight: 44, paddingLeft: Space.S12},
  icon: {alignItems: 'center', justifyContent: 'center', width: 44, height: 44},
});

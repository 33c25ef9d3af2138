/*
 * Edits on which weekdays and at which hours an order discount applies. The values live in the
 * form state behind `useOrderDiscount`, which each component reads and changes directly, so no
 * props pass between them. Only the times in the open picker are held locally, until staff confirm
 * them.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {DEFAULT_ALL_WEEK} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {toggleListValue} from '@/shared/menu/menuLists';
import {WorkingHourPicker} from '@/shared/workingHours/WorkingHourPicker';
import {AppText} from '@/ui/AppText';
import {FoldHeader} from '@/ui/FoldHeader';
import {FormHeading} from '@/ui/FormHeading';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';

import {useOrderDiscount} from './useOrderDiscount';

const texts = 'minimumPurchasePromotion.advanceSetting';

/** Returns this time today, since the time picker needs a date. */
const parseTime = (time: string) => dateLib(time.slice(0, 5), 'HH:mm');

/**
 * Shows one checkbox for each weekday. While locked, the boxes show the weekdays of the period
 * instead of the stored selection, which stays untouched. For a period from Friday to Sunday,
 * three boxes are checked and all seven are disabled.
 */
function Weekdays() {
  const [{daysOfWeek, availableDayOfWeek}, change] = useOrderDiscount();
  // If the period lacks a weekday, the discount applies on each of its days, so staff can't choose.
  const isLocked = availableDayOfWeek.length !== 7;
  // With Monday and Wednesday selected (1 and 3), pressing Tuesday (2) stores 1, 2, 3 and not the
  // order of the presses.
  const toggle = (day: number) => {
    const selectedDays = toggleListValue(daysOfWeek, day);
    // Sorts the selected days by their order in the week.
    change({daysOfWeek: DEFAULT_ALL_WEEK.filter(weekday => selectedDays.includes(weekday))});
  };
  return (
    <View style={styles.days}>
      {DEFAULT_ALL_WEEK.map(day => {
        const isChosen = (isLocked ? availableDayOfWeek : daysOfWeek).includes(day);
        return (
          <TouchableOpacity
            key={day}
            accessibilityRole="checkbox"
            aria-checked={isChosen}
            delay={0}
            disabled={isLocked}
            onPress={() => toggle(day)}
            style={[styles.day, isChosen && styles.chosen, isLocked && styles.locked]}
            testID={`orderDiscount_day${day}`}
          >
            <AppText color={isChosen ? Orange[600] : Gray[700]}>{dateLib().day(day).format('dd')}</AppText>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/**
 * Times of day as text with seconds, such as `09:30:00`. The form shows and parses just the first
 * five characters, `09:30`.
 */
type Period = {begin: string; end: string};

/**
 * Keeps the saved period next to the times parsed from it, so that `Hours` can tell by identity
 * whether the times still belong to the current period.
 */
const toPickerTimes = (savedPeriod: Period) => ({
  savedPeriod,
  start: parseTime(savedPeriod.begin),
  end: parseTime(savedPeriod.end),
});

/**
 * Shows the saved hours, and opens a picker to change them.
 */
function Hours() {
  const [{timePeriods: savedPeriod}, change] = useOrderDiscount();
  const [isOpen, setOpen] = useState(false);
  // Holds the times being picked, which reach the form only through `save`. The update during
  // render below can't loop: it stores the current `savedPeriod`, so the comparison is equal in
  // the next render.
  const [pickerTimes, setPickerTimes] = useState(() => toPickerTimes(savedPeriod));
  // Another page with this form can change the saved period. The picker then starts from the new period.
  if (pickerTimes.savedPeriod !== savedPeriod) setPickerTimes(toPickerTimes(savedPeriod));
  // Writes the picked times back as text with zero seconds, so 09:30 becomes `09:30:00`. The new
  // period object then makes the picker times be parsed again.
  const save = () => {
    setOpen(false);
    const {start, end} = pickerTimes;
    change({timePeriods: {begin: start.format('HH:mm:00'), end: end.format('HH:mm:00')}});
  };
  return (
    <>
      <TouchableOpacity onPress={() => setOpen(true)} style={styles.hours} testID="orderDiscount_hours">
        <AppText fontSize="S16">
          {savedPeriod.begin.slice(0, 5)} - {savedPeriod.end.slice(0, 5)}
        </AppText>
        <Icon name="ClockTime" width={20} height={20} color={Gray[500]} />
      </TouchableOpacity>
      <WorkingHourPicker
        canSelect24Hr={false}
        end={pickerTimes.end}
        is24Hr={false}
        isVisible={isOpen}
        onChangeEndTime={end => setPickerTimes({...pickerTimes, end})}
        onChangeStartTime={start => setPickerTimes({...pickerTimes, start})}
        onSetTime={save}
        resetState={() => setOpen(false)}
        start={pickerTimes.start}
      />
    </>
  );
}

/** Lets staff limit the discount to some weekdays and hours. */
export function AdvanceSetting() {
  // Whether the part is open belongs to the form state, not to this component. Folding it changes
  // only `isAdvanceSetting` and doesn't clear the chosen days or hours.
  const [{isAdvanceSetting: isOpen}, change] = useOrderDiscount();
  return (
    <View style={styles.part}>
      <FoldHeader
        isOpen={isOpen}
        onPress={() => change({isAdvanceSetting: !isOpen})}
        style={styles.head}
        testID="orderDiscount_advanced"
      >
        <FormHeading text={t(`${texts}.title`)} />
      </FoldHeader>
      {isOpen && (
        <>
          <AppText color={Gray[550]}>{t(`${texts}.selectWeekdays`)}</AppText>
          <Weekdays />
          <AppText color={Gray[550]}>{t(`${texts}.selectTime`)}</AppText>
          <Hours />
        </>
      )}
    </View>
  );
}

/**
 * The seven days share one row in equal widths through `flex: 1`, and a minimum height of 44 keeps
 * them easy to press.
 */
const styles = StyleSheet.create({
  part: {gap: Space.S12},
  head: {paddingHorizontal: 0},
  days: {flexDirection: 'row', gap: Space.S4},
  day: {...Frame, flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 44},
  chosen: {borderColor: Orange[600], backgroundColor: Orange[10]},
  locked: {opacity: 0.5},
  hours: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingHorizontal: Space.S12,
  },
});

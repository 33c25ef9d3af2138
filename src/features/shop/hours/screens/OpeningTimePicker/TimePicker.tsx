/*
 * Shows a row for each day and edits the week as one flat list of periods, in which a day without
 * an entry is closed. `TimePicker` holds the list, and the rows only call back with a day or with
 * a period's index in the whole week. The functions in `./periods` build the next list, which
 * `change` then puts on the screen and reports to the parent.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {DAYS} from '@/base/constants/dates';
import {getHumanDay} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {EditedSlot} from '@/shared/workingHours/editedSlots';
import {DEFAULT_PERIOD, isAllDay} from '@/shared/workingHours/periods';
import {useTimeRangePicker} from '@/shared/workingHours/useTimeRangePicker';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import type {IconName} from '@/ui/icons/drawings';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';

import {addRemoveDay, addTime, openAllDay, removeTime, setTimes} from './periods';

type Props = {
  /** The week at first. Later changes of this prop are ignored. */
  time: EditedSlot[];
  /** Called with the whole week after each change. */
  onChange: (week: EditedSlot[]) => void;
};

/** The days of a week with their opening periods. */
export function TimePicker({time: initialWeek, onChange}: Props) {
  // A period without times lives only here until another change reports the whole list, blank
  // period included.
  const [week, setWeek] = useState(initialWeek);
  /** By day, the week before the last press on its checkbox. If the day opens again, its periods return. */
  const [weeksBeforePress, setWeeksBeforePress] = useState<{[day: string]: EditedSlot[]}>({});
  // `pick` takes the times to start from and a callback for the chosen period. The dialog shows up
  // only because `dialog` is rendered below the days.
  const [pick, dialog] = useTimeRangePicker();

  // Takes a complete week, not a difference, so the parent can save the last one it got without
  // merging.
  const change = (next: EditedSlot[]) => {
    setWeek(next);
    onChange(next);
  };

  // Say Monday is open from 10:00 to 14:00. The first press stores that week and removes Monday.
  // The second press stores the week without Monday, but reads the one stored before, so 10:00 to
  // 14:00 returns, at the end of the list.
  const toggle = (day: string) => {
    setWeeksBeforePress({...weeksBeforePress, [day]: week});
    // `weeksBeforePress` still has the value from this render here, in spite of the setter call
    // above. With the new value, a closed day would look for its periods in a week that lacks
    // them.
    change(addRemoveDay(week, day, weeksBeforePress[day] ?? []));
  };

  // A blank period starts the dialog at the default times. A whole-day choice goes by the day and
  // drops its other periods, while other times replace just the period at `index`.
  const editTime = (index: number, {day, from, to}: EditedSlot) =>
    pick({from: from || DEFAULT_PERIOD.from, to: to || DEFAULT_PERIOD.to}, period =>
      change(isAllDay(period) ? openAllDay(week, day) : setTimes(week, index, period)),
    );

  return (
    <>
      {DAYS.map(day => (
        <Day
          key={day}
          day={day}
          // Not reported by `onChange`: a period without times isn't a change yet.
          onAddPeriod={() => setWeek(addTime(week, day))}
          onEditTime={editTime}
          onRemovePeriod={index => change(removeTime(week, index))}
          onToggle={() => toggle(day)}
          week={week}
        />
      ))}
      {dialog}
    </>
  );
}

type DayProps = {
  day: string;
  week: EditedSlot[];
  onToggle: () => void;
  /** `index`: the period's place in the week. */
  onEditTime: (index: number, slot: EditedSlot) => void;
  onRemovePeriod: (index: number) => void;
  onAddPeriod: () => void;
};

function Day({day, week, onToggle, onEditTime, onRemovePeriod, onAddPeriod}: DayProps) {
  // The index must be taken before other days are dropped, as edits and removals apply to the
  // whole week. In a week of Monday, Tuesday, Monday, the Monday periods keep 0 and 2, while their
  // `position` in the row is 0 and 1.
  const slots = week.flatMap((slot, index) => (slot.day === day ? [{slot, index}] : []));
  const isOpen = slots.length > 0;
  // One whole-day period is enough to hide the button that adds another. An empty view of the same
  // size takes its place.
  const isOpenAllDay = slots.some(({slot}) => isAllDay(slot));
  return (
    <View style={styles.day}>
      <CheckBox
        active={isOpen}
        onActive={onToggle}
        style={styles.name}
        testID={`myRestaurant_timepicker_checkbox_${day}`}
        text={getHumanDay(day)}
      />
      <View style={styles.periods}>
        {!isOpen && (
          <AppText color={Gray[500]} style={styles.closed}>
            {t('workingHour.timePicker.closed')}
          </AppText>
        )}
        {slots.map(({slot, index}, position) => (
          <View key={index} style={styles.period}>
            <TouchableOpacity
              onPress={() => onEditTime(index, slot)}
              style={styles.times}
              testID={`myRestaurant_timepicker_addhour_${day}_${position}`}
            >
              <Times slot={slot} isOpenAllDay={isOpenAllDay} />
            </TouchableOpacity>
            {slots.length > 1 && (
              <IconButton
                icon="CloseRegular"
                label={t('common.delete')}
                onPress={() => onRemovePeriod(index)}
                testID={`myRestaurant_timepicker_deletehour_${day}_${position}`}
              />
            )}
          </View>
        ))}
      </View>
      {isOpen && !isOpenAllDay ? (
        <IconButton
          icon="AddCircle"
          label={t('workingHour.timePicker.pickTime')}
          onPress={onAddPeriod}
          testID={`myRestaurant_timepicker_addcycle_${day}`}
        />
      ) : (
        <View style={styles.button} />
      )}
    </View>
  );
}

/**
 * A period with just one of its times isn't blank: with only `from` at 09:00, it reads "09:00 - ".
 */
function Times({slot: {from, to}, isOpenAllDay}: {slot: EditedSlot; isOpenAllDay: boolean}) {
  if (!from && !to) return <AppText color={Gray[400]}>{t('workingHour.timePicker.pickTime')}</AppText>;
  return <AppText>{isOpenAllDay ? t('workingHour.timePicker.open24Hr') : `${from ?? ''} - ${to ?? ''}`}</AppText>;
}

type IconButtonProps = {icon: IconName; label: string; onPress: () => void; testID: string};

/**
 * The icon has no text, so `label` gives screen readers something to say.
 */
const IconButton = ({icon, label, onPress, testID}: IconButtonProps) => (
  <TouchableOpacity accessibilityLabel={label} onPress={onPress} style={styles.button} testID={testID}>
    <Icon name={icon} width={24} height={24} color={icon === 'AddCircle' ? Orange[600] : Gray[500]} />
  </TouchableOpacity>
);

/**
 * The 44 of `name`, `closed`, `times` and `button` belong together: a row keeps its height when a
 * day with one period closes. The fixed widths of `periods` and `button` keep the columns aligned
 * from day to day.
 */
const styles = StyleSheet.create({
  day: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: Space.S4,
    paddingVertical: Space.S6,
    borderBottomWidth: 1,
    borderBottomColor: Gray[75],
  },
  name: {flex: 1, minHeight: 44},
  periods: {gap: Space.S6, width: 136},
  closed: {lineHeight: 44, textAlign: 'center'},
  period: {...Frame, flexDirection: 'row'},
  times: {flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 44},
  button: {alignItems: 'center', justifyContent: 'center', width: 32, height: 44},
});

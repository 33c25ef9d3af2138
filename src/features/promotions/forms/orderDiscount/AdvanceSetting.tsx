import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {DEFAULT_ALL_WEEK} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {WorkingHourPicker} from '@/shared/workingHours/WorkingHourPicker';
import {AppText} from '@/ui/AppText';
import {FoldHeader} from '@/ui/FoldHeader';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';

import {Heading} from '../components/Heading';
import {useOrderDiscount} from './useOrderDiscount';

const texts = 'minimumPurchasePromotion.advanceSetting';

/** Only the time of day counts. */
const timeOf = (time: string) => dateLib(time.slice(0, 5), 'HH:mm');

function Weekdays() {
  const [{daysOfWeek, availableDayOfWeek}, change] = useOrderDiscount();
  const isLocked = availableDayOfWeek.length !== 7;
  const turn = (day: number) =>
    change({daysOfWeek: DEFAULT_ALL_WEEK.filter(each => daysOfWeek.includes(each) !== (each === day))});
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
            onPress={() => turn(day)}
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

function Hours() {
  const [{timePeriods}, change] = useOrderDiscount();
  const [isOpen, setOpen] = useState(false);
  const [held, setHeld] = useState({timePeriods, start: timeOf(timePeriods.begin), end: timeOf(timePeriods.end)});
  if (held.timePeriods !== timePeriods) {
    setHeld({timePeriods, start: timeOf(timePeriods.begin), end: timeOf(timePeriods.end)});
  }
  const save = () => {
    setOpen(false);
    change({timePeriods: {begin: held.start.format('HH:mm:00'), end: held.end.format('HH:mm:00')}});
  };
  return (
    <>
      <TouchableOpacity onPress={() => setOpen(true)} style={styles.hours} testID="orderDiscount_hours">
        <AppText fontSize="S16">
          {timePeriods.begin.slice(0, 5)} - {timePeriods.end.slice(0, 5)}
        </AppText>
        <Icon name="ClockTime" width={20} height={20} color={Gray[500]} />
      </TouchableOpacity>
      <WorkingHourPicker
        canSelect24Hr={false}
        end={held.end}
        is24Hr={false}
        isVisible={isOpen}
        onChangeEndTime={end => setHeld({...held, end})}
        onChangeStartTime={start => setHeld({...held, start})}
        onSetTime={save}
        resetState={() => setOpen(false)}
        start={held.start}
      />
    </>
  );
}

/** On which days and at what hours the discount holds. */
export function AdvanceSetting() {
  const [{isAdvanceSetting}, change] = useOrderDiscount();
  return (
    <View style={styles.part}>
      <FoldHeader
        isOpen={isAdvanceSetting}
        onPress={() => change({isAdvanceSetting: !isAdvanceSetting})}
        style={styles.head}
        testID="orderDiscount_advanced"
      >
        <Heading text={t(`${texts}.title`)} />
      </FoldHeader>
      {isAdvanceSetting && (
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

import {ScrollView, StyleSheet, View} from 'react-native';

import {AppText} from '../AppText';
import {Gray} from '../tokens';
import type {WheelProps} from './types';

const ROW = 40;

/**
 * A wheel for times, since Android has none to put into a page. Ignores `minDate` and `maxDate`. Dates are picked in
 * the system's dialog.
 */
export function Wheel({date, setDate, minuteInterval, testID}: WheelProps) {
  const turnTo = (hours: number, minutes: number) => {
    const time = new Date(date);
    time.setHours(hours, minutes, 0, 0);
    setDate(time);
  };
  return (
    <View style={styles.wheel} testID={testID}>
      <View style={styles.middle} />
      <Numbers
        limit={24}
        onTurn={hours => turnTo(hours, date.getMinutes() - (date.getMinutes() % minuteInterval))}
        step={1}
        value={date.getHours()}
      />
      <AppText fontSize="S20">:</AppText>
      <Numbers
        limit={60}
        onTurn={minutes => turnTo(date.getHours(), minutes)}
        step={minuteInterval}
        value={date.getMinutes()}
      />
    </View>
  );
}

type NumbersProps = {limit: number; step: number; value: number; onTurn: (value: number) => void};

/** The numbers from 0 to below `limit`. The user scrolls one into the middle. */
const Numbers = ({limit, step, value, onTurn}: NumbersProps) => (
  <ScrollView
    contentContainerStyle={styles.numbers}
    // Dialogs around the wheel may scroll, too.
    nestedScrollEnabled
    contentOffset={{x: 0, y: Math.floor(value / step) * ROW}}
    onMomentumScrollEnd={({nativeEvent: {contentOffset}}) => {
      const newValue = Math.round(contentOffset.y / ROW) * step;
      if (newValue !== value) onTurn(newValue);
    }}
    showsVerticalScrollIndicator={false}
    snapToInterval={ROW}
    style={styles.column}
  >
    {Array.from({length: limit / step}, (_, index) => (
      <AppText
        key={index * step}
        // Larger digits wouldn't fit into their rows.
        allowFontScaling={false}
        color={Gray[900]}
        fontSize="S20"
        style={styles.number}
        textAlign="center"
      >
        {String(index * step).padStart(2, '0')}
      </AppText>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  wheel: {flexDirection: 'row', alignItems: 'center', alignSelf: 'center', height: 3 * ROW},
  middle: {position: 'absolute', left: 0, right: 0, height: ROW, borderRadius: 8, backgroundColor: Gray[50]},
  column: {flexGrow: 0, width: 72, height: 3 * ROW},
  numbers: {paddingVertical: ROW},
  number: {height: ROW, lineHeight: ROW},
});

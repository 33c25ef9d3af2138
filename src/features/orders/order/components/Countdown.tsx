import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {useInterval} from '@/base/useInterval';
import {dateLib} from '@/i18n/dates';
import {i18n, t} from '@/i18n/i18n';
import {AppText, type AppTextProps} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Space} from '@/ui/tokens';

type Props = Omit<AppTextProps, 'children'> & {
  /** The deadline, in milliseconds since the epoch. */
  to: number;
  /** The key of the text that tells the `time` left. */
  locale: 'order.accept_by_short' | 'order.accept_by_pls';
};

const REFRESH_INTERVAL = 5000;

/** Shows how much time is left, in words. Once the time is over, it shows nothing any more, even if `to` changes. */
export function Countdown({to, locale, ...text}: Props) {
  const [remaining, setRemaining] = useState(() => to - Date.now());
  const isRunning = remaining > 0;
  useInterval(() => setRemaining(to - Date.now()), isRunning ? REFRESH_INTERVAL : null);

  if (!isRunning) return null;
  // Round down, so that the text never promises too much time. The no-break spaces keep "5 minutes" on one line.
  const minutes = Math.floor(Math.ceil(remaining / 1000) / 60);
  const time = dateLib.duration(minutes, 'minutes').locale(i18n.locale).humanize().replaceAll(' ', '\u00A0');
  return (
    <View style={styles.row}>
      <View>
        <Icon name="TimeClock" width={20} height={20} color={text.color} />
      </View>
      <AppText {...text} style={[styles.text, text.style]}>
        {t(locale, {time})}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, flexShrink: 1},
  text: {flexShrink: 1},
});

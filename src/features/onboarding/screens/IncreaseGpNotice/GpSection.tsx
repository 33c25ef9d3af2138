/*
 * Turns the parsed content of a notice into two cards: one with both percentages, one with the
 * date. The percentages go into the translated text as they are, whether the server sent numbers
 * or text. The date comes in seconds but is formatted from milliseconds, hence the factor:
 * 1,700,000,000 becomes 1,700,000,000,000.
 */
import {StyleSheet, View} from 'react-native';

import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';

import type {NoticeContent} from './noticeContent';

/** With the year of the Buddhist calendar, in every language. */
const DATE_FORMAT = 'DD MMM BB';

/** Shows the old and the new commission, and the date of the change. */
export const GpSection = ({oldGPPercent, newGPPercent, effectiveDate}: NoticeContent) => (
  <View style={styles.section}>
    <AppText fontSize="S16" fontWeight="Bold" role="heading">
      {t('gp.increaseGpNotice.gpSection.title')}
    </AppText>
    <Card
      icon="Percentage"
      label={t('gp.increaseGpNotice.gpSection.changeFrom')}
      value={t('gp.increaseGpNotice.gpSection.percent', {oldGPPercent, newGPPercent})}
    />
    <Card
      icon="ClockFilled"
      label={t('gp.increaseGpNotice.gpSection.effective')}
      value={t('gp.increaseGpNotice.gpSection.date', {date: formatDate(effectiveDate * 1000, DATE_FORMAT)})}
    />
  </View>
);

/**
 * Trims the label, so that spaces around a translated text don't shift it against the value below.
 */
const Card = ({icon, label, value}: {icon: string; label: string; value: string}) => (
  <View style={styles.card}>
    <Icon name={icon} color={Orange[600]} />
    <View style={styles.texts}>
      <AppText color={Gray[550]}>{label.trim()}</AppText>
      <AppText fontSize="S16" fontWeight="Bold">
        {value}
      </AppText>
    </View>
  </View>
);

/**
 * `texts` takes the width that the icon leaves, so a long value wraps inside the card.
 */
const styles = StyleSheet.create({
  section: {gap: Space.S8},
  card: {...Frame, flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S12},
  texts: {flex: 1},
});

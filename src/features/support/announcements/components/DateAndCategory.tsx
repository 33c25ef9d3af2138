/*
 * Renders a row with an announcement's short date and, after it, a badge for the category. The
 * badge needs both `showCategory`, which is on by default, and a category that is neither null nor
 * an empty string.
 */
import type {ConfigType} from 'dayjs';
import {StyleSheet, View} from 'react-native';

import {formatDate} from '@/i18n/dates';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {CategoryBadge} from './CategoryBadge';

type Props = {date: ConfigType; category?: string | null; showCategory?: boolean};

/** The line under an announcement's title. */
export const DateAndCategory = ({date, category, showCategory = true}: Props) => (
  <View style={styles.line}>
    <AppText color={Gray[550]}>{formatDate(date, 'DD MMM YY')}</AppText>
    {showCategory && category ? <CategoryBadge category={category} /> : null}
  </View>
);

const styles = StyleSheet.create({line: {flexDirection: 'row', alignItems: 'center', gap: Space.S12}});

/*
 * Turns the start and end of a promotion into one short line beside a clock. `getTimeDuration`
 * places the period in the past, present or future. This phase and the selected tab then decide
 * the wording, which `periodText` picks, and the colour, which the component picks.
 */
import {StyleSheet, View} from 'react-native';

import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {PromotionStatus} from '@/shared/promotions/kinds';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Red, Space} from '@/ui/tokens';

import {getTimeDuration, TimeDuration} from '../period';
import {usePromotionTabStatus} from '../tabStatus';

type Time = number | string | null;
type Props = {startDate?: Time; endDate?: Time; noExpired?: boolean | null};

export const formatDay = (date: Time | undefined) => formatDate(date, 'D MMM YYYY');

function periodText({startDate, endDate, noExpired}: Props, phase: TimeDuration, isInactive: boolean): string {
  // Has to come first: a promotion without an end shows this text in every phase, not a date.
  if (noExpired) return t('promotion.stayActive');
  if (phase === TimeDuration.Future) return t('promotionList.future', {value: formatDay(startDate)});
  if (phase === TimeDuration.Past) return t('promotionList.expired', {value: formatDay(endDate)});
  return isInactive ? t('promotionList.inactive') : t('promotionList.present', {value: formatDay(endDate)});
}

/** The period of a promotion as text, or that it is inactive. The text depends on the selected tab. */
export function DisplayTime({startDate, endDate, noExpired}: Props) {
  const isInactive = usePromotionTabStatus() === PromotionStatus.Inactive;
  // Both dates are needed to find the phase. A date of 0 counts as missing too.
  if (!startDate || !endDate) return null;

  const phase = getTimeDuration(startDate, endDate);
  // Past periods are red on every tab, current ones only on the inactive tab. An upcoming one
  // keeps its grey text there and gets a red suffix instead.
  const isOff = phase === TimeDuration.Past || (phase === TimeDuration.Present && isInactive);
  return (
    <View style={styles.row}>
      <Icon name="Clock" width={14} height={14} color={Gray[400]} />
      <AppText fontSize="S12" color={isOff ? Red[600] : Gray[550]} style={styles.text}>
        {periodText({startDate, endDate, noExpired}, phase, isInactive)}
        {phase === TimeDuration.Future && isInactive && (
          <AppText fontSize="S12" color={Red[600]}>{` (${t('promotionList.inactive')})`}</AppText>
        )}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  text: {flexShrink: 1},
});

/*
 * Shows a heading and a day picker for each end of the promotion's period. The dates and errors
 * come from the form's state, and a picked day goes back through the callbacks. The chosen start
 * day limits the picker for the end day.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {DayBox} from '@/shared/promotions/DayBox';
import {AppText} from '@/ui/AppText';
import {FormHeading} from '@/ui/FormHeading';
import {Space} from '@/ui/tokens';
import type {PromotionForm} from './promotionForm';

/**
 * `results` is the form's whole state, of which only the two dates and the errors are read here.
 */
type Props = {
  results: PromotionForm;
  onStartDatePicked: (date: Date) => void;
  onEndDatePicked: (date: Date) => void;
};

/**
 * The start of 1970, which in practice leaves the end day open until a start day is chosen. As a
 * constant, it is the same object in each render.
 */
const NO_FIRST_DAY = new Date(0);

/** Lets staff choose the first and the last day of the promotion. */
export function DateView({results: {startDate, endDate, errors}, onStartDatePicked, onEndDatePicked}: Props) {
  // Shown only for an empty field. An end date that is filled in but not valid marks its box
  // without this text.
  const missing = t('promotion.field_required1');
  return (
    <View style={styles.part}>
      <AppText fontSize="S18" fontWeight="Bold" role="heading">
        {t('promotion.promotion_duration')}
      </AppText>
      <FormHeading text={t('promotion.start_date')} error={errors.fieldStartDate && missing} />
      <DayBox
        date={startDate}
        isWrong={errors.fieldStartDate}
        onDone={onStartDatePicked}
        placeholder={t('promotion.date_start')}
        testID="pickStartDate"
      />
      <FormHeading text={t('promotion.end_date')} error={errors.fieldEndDate && missing} />
      <DayBox
        date={endDate}
        firstDay={startDate ?? NO_FIRST_DAY}
        isWrong={errors.fieldEndDate || errors.validEndDate}
        onDone={onEndDatePicked}
        placeholder={t('promotion.date_end')}
        testID="pickEndDate"
      />
    </View>
  );
}

const styles = StyleSheet.create({part: {gap: Space.S8}});

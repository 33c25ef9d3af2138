import {StyleSheet, View} from 'react-native';

import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {SwitchRow} from '@/ui/SwitchRow';
import {Red, Space} from '@/ui/tokens';
import {DayBox} from '../DayBox';
import type {DiscountErrors} from './validateSmpForm';

type Props = {
  /** `noExpired`: it runs on. The end, if there is one, comes back when that is switched off. */
  state: {startDate?: Date; endDate?: Date; noExpired: boolean; error: DiscountErrors};
  setStartDate: (date: Date) => void;
  setEndDate: (date: Date) => void;
  /** After a date was picked: what was wrong with it is no longer known. */
  onErrorStatDate: () => void;
  onErrorEndDate: () => void;
  /** The same, where the start stands in for an end that lay before it. */
  onErrorValidDate: () => void;
  setNoExpired: (noExpired: boolean) => void;
};

/** From when to when a discount on a menu item runs, or that it runs on. */
export function PromotionDuration({state, setNoExpired, ...events}: Props) {
  const {startDate, error} = state;
  const pickStart = (date: Date) => {
    // Whole days: a discount for one day would start after its end by the time of day.
    events.setStartDate(dateLib(date).startOf('day').toDate());
    events.onErrorStatDate();
  };
  const pickEnd = (date: Date) => {
    if (startDate && date < startDate) {
      events.setEndDate(startDate);
      events.onErrorValidDate();
    } else {
      events.setEndDate(date);
      events.onErrorEndDate();
    }
  };
  return (
    <View style={styles.form}>
      <AppText fontWeight="Bold" fontSize="S16">
        {t('promotion.start_date')}
      </AppText>
      <DayBox
        date={startDate}
        errors={[
          error.errStartDate && t('promotion.field_required1'),
          error.errValidDate && t('promotion.error.start_date'),
        ]}
        onDone={pickStart}
        placeholder={t('promotion.date_start')}
        testID="discount_startDate"
      />
      <NoEndDate {...state} onEndDate={pickEnd} setNoExpired={setNoExpired} />
      {error.errExpiredDate && <AppText color={Red[600]}>{t('promotion.error.expired')}</AppText>}
    </View>
  );
}

type NoEndDateProps = Props['state'] & Pick<Props, 'setNoExpired'> & {onEndDate: (date: Date) => void};

const NoEndDate = ({startDate, endDate, noExpired, error, setNoExpired, onEndDate}: NoEndDateProps) => (
  <>
    <SwitchRow
      isHeading
      description={t(`promotion.noEndDateDescription_${noExpired ? 'active' : 'inactive'}`)}
      onValueChange={setNoExpired}
      testID="discount_noEndDate"
      title={t('promotion.noEndDateTitle')}
      value={noExpired}
    />
    {!noExpired && (
      <DayBox
        date={endDate}
        errors={[error.errEndDate && ` ${t('promotion.field_required1')}`]}
        firstDay={startDate}
        isWrong={error.errExpiredDate}
        onDone={onEndDate}
        placeholder={t('promotion.date_end')}
        testID="discount_endDate"
      />
    )}
  </>
);

const styles = StyleSheet.create({form: {gap: Space.S12}});

import {StyleSheet, View} from 'react-native';

import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {SwitchRow} from '@/ui/SwitchRow';
import {Space} from '@/ui/tokens';
import {DayBox} from '../DayBox';
import type {DiscountErrors} from './validateSmpForm';

type Props = {
  /** `noExpired`: the discount has no end. `endDate` stays, in case staff switch this off again. */
  state: {startDate?: Date; endDate?: Date; noExpired: boolean; error: DiscountErrors};
  setStartDate: (date: Date) => void;
  setEndDate: (date: Date) => void;
  /** Called after the start date was picked. Clear its errors. */
  onErrorStatDate: () => void;
  /** Called after the end date was picked. Clear its errors. */
  onErrorEndDate: () => void;
  /** Called instead if the picked end date was before the start date, and was set to the start date. */
  onErrorValidDate: () => void;
  setNoExpired: (noExpired: boolean) => void;
};

/** Lets staff choose the first and the last day of a discount, or no end. */
export function PromotionDuration({state, setNoExpired, ...callbacks}: Props) {
  const {startDate, error} = state;
  const pickStart = (date: Date) => {
    // Without the time of day, since a discount for a single day could otherwise start after its end.
    callbacks.setStartDate(dateLib(date).startOf('day').toDate());
    callbacks.onErrorStatDate();
  };
  const pickEnd = (date: Date) => {
    if (startDate && date < startDate) {
      callbacks.setEndDate(startDate);
      callbacks.onErrorValidDate();
    } else {
      callbacks.setEndDate(date);
      callbacks.onErrorEndDate();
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
      {error.errExpiredDate && <ErrorText>{t('promotion.error.expired')}</ErrorText>}
    </View>
  );
}

type NoEndDateProps = Props['state'] & Pick<Props, 'setNoExpired'> & {onEndDate: (date: Date) => void};

/** The switch for "no end date". While it is off, also the field for the end date. */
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

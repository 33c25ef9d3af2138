import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {SwitchRow} from '@/ui/SwitchRow';
import {Red, Space} from '@/ui/tokens';
import {DayBox} from '../DayBox';
import {actionsSmpPromotionForm1} from '../state/smpPromotionFormPage';
import type {DiscountErrors} from './validateSmpForm';

type Props = {
  state: {startDate?: Date; endDate?: Date; error: DiscountErrors};
  setStartDate: (date: Date) => void;
  setEndDate: (date: Date) => void;
  /** After a date was picked: what was wrong with it is no longer known. */
  onErrorStatDate: () => void;
  onErrorEndDate: () => void;
  /** The same, where the start stands in for an end that lay before it. */
  onErrorValidDate: () => void;
  setNoExpired?: (noExpired: boolean) => void;
};

/** From when to when a discount on a menu item runs, or that it runs on. */
export function PromotionDuration({state, setNoExpired, ...events}: Props) {
  const {startDate, endDate, error} = state;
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
      <NoEndDate {...{startDate, endDate, error, setNoExpired}} onEndDate={pickEnd} />
      {error.errExpiredDate && <AppText color={Red[600]}>{t('promotion.error.expired')}</AppText>}
    </View>
  );
}

type NoEndDateProps = Props['state'] & Pick<Props, 'setNoExpired'> & {onEndDate: (date: Date) => void};

function NoEndDate({startDate, endDate, error, setNoExpired, onEndDate}: NoEndDateProps) {
  const dispatch = useAppDispatch();
  const isOn = useAppSelector(({ui}) => ui.smpPromotionFormPage.noExpired.value);
  const keep = (value: boolean) => dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({noExpired: {value}}));

  const follow = useEffectEvent(() => keep(!endDate));
  useEffect(() => void follow(), [endDate]);

  const toggle = (value: boolean) => {
    keep(value);
    setNoExpired?.(value);
  };
  return (
    <>
      <SwitchRow
        isHeading
        description={t(isOn ? 'promotion.noEndDateDescription_active' : 'promotion.noEndDateDescription_inactive')}
        onValueChange={toggle}
        testID="discount_noEndDate"
        title={t('promotion.noEndDateTitle')}
        value={isOn}
      />
      {!isOn && (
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
}

const styles = StyleSheet.create({form: {gap: Space.S12}});

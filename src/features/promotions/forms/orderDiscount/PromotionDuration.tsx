/*
 * Edits the start and the end of the discount's period. Each input passes the current form to a
 * function of `schedule`, and hands the fields that come back to `change`. The dates depend on
 * each other and on the switch, so the component doesn't set a single field itself. An end date is
 * asked for only while the switch is off.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {DayBox} from '@/shared/promotions/DayBox';
import {AppText} from '@/ui/AppText';
import {CustomSwitch} from '@/ui/CustomSwitch';
import {FormHeading} from '@/ui/FormHeading';
import {Gray, Space} from '@/ui/tokens';

import {onEndDate, onNoEndSwitch, onStartDate} from './schedule';
import {useOrderDiscount} from './useOrderDiscount';

const texts = 'minimumPurchasePromotion.promotionRange';

/** The period of an order discount. Only a new discount can switch between an end date and no end. */
export function PromotionDuration({isEdit = false}: {isEdit?: boolean}) {
  const [form, change] = useOrderDiscount();
  const {startDate, endDate, noExpired} = form;
  // The form holds times in milliseconds. A missing one must stay `undefined`, since `new
  // Date(undefined)` gives an invalid date, not an empty one.
  const start = startDate.value ? new Date(startDate.value) : undefined;
  // Without an end date, the lower box gets the start as its initial date, so that staff needn't
  // page from today to a start months ahead.
  const end = endDate.value ? new Date(endDate.value) : undefined;
  const hasNoEnd = noExpired.value;
  // In an edit, the row with the switch turns into plain text: it shows if the discount has no
  // end, and is left out if it has one.
  const canSwitch = !isEdit;
  return (
    <View style={styles.part}>
      <FormHeading text={t(`${texts}.title`)} />
      <AppText color={Gray[550]}>{t(`${texts}.description`)}</AppText>
      <FormHeading text={t(`${texts}.startDate`)} error={startDate.errorMessage} />
      <DayBox
        date={start}
        isWrong={Boolean(startDate.errorMessage)}
        onDone={date => change(onStartDate(form, date))}
        placeholder={t(`${texts}.startPlaceholder`)}
        testID="orderDiscount_start"
      />
      {(hasNoEnd || canSwitch) && (
        <View style={styles.row}>
          <View style={styles.texts}>
            <FormHeading text={t(`${texts}.noEndDate`)} />
            <AppText color={Gray[550]}>
              {t(hasNoEnd ? `${texts}.noEndDateOpenDescription` : `${texts}.noEndDateCloseDescription`)}
            </AppText>
          </View>
          {canSwitch && (
            <CustomSwitch
              accessibilityLabel={t(`${texts}.noEndDate`)}
              onValueChange={isOn => change(onNoEndSwitch(form, isOn))}
              testID="orderDiscount_stayActive"
              value={hasNoEnd}
            />
          )}
        </View>
      )}
      {!hasNoEnd && (
        <>
          <FormHeading text={t(`${texts}.endDate`)} error={endDate.errorMessage} />
          <DayBox
            date={end}
            firstDay={start}
            initialDate={end ?? start}
            isWrong={Boolean(endDate.errorMessage)}
            onDone={date => change(onEndDate(form, date))}
            placeholder={t(`${texts}.endPlaceholder`)}
            testID="orderDiscount_end"
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  part: {gap: Space.S12},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16},
  texts: {flex: 1},
});

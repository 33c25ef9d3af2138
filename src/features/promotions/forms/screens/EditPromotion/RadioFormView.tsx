/*
 * Shows two limits of the same shape, one for the whole promotion and one per customer, and a box
 * that switches the promotion on. `Limit` draws a choice between unlimited and a number, and knows
 * nothing of the form. `RadioFormView` connects it to the form fields and errors, and passes
 * changes up through `onChange`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {ErrorText} from '@/ui/ErrorText';
import {FormHeading} from '@/ui/FormHeading';
import {PriceField} from '@/ui/PriceField';
import {Radio} from '@/ui/Radio';
import {Gray, Space} from '@/ui/tokens';
import type {OnChange, PromotionForm} from './promotionForm';

type LimitProps = {
  title: string;
  description: string;
  isLimited: boolean;
  /**
   * Choosing unlimited passes false, upon which `withChange` also empties the amount. A number
   * typed before does not come back when staff choose limited again.
   */
  onLimit: (isLimited: boolean) => void;
  amount: string;
  onAmount: (amount: string) => void;
  /**
   * Marks the number field for an empty or an invalid amount.
   */
  isWrong?: boolean;
  /**
   * Set only for an empty amount, since an invalid one is explained in the alert. False and
   * undefined both mean no text.
   */
  error?: string | false;
  /** Text behind the number. */
  unit?: string;
  /**
   * A prefix for three ids: "promotion_limit" gives "promotion_limit_unlimited",
   * "promotion_limit_limited" and "promotion_limit_amount".
   */
  testID: string;
};

/**
 * The two radios show opposite values of `isLimited`, so exactly one is active. The number can be
 * edited only while the limit is on, and the field's label is hidden, so the title serves as its
 * accessibility label.
 */
function Limit({title, description, isLimited, onLimit, amount, onAmount, isWrong, error, unit, testID}: LimitProps) {
  return (
    <View style={styles.part}>
      <FormHeading text={title} />
      <AppText color={Gray[500]}>{description}</AppText>
      <Radio
        active={!isLimited}
        onActive={() => onLimit(false)}
        text={t('promotion.unlimit')}
        testID={`${testID}_unlimited`}
      />
      <View style={styles.row}>
        <Radio
          active={isLimited}
          onActive={() => onLimit(true)}
          style={styles.choice}
          text={t('promotion.limited')}
          testID={`${testID}_limited`}
        />
        <PriceField
          $endIcon={unit && <AppText color={Gray[500]}>{unit}</AppText>}
          $hideLabel
          $isError={isWrong}
          accessibilityLabel={title}
          editable={isLimited}
          isWhole
          onChangeText={onAmount}
          placeholder="00"
          style={styles.amount}
          testID={`${testID}_amount`}
          value={amount}
        />
      </View>
      <ErrorText>{error}</ErrorText>
    </View>
  );
}

/** The limits of the promotion, and whether it is switched on. */
export function RadioFormView({results: form, onChange}: {results: PromotionForm; onChange: OnChange}) {
  const {errors, active} = form;
  // The box passes the opposite of the shown value, so a press switches it on or off.
  return (
    <>
      <Limit
        title={t('promotion.limit_promotion')}
        description={t('promotion.limit_promotion_description')}
        isLimited={form.limit}
        onLimit={isLimited => onChange('limit', isLimited)}
        amount={form.amount}
        onAmount={amount => onChange('amount', amount)}
        isWrong={errors.fieldAmount || errors.validAmount}
        error={errors.fieldAmount && t('promotion.field_required2')}
        testID="promotion_limit"
      />
      <Limit
        title={t('promotion.limit_amount')}
        description={t('promotion.limit_amount_description')}
        isLimited={form.limitPerPerson}
        onLimit={isLimited => onChange('limitPerPerson', isLimited)}
        amount={form.amountPerPerson}
        onAmount={amount => onChange('amountPerPerson', amount)}
        isWrong={errors.fieldAmountPerPerson || errors.validAmountPerPerson}
        error={errors.fieldAmountPerPerson && t('promotion.field_required3')}
        unit={t('promotion.each_person')}
        testID="promotion_limitPerPerson"
      />
      <View style={styles.part}>
        <FormHeading text={t('promotion.active_promotion')} />
        <CheckBox
          active={active}
          onActive={() => onChange('active', !active)}
          text={t('promotion.active_box')}
          testID="promotion_active"
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  part: {gap: Space.S12},
  row: {flexDirection: 'row', gap: Space.S16},
  choice: {minHeight: 44},
  amount: {flex: 1},
});

import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {AppTextInput} from '@/ui/AppTextInput';
import {CheckBox} from '@/ui/CheckBox';
import {Radio} from '@/ui/Radio';
import {FontSize, Frame, Gray, Red, Space} from '@/ui/tokens';
import {Heading} from '../../components/Heading';
import type {OnChange, PromotionForm} from './promotionForm';

type LimitProps = {
  title: string;
  description: string;
  isLimited: boolean;
  onLimit: (isLimited: boolean) => void;
  amount: string;
  onAmount: (amount: string) => void;
  isWrong?: boolean;
  error?: string | false;
  /** What follows the number. */
  unit?: string;
  testID: string;
};

function Limit({title, description, isLimited, onLimit, amount, onAmount, isWrong, error, unit, testID}: LimitProps) {
  return (
    <View style={styles.part}>
      <Heading text={title} />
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
          text={t('promotion.limited')}
          testID={`${testID}_limited`}
        />
        <View style={[styles.box, !isLimited && styles.locked, isWrong && styles.wrong]}>
          <AppTextInput
            accessibilityLabel={title}
            editable={isLimited}
            keyboardType="number-pad"
            maxLength={7}
            onChangeText={onAmount}
            placeholder="00"
            placeholderTextColor={Gray[300]}
            style={styles.input}
            testID={`${testID}_amount`}
            value={amount}
          />
          {unit && <AppText color={Gray[500]}>{unit}</AppText>}
        </View>
      </View>
      {error && <AppText color={Red[600]}>{error}</AppText>}
    </View>
  );
}

/** How often the promotion can be bought, and whether it runs. */
export function RadioFormView({results, onChange}: {results: PromotionForm; onChange: OnChange}) {
  const {required, active} = results;
  return (
    <>
      <Limit
        title={t('promotion.limit_promotion')}
        description={t('promotion.limit_promotion_description')}
        isLimited={results.limit}
        onLimit={isLimited => onChange('limit', isLimited)}
        amount={results.amount}
        onAmount={amount => onChange('amount', amount)}
        isWrong={required.fieldAmount || required.validAmount}
        error={required.fieldAmount && t('promotion.field_required2')}
        testID="promotion_limit"
      />
      <Limit
        title={t('promotion.limit_amount')}
        description={t('promotion.limit_amount_description')}
        isLimited={results.limitPerPerson}
        onLimit={isLimited => onChange('limitPerPerson', isLimited)}
        amount={results.amountPerPerson}
        onAmount={amount => onChange('amountPerPerson', amount)}
        isWrong={required.fieldAmountPerPerson || required.validAmountPerPerson}
        error={required.fieldAmountPerPerson && t('promotion.field_required3')}
        unit={t('promotion.each_person')}
        testID="promotion_limitPerPerson"
      />
      <View style={styles.part}>
        <Heading text={t('promotion.active_promotion')} />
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
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16},
  box: {
    ...Frame,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 44,
    paddingHorizontal: Space.S12,
    backgroundColor: Gray.white,
  },
  locked: {backgroundColor: Gray[75]},
  wrong: {borderColor: Red[600]},
  input: {...FontSize.S16, flex: 1, minWidth: 0, alignSelf: 'stretch', padding: 0},
});

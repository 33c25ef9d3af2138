/*
 * Draws the two number fields of the set-up form, the earn rate and the welcome bonus. Neither
 * keeps state: the form passes the text in, gets each change back through `onChange`, and sets
 * `isWrong` after its check. The values stay text, so an empty or half-typed number remains as the
 * user typed it.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {FormTextField} from '@/ui/FormTextField';
import {PriceField} from '@/ui/PriceField';
import {Gray, Space} from '@/ui/tokens';
import {MAX_BONUS_DIGITS} from '../../cardSettings';
import {FormPart} from './FormPart';

/**
 * `baht` is the raw text. If it is wrong and empty, the field itself says that it is required,
 * because the form opens no alert in that case. For other wrong values the alert gives the reason
 * and the field is only marked.
 */
type EarnRateProps = {baht: string; isWrong: boolean; onChange: (text: string) => void};

/** How many baht a customer spends for one point. */
export const EarnRateField = ({baht, isWrong, onChange}: EarnRateProps) => (
  <FormPart hasError={isWrong} title={t('rewardCard.howEarn')}>
    <View style={styles.row}>
      <PriceField
        $hideLabel
        $inputStyle={styles.number}
        $isError={isWrong}
        $width={120}
        accessibilityLabel={t('rewardCard.howEarn')}
        keyboardType="number-pad"
        onChangeText={onChange}
        testID="rewardTemplate_baht"
        value={baht}
      />
      <AppText style={styles.unit}>{t('rewardCard.moneytopoint', {number: 1})}</AppText>
    </View>
    {isWrong && baht === '' && <ErrorText>{` ${t('rewardCard.field_required')}`}</ErrorText>}
  </FormPart>
);

/**
 * `bonus` may stay empty, which counts as 0, as the placeholder suggests. `MAX_BONUS_DIGITS`
 * already limits the length during typing.
 */
type BonusProps = {bonus: string; isWrong: boolean; onChange: (text: string) => void};

/** How many points a customer gets with a new card. */
export const WelcomeBonusField = ({bonus, isWrong, onChange}: BonusProps) => (
  <FormPart title={t('rewardCard.welcomeBonus')}>
    <AppText color={Gray[550]}>{t('rewardCard.welcomeBonusDes')}</AppText>
    <View style={styles.row}>
      <FormTextField
        $hideLabel
        $inputStyle={styles.number}
        $isError={isWrong}
        $width={120}
        accessibilityLabel={t('rewardCard.welcomeBonus')}
        keyboardType="number-pad"
        maxLength={MAX_BONUS_DIGITS}
        onChangeText={onChange}
        placeholder="0"
        testID="rewardTemplate_bonus"
        value={bonus}
      />
      <AppText style={styles.unit}>{t('rewardCard.point')}</AppText>
    </View>
  </FormPart>
);

/**
 * The row does not centre its children, so the margin lowers the unit to bring it level with the
 * number in the taller field.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8},
  number: {textAlign: 'center'},
  unit: {marginTop: Space.S12},
});

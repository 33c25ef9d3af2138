/*
 * Draws two radios and a number field without any state of its own: the parent holds the choice
 * and the text, and gets changes through `onActive` and `onChange`. While "unlimited" is chosen,
 * the field still shows `value` but can't be edited.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {PriceField} from '@/ui/PriceField';
import {Radio} from '@/ui/Radio';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  title: string;
  description: string;
  /** Text behind the number, such as "Per Order". */
  unit?: string;
  /**
   * Kept as text, so that the field can be empty while staff type.
   */
  value: string;
  onChange: (amount: string) => void;
  /**
   * Marks the number field as wrong. The text below comes from `errorMessage`, so a caller has to
   * pass both to get both.
   */
  error: boolean;
  /**
   * A prefix: `discount_quota` gives `discount_quota_unlimited`, `discount_quota_limited` and
   * `discount_quota_amount`.
   */
  testID: string;
  limited: boolean;
  /** Called when staff choose "unlimited" or "limited". */
  onActive: (limited: boolean) => void;
  errorMessage?: string;
};

/** Lets staff limit how often a discount can be used. */
export const LimitedForm = ({
  title,
  description,
  unit,
  value,
  onChange,
  error,
  testID,
  limited,
  onActive,
  errorMessage,
}: Props) => (
  <View style={styles.form}>
    <View>
      <AppText fontWeight="Bold" fontSize="S16">
        {title}
      </AppText>
      <AppText color={Gray[550]}>{description}</AppText>
    </View>
    <Radio
      active={!limited}
      onActive={() => onActive(false)}
      text={t('promotion.unlimit')}
      testID={`${testID}_unlimited`}
    />
    <View style={styles.row}>
      <Radio
        active={limited}
        onActive={() => onActive(true)}
        style={styles.choice}
        text={t('promotion.limited')}
        testID={`${testID}_limited`}
      />
      <PriceField
        $endIcon={unit && <AppText color={Gray[550]}>{unit}</AppText>}
        $hideLabel
        $inputStyle={styles.amount}
        $isError={error}
        $width={unit ? 176 : 116}
        accessibilityLabel={title}
        editable={limited}
        isWhole
        onChangeText={onChange}
        placeholder="00"
        testID={`${testID}_amount`}
        value={value}
      />
    </View>
    <ErrorText>{errorMessage}</ErrorText>
  </View>
);

/**
 * `choice` takes the width that the number field, 176 or 116 wide, leaves in the row.
 */
const styles = StyleSheet.create({
  form: {gap: Space.S12},
  row: {flexDirection: 'row', gap: Space.S8},
  choice: {flex: 1, minHeight: 44},
  amount: {textAlign: 'right'},
});

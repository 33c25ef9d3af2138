import {StyleSheet, View} from 'react-native';

import {opacity} from '@/base/constants/styles';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {AppTextInput} from '@/ui/AppTextInput';
import {Radio} from '@/ui/Radio';
import {FontSize, Frame, Gray, Red, Space} from '@/ui/tokens';

type InputProps = {
  label: string;
  /** What is counted, in a box of its own. */
  unit?: string;
  editable: boolean;
  value: string;
  onChange: (digits: string) => void;
  error: boolean;
  testID: string;
};

const TextInputUnit = ({label, unit, editable, value, onChange, error, testID}: InputProps) => (
  <View style={[styles.box, !editable && styles.locked, error && styles.wrong]}>
    <AppTextInput
      accessibilityLabel={label}
      editable={editable}
      keyboardType="number-pad"
      maxLength={8}
      onChangeText={text => onChange(text.replace(/\D/g, ''))}
      placeholder="00"
      placeholderTextColor={Gray[300]}
      style={styles.input}
      testID={testID}
      value={value}
    />
    {unit && <AppText style={styles.unit}>{unit}</AppText>}
  </View>
);

type Props = Pick<InputProps, 'unit' | 'value' | 'onChange' | 'error' | 'testID'> & {
  title: string;
  description: string;
  limited: boolean;
  onActive: (limited: boolean) => void;
  errorMessage?: string;
};

/** How often something may be used: always, or so many times. */
export const LimitedForm = ({title, description, limited, onActive, errorMessage, testID, ...input}: Props) => (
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
      <TextInputUnit {...input} editable={limited} label={title} testID={`${testID}_amount`} />
    </View>
    {Boolean(errorMessage) && (
      <AppText aria-live="polite" color={Red[600]}>
        {errorMessage}
      </AppText>
    )}
  </View>
);

const styles = StyleSheet.create({
  form: {gap: Space.S12},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  choice: {flex: 1},
  box: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    minHeight: 44,
    backgroundColor: Gray.white,
  },
  locked: {backgroundColor: opacity(Gray[100], 0.5)},
  wrong: {borderColor: Red[600]},
  input: {...FontSize.S16, alignSelf: 'stretch', width: 90, paddingHorizontal: Space.S12, textAlign: 'right'},
  unit: {paddingHorizontal: Space.S12, paddingVertical: 10, backgroundColor: Gray[50]},
});

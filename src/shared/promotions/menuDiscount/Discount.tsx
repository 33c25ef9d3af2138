import {useState} from 'react';
import {StyleSheet, TextInput, View} from 'react-native';

import {opacity} from '@/base/constants/styles';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {Radio} from '@/ui/Radio';
import {FontSize, FontWeight, Frame, Gray, Orange, Red, Space} from '@/ui/tokens';
import {DiscountType} from '../kinds';
import type {DiscountErrors} from './validateSmpForm';

type Props = {
  text: string;
  /** Whether this kind of discount is the chosen one. Only then the field can be written in. */
  active: boolean;
  setActive: () => void;
  value?: string | number;
  onChange: (text: string) => void;
  error: DiscountErrors;
  discountType: DiscountType;
  handleFocus: () => void;
  handleBlur: () => void;
  isDiscountMoreThanOrigin?: boolean;
  testID?: string;
};

/** A kind of discount, with the field for how much it is. */
export function Discount({
  text,
  active,
  setActive,
  value,
  onChange,
  error,
  discountType,
  handleFocus,
  handleBlur,
  isDiscountMoreThanOrigin = false,
  testID,
}: Props) {
  const [typed, setTyped] = useState<string>();
  const isPercentage = discountType === DiscountType.Percentage;
  const isWrong = active && (error.errDiscount || error.errNumber || isDiscountMoreThanOrigin);
  return (
    <View>
      <View style={styles.row}>
        <Radio active={active} onActive={setActive} style={styles.radio} text={text} testID={testID} />
        <TextInput
          accessibilityLabel={text}
          editable={active}
          keyboardType="numeric"
          maxLength={8}
          onBlur={() => {
            setTyped(undefined);
            handleBlur();
          }}
          onChangeText={changed => {
            // Without its point, "12.5" would go on as 125 percent.
            if (isPercentage) setTyped(changed.includes('.') ? changed : undefined);
            onChange(changed);
          }}
          onFocus={handleFocus}
          placeholder="00"
          placeholderTextColor={Gray[300]}
          style={[styles.field, !active && styles.inactive, isWrong && styles.wrong]}
          testID={`${testID}_field`}
          value={typed ?? (Number(value) ? formatNumber(value, '0,0') : '')}
        />
        <AppText style={styles.unit}>{isPercentage ? '%' : t('promotion.baht')}</AppText>
      </View>
      {active && (isDiscountMoreThanOrigin || error.errDiscountValidated) && (
        <AppText aria-live="polite" color={Orange[600]} textAlign="right">
          {t('promotion.discountPriceError')}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  radio: {flex: 1},
  field: {
    ...FontWeight.Regular,
    ...FontSize.S16,
    ...Frame,
    width: 100,
    minHeight: 44,
    paddingHorizontal: Space.S12,
    backgroundColor: Gray.white,
    color: Gray[850],
    textAlign: 'right',
  },
  inactive: {backgroundColor: opacity(Gray[100], 0.5)},
  wrong: {borderColor: Red[600]},
  unit: {minWidth: 32},
});

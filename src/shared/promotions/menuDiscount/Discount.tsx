/*
 * Renders one selectable kind of discount: a radio button, an amount field and its unit. It holds
 * no state: the parent decides which kind is active, passes the value and receives the typed text.
 * Errors show only while the row is active, so one `error` object can serve several rows at once.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {PriceField} from '@/ui/PriceField';
import {Radio} from '@/ui/Radio';
import {Orange, Space} from '@/ui/tokens';
import {DiscountType} from '../kinds';
import type {DiscountErrors} from './validateSmpForm';

type Props = {
  /**
   * Labels the radio button, and also names the field for screen readers.
   */
  text: string;
  /** Whether this kind of discount is chosen. Otherwise the field is read-only. */
  active: boolean;
  setActive: () => void;
  /**
   * 0, an empty text and anything that isn't a number leave the field empty, so that its
   * placeholder shows.
   */
  value?: string | number;
  /** Called with the typed text, a whole number. */
  onChange: (text: string) => void;
  error: DiscountErrors;
  discountType: DiscountType;
  handleFocus: () => void;
  handleBlur: () => void;
  /**
   * Marks the field and shows the message by itself, without an entry in `error`.
   */
  isDiscountMoreThanOrigin?: boolean;
  /**
   * Goes to the radio button. The field gets the same ID with `_field` added.
   */
  testID?: string;
};

/** A radio button for one kind of discount, with a field for the amount. */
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
  // Decides both the limit and the unit: a percentage has 100 as its highest value, while other
  // kinds get no limit here and show baht.
  const isPercentage = discountType === DiscountType.Percentage;
  const isWrong = active && Boolean(error.errDiscount || error.errNumber || isDiscountMoreThanOrigin);
  return (
    <View>
      <View style={styles.row}>
        <Radio active={active} onActive={setActive} style={styles.radio} text={text} testID={testID} />
        <PriceField
          $hideLabel
          $inputStyle={styles.amount}
          $isError={isWrong}
          $width={100}
          accessibilityLabel={text}
          editable={active}
          format={amount => amount && formatNumber(amount, '0,0')}
          highest={isPercentage ? 100 : undefined}
          isWhole
          onBlur={handleBlur}
          onChangeText={onChange}
          onFocus={handleFocus}
          placeholder="00"
          testID={`${testID}_field`}
          value={Number(value) ? value : ''}
        />
        <AppText style={styles.unit}>{isPercentage ? '%' : t('promotion.baht')}</AppText>
      </View>
      {active && (isDiscountMoreThanOrigin || error.errDiscountValidated) && (
        <ErrorText color={Orange[600]} textAlign="right">
          {t('promotion.discountPriceError')}
        </ErrorText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8},
  radio: {flex: 1, minHeight: 44},
  amount: {textAlign: 'right'},
  unit: {minWidth: 32, marginTop: Space.S12},
});

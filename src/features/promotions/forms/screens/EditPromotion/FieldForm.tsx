/*
 * Shows the text fields and prices of the promotion and reports each keystroke through `onChange`.
 * It keeps no state: values and errors come from the form of the screen, and `findFault` decides
 * which errors are set.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {ErrorText} from '@/ui/ErrorText';
import {FormTextField} from '@/ui/FormTextField';
import {GrowingField} from '@/ui/GrowingField';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {FontWeight, Gray, Orange, Space} from '@/ui/tokens';
import type {OnChange, PromotionForm} from './promotionForm';

/**
 * `highestPrice` may be `Infinity` for a shop without a limit. It is printed only with the error
 * for exceeding it, which no price can cause in that case.
 */
type Props = {results: PromotionForm; onChange: OnChange; highestPrice: number};

/** Height of the text in an empty field, so that the whole field is 44 high. */
const MIN_TEXT_HEIGHT = 26;

/**
 * One element serves both price fields, since it depends on no props.
 */
const baht = <Icon name="Baht" width={20} height={20} color={Gray[500]} />;

/** The name, the description and the prices of the promotion. */
export function FieldForm({results: form, onChange, highestPrice}: Props) {
  const {name, description, discountedPrice, originalPrice, errors} = form;
  // Gives the text for an empty field, or undefined so that no message appears.
  const missing = (isMissing?: boolean) => (isMissing ? t('promotion.field_required1') : undefined);
  // An invalid name takes precedence over a missing one. `validDiscountedPrice` and
  // `validOriginalPrice` only mark their field, as the alert explains them. `greaterPrice` and
  // `isExceedDeliveryCartSize` mark no field, so their texts stand below both prices.
  return (
    <View style={styles.fields}>
      <FormTextField
        $label={t('promotion.promotion_name')}
        $maxLength={120}
        $clearable
        $onClearText={() => onChange('name', '')}
        $errorMessage={errors.emojiName ? t('error.special_character') : missing(errors.fieldName)}
        onChangeText={text => onChange('name', text)}
        value={name}
        testID="promotion_name"
      />
      <GrowingField
        $label={t('promotion.description')}
        minHeight={MIN_TEXT_HEIGHT}
        onChangeText={text => onChange('description', text)}
        value={description}
        testID="promotion_description"
      />
      <PriceField
        $label={t('promotion.discount_price')}
        $errorMessage={missing(errors.fieldDiscountPrice)}
        $isError={errors.fieldDiscountPrice || errors.validDiscountedPrice}
        $inputStyle={discountedPrice !== '' && styles.discountedPrice}
        $startIcon={baht}
        onChangeText={text => onChange('discountedPrice', text)}
        value={discountedPrice}
        testID="promotion_discountPrice"
      />
      <PriceField
        $label={t('promotion.normal_price')}
        $errorMessage={missing(errors.fieldOriginalPrice)}
        $isError={errors.fieldOriginalPrice || errors.validOriginalPrice}
        $startIcon={baht}
        onChangeText={text => onChange('originalPrice', text)}
        value={originalPrice}
        testID="promotion_normalPrice"
      />
      {errors.greaterPrice && <ErrorText>{t('promotion.field_required4')}</ErrorText>}
      {errors.isExceedDeliveryCartSize && (
        <ErrorText>{t('promotion.field_required5', {value: formatNumber(highestPrice, '0,0')})}</ErrorText>
      )}
    </View>
  );
}

/**
 * The bold orange style applies only once a discounted price has been typed, not to an empty
 * field.
 */
const styles = StyleSheet.create({
  fields: {gap: Space.S8},
  discountedPrice: {...FontWeight.Bold, color: Orange[600]},
});

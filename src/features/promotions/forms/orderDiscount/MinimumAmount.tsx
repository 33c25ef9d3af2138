/*
 * Lets staff set the minimum amount of an order, with chips or with a plain field. Both ways end
 * in `choose`, which rechecks the discount against the new amount and writes the results back in
 * one change. The value and its error come from the shared form state, so this component keeps no
 * state of its own.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {FormHeading} from '@/ui/FormHeading';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {Gray, Space, Yellow} from '@/ui/tokens';
import {tooHighMessageOnceMinimumIsSet} from './messages';
import {useOrderDiscount} from './useOrderDiscount';
import {ValueToggle} from './ValueToggle';
import {withoutError} from './validation';

const texts = 'minimumPurchasePromotion';

type Props = {
  /** The amounts that the server suggests, in baht. */
  suggested: number[];
  /** Shows the suggested amounts as chips. Without chips, there is only a field. */
  showsChips?: boolean;
};

/** The minimum amount of an order that gets the discount. */
export function MinimumAmount({suggested, showsChips = false}: Props) {
  const [form, change] = useOrderDiscount();
  const {value, errorMessage} = form.minimumAmount;
  // Until staff press a chip, the error is above the chips. The chip "Custom" sets an empty text.
  const isNoChipPressed = value === undefined;
  const label = t(`${texts}.minimumBillPrice.title`);
  const unit = t(`${texts}.discountPrice.baht`);

  // Gets the number as text, from a chip or from typing. The new `minimumAmount` has no
  // `errorMessage`, so an old error goes away with the first input.
  const choose = (amount: string) => {
    const minimumAmount = {value: amount};
    // `form` still holds the old amount here, so the new one has to be put over it before the
    // check. With a fixed limit of 60 percent, a discount of ฿100 is too high for a minimum of
    // ฿150 (at most ฿90), but fine for ฿200 (at most ฿120).
    const discountMessage = tooHighMessageOnceMinimumIsSet({...form, minimumAmount});
    const discount = {value: form.discount.value, errorMessage: discountMessage};
    // The error of the maximum discount was worked out from the old minimum amount, so it is
    // dropped rather than left to mislead.
    change({minimumAmount, discount, maximumDiscount: withoutError(form.maximumDiscount)});
  };
  return (
    <View style={styles.part}>
      <FormHeading text={label} />
      <AppText color={Gray[550]}>{t(`${texts}.minimumBillPrice.description`)}</AppText>
      {suggested.length > 0 && (
        <View style={styles.hint}>
          <Icon name="Star" width={16} height={16} color={Yellow[600]} />
          <AppText color={Yellow[600]} style={styles.hintText}>
            {t(`${texts}.absSuggestion`, {value: suggested[0]})}
          </AppText>
        </View>
      )}
      {showsChips ? (
        <>
          {isNoChipPressed && Boolean(errorMessage) && <ErrorText>{errorMessage}</ErrorText>}
          <ValueToggle
            customUnit={unit}
            data={suggested.map(amount => ({name: `฿${formatNumber(amount, '0,0')}`, value: amount}))}
            errorMessage={isNoChipPressed ? undefined : errorMessage}
            label={label}
            onSelectValue={choose}
            selectedValue={value}
            testID="orderDiscount_minimum"
          />
        </>
      ) : (
        <PriceField
          $endIcon={<AppText>{unit}</AppText>}
          $errorMessage={errorMessage}
          $hideLabel
          accessibilityLabel={label}
          isWhole
          onChangeText={choose}
          testID="orderDiscount_minimum_field"
          value={value}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  part: {gap: Space.S12},
  hint: {flexDirection: 'row', gap: Space.S8},
  hintText: {flex: 1},
});

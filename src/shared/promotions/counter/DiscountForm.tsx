/*
 * Shows one row for each given rule, with a radio button and an amount field, and holds no state
 * of its own. The chosen rule and its amount come in as `discount`, and each change goes out
 * through `onChange` as a whole new discount. Only the chosen row shows the amount and can be
 * edited. If both error flags are set, the text for a discount that is too high wins.
 */
import {Keyboard, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {PriceField} from '@/ui/PriceField';
import {Radio} from '@/ui/Radio';
import {Space} from '@/ui/tokens';

import {type DiscountRule, discountRules} from '../discountRules';
import {DiscountType} from '../kinds';
import type {CounterDiscount} from './discount';

const texts = 'createPromotionStoreFront';

type Props = {
  rules: DiscountRule[];
  discount: CounterDiscount;
  isMissing: boolean;
  /** The discount is higher than the price of an item. */
  isTooMuch: boolean;
  onChange: (discount: CounterDiscount) => void;
};

/** Lets staff choose a kind of discount, and its amount. */
export const DiscountForm = ({rules, discount, isMissing, isTooMuch, onChange}: Props) => (
  <View style={styles.part}>
    <AppText fontSize="S16" fontWeight="Bold">
      {t(`${texts}.discountRule`)}
    </AppText>
    {(isMissing || isTooMuch) && (
      <ErrorText>{t(isTooMuch ? 'promotion.discountPriceError' : `${texts}.pleaseSelectDiscountRule`)}</ErrorText>
    )}
    {rules.map(rule => (
      <DiscountRuleRow key={rule} rule={rule} {...{discount, isMissing, isTooMuch, onChange}} />
    ))}
  </View>
);

type RowProps = Omit<Props, 'rules'> & {rule: DiscountRule};

function DiscountRuleRow({rule, discount, isMissing, isTooMuch, onChange}: RowProps) {
  const isChosen = rule === discount.rule;
  // A percentage must be whole and at most 100. Other rules get no limit in the field: the caller
  // compares them with prices and reports through `isTooMuch`.
  const isPercentage = rule === DiscountType.Percentage;
  const text = t(discountRules[rule].textInForm);
  const choose = () => {
    // Without this check, a press on the chosen radio button would erase the typed amount.
    if (isChosen) return;
    // Takes the focus from the amount field: a focused field keeps showing the typed text instead of its new `value`.
    Keyboard.dismiss();
    // The amount starts empty, as the same digits mean something else under another rule: 50 baht
    // would turn into 50 %.
    onChange({rule, amount: ''});
  };
  return (
    <View style={styles.row}>
      <Radio active={isChosen} onActive={choose} style={styles.radio} testID={`discount_${rule}`} text={text} />
      <PriceField
        $endIcon={<AppText>{isPercentage ? '%' : t(`${texts}.baht`)}</AppText>}
        $hideLabel
        $isError={isChosen && (isMissing || isTooMuch)}
        $width={150}
        accessibilityLabel={text}
        editable={isChosen}
        highest={isPercentage ? 100 : undefined}
        isWhole={isPercentage}
        onChangeText={amount => onChange({rule, amount})}
        placeholder="00"
        testID={`discount_${rule}_amount`}
        value={isChosen ? discount.amount : ''}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  part: {gap: Space.S12},
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: Space.S8},
  radio: {flex: 1, minHeight: 44},
});

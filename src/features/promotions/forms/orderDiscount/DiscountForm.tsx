/*
 * Edits the discount on an order, either a fixed amount or a percentage with an optional cap. The
 * components read and change one shared form state through `useOrderDiscount`. Each keystroke in
 * the discount field computes its error message at once, while the milder warning for a large
 * discount is derived during render and stored nowhere. Changing one value also clears errors of
 * others that depended on it.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {OrderDiscountType} from '@/shared/promotions/kinds';
import {AppText} from '@/ui/AppText';
import {FormHeading} from '@/ui/FormHeading';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {ToolTip} from '@/ui/ToolTip';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Space} from '@/ui/tokens';

import type {MinimumPurchasePromotionPage} from '../state/minimumPurchasePromotionPage';
import {Chip} from './Chip';
import {orderDiscountLimits, tooHighMessage} from './messages';
import {useOrderDiscount} from './useOrderDiscount';
import {withoutError} from './validation';

const {FixedDiscount, RatioDiscount} = OrderDiscountType;
const texts = 'minimumPurchasePromotion.discountPrice';

/** True if the discount is allowed, but so high that the form warns of it. */
function isLarge({minimumAmount, discount, discountType}: MinimumPurchasePromotionPage): boolean {
  // All three limits are percentages of the minimum amount, even `highestDiscountFixedLimit`.
  const {
    highestDiscountFixedLimit,
    highestDiscountPercentageLimit,
    tooltipPercentageEnable: warningPercent,
  } = orderDiscountLimits();
  // Both types are compared in baht. For example, with a minimum of 200 and a warning limit of 50
  // per cent, a fixed discount of 120 is above 100 and gets the warning, if the highest limit is
  // at least 60 per cent.
  const isFixed = discountType === FixedDiscount;
  const highestPercent = isFixed ? highestDiscountFixedLimit : highestDiscountPercentageLimit;
  // Takes a share of the minimum amount: 15 per cent of 200 is 30. An empty minimum counts as 0,
  // so all limits are 0 and no warning appears.
  const toBaht = (percent: number) => (Number(minimumAmount.value) * percent) / 100;
  const discountInBaht = isFixed ? Number(discount.value) : toBaht(Number(discount.value));
  const isAllowed = discountInBaht <= toBaht(highestPercent);
  // A discount above the highest limit gets no warning here, since the field shows an error for
  // that. One exactly at the warning limit gets none either.
  return isAllowed && discountInBaht > toBaht(warningPercent);
}

/**
 * Lets staff choose between no cap and a cap in baht. Typing a cap replaces the whole field state,
 * so an earlier error disappears with the first keystroke.
 */
function MaximumDiscount() {
  const [{isMaximumDiscount, maximumDiscount}, change] = useOrderDiscount();
  // An error of the cap belongs to the earlier choice, so it is dropped with each switch.
  const setLimited = (isLimited: boolean) =>
    change({isMaximumDiscount: isLimited, maximumDiscount: withoutError(maximumDiscount)});
  return (
    <>
      <AppText>{t(`${texts}.maximumDiscount`)}</AppText>
      <View style={styles.row}>
        <Chip
          isChosen={!isMaximumDiscount}
          onPress={() => setLimited(false)}
          testID="orderDiscount_uncapped"
          text={t(`${texts}.unlimitPrice`)}
        />
        <Chip
          isChosen={isMaximumDiscount}
          onPress={() => setLimited(true)}
          testID="orderDiscount_capped"
          text={t(`${texts}.limited`)}
        />
      </View>
      {isMaximumDiscount && (
        <PriceField
          $endIcon={<AppText>{t(`${texts}.baht`)}</AppText>}
          $errorMessage={maximumDiscount.errorMessage}
          $hideLabel
          accessibilityLabel={t(`${texts}.maximumDiscount`)}
          isWhole
          onChangeText={value => change({maximumDiscount: {value}})}
          testID="orderDiscount_cap"
          value={maximumDiscount.value}
        />
      )}
    </>
  );
}

/** Lets staff enter the discount on a whole order: in baht, or in per cent with an optional maximum. */
export function DiscountForm() {
  const [form, change] = useOrderDiscount();
  // The warning for a large discount only shows while staff are in the field.
  const [isFocused, setFocused] = useState(false);
  const {discountType, discount, minimumAmount, maximumDiscount} = form;
  // Selects the unit, the label and the bounds. The field itself limits a percentage to 100 but
  // sets no such bound for baht, where `tooHighMessage` has to judge the amount.
  const isFixed = discountType === FixedDiscount;
  const label = t(isFixed ? `${texts}.fixedDiscount` : `${texts}.ratioDiscount`);

  // `form` still has the old discount until the next render, so the new value is put in before the
  // check. Otherwise the message would lag one keystroke behind.
  const changeDiscount = (value: string) => {
    const errorMessage = tooHighMessage({...form, discount: {value}});
    change({discount: {value, errorMessage}, maximumDiscount: withoutError(maximumDiscount)});
  };
  // Empties the discount and the cap, since their numbers mean something else in the other type.
  // The minimum amount only loses its error.
  const switchType = () =>
    change({
      discountType: isFixed ? RatioDiscount : FixedDiscount,
      minimumAmount: withoutError(minimumAmount),
      discount: {value: ''},
      maximumDiscount: {value: ''},
    });
  return (
    <View style={styles.part}>
      <FormHeading text={t(`${texts}.title`)} />
      <AppText>{label}</AppText>
      <PriceField
        // Each type of discount gets a new field. Otherwise a focused field would keep its text, and 50 baht would look
        // like 50 per cent.
        key={discountType}
        $endIcon={<AppText>{isFixed ? t(`${texts}.baht`) : '%'}</AppText>}
        $errorMessage={discount.errorMessage}
        $hideLabel
        $tooltipComponent={
          isFocused && isLarge(form) ? (
            <ToolTip visible title={t('minimumPurchasePromotion.discountMoreThanHalf')} />
          ) : undefined
        }
        accessibilityLabel={label}
        highest={isFixed ? undefined : 100}
        isWhole
        onBlur={() => setFocused(false)}
        onChangeText={changeDiscount}
        onFocus={() => setFocused(true)}
        style={styles.field}
        testID="orderDiscount_discount"
        value={discount.value}
      />
      {!isFixed && <MaximumDiscount />}
      <TouchableOpacity hitSlop={12} onPress={switchType} style={styles.row} testID="orderDiscount_kind">
        <AppText color={Orange[600]}>{t(isFixed ? `${texts}.switchToPercent` : `${texts}.switchToAmount`)}</AppText>
        <Icon name="Swap" width={18} height={18} color={Orange[600]} />
      </TouchableOpacity>
    </View>
  );
}

/**
 * `zIndex` only ranks siblings, so it is needed twice: on the whole part against the parts after
 * it, and on the field against the rows below it in this part.
 */
const styles = StyleSheet.create({
  // The tooltip must cover the parts below.
  part: {zIndex: 1, gap: Space.S12},
  field: {zIndex: 1},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
});

/*
 * Lets staff choose between a suggested, a fixed and a percentage discount and enter its size. The
 * kind, the value and the errors belong to the parent; the only local state is whether an amount
 * field has the focus. The rows share a single value, which appears in the row of the chosen kind.
 * Typed amounts and the suggestion both go through `change`, which passes on the text and then has
 * the old errors cleared.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {useFixTooltipOverflowEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {FormHeading} from '@/ui/FormHeading';
import {Icon} from '@/ui/Icon';
import {Radio} from '@/ui/Radio';
import {ToolTip} from '@/ui/ToolTip';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';
import {DiscountType} from '../kinds';
import {Discount} from './Discount';
import type {DiscountErrors} from './validateSmpForm';

type Props = {
  /**
   * If undefined, or a kind without an option here, no radio button is selected and both fields
   * are read-only.
   */
  discountType?: DiscountType;
  setDiscountType: (type: DiscountType) => void;
  value: number;
  setValue: (text: string) => void;
  error: DiscountErrors;
  /** Called after every change of the value. Clear `error` then. */
  onError: () => void;
  discountMoreThanHalf: boolean;
  isDiscountMoreThanOrigin: boolean;
  /** The discount starts on a later day. */
  showIncomingWarning?: boolean;
  /** The discount in baht that the platform suggests. 0: none. */
  suggestedDiscount?: number;
  /** Deletes the discount. */
  onClose?: () => void;
};

export function DiscountForm({
  discountType,
  setDiscountType,
  value,
  setValue,
  error,
  onError,
  discountMoreThanHalf,
  isDiscountMoreThanOrigin,
  showIncomingWarning = false,
  suggestedDiscount = 0,
  onClose,
}: Props) {
  // One flag is enough for both rows, as only the field of the chosen kind can be edited. The kind
  // then decides which tooltip shows.
  const [isFocused, setIsFocused] = useState(false);
  const isTooltipOnRight = useFixTooltipOverflowEnabled();
  const isAmountRefused = Boolean(error.errDiscountValidated);
  // The error in the row takes precedence over this milder warning. If the parent sets both flags,
  // say for 120 baht off a price of 100, only the error shows.
  const showsHalfWarning = isFocused && discountMoreThanHalf && !isDiscountMoreThanOrigin;

  // `onError` means here that the old error no longer applies, not that the new amount is wrong.
  const change = (amount: string) => {
    setValue(amount);
    onError();
  };
  // Chooses the kind and fills in its amount with one press. For a suggestion of 25, it calls
  // `setDiscountType` with `Suggested`, then `setValue` with '25', then `onError`. Pressing the
  // chosen option again changes nothing.
  const takeSuggestion = () => {
    if (discountType === DiscountType.Suggested) return;
    setDiscountType(DiscountType.Suggested);
    change(String(suggestedDiscount));
  };
  const discountProps = (type: DiscountType) => ({
    active: discountType === type,
    // Switching the kind calls neither `setValue` nor `onError`. If the old number must not carry
    // over, for example 50 baht as 50%, `setDiscountType` has to take care of it.
    setActive: () => discountType !== type && setDiscountType(type),
    value: discountType === type ? value : undefined,
    onChange: change,
    error,
    discountType: type,
    handleFocus: () => setIsFocused(true),
    handleBlur: () => setIsFocused(false),
    isDiscountMoreThanOrigin,
  });
  // Both rows render their tooltip all the time and pass its visibility. Their conditions name
  // different kinds, so at most one is visible.
  const renderHalfWarning = (isVisible: boolean) => (
    <ToolTip
      containerStyles={[styles.tooltip, isTooltipOnRight ? styles.fromRight : styles.fromLeft]}
      description={t('promotion.discountMoreThanHalf')}
      visible={isVisible}
    />
  );
  return (
    <View style={styles.form}>
      <View style={styles.head}>
        <FormHeading
          error={error.errDiscount && t('promotion.field_required1')}
          style={styles.title}
          text={t('promotion.form1.discount')}
        />
        {onClose && (
          <AppIcon
            accessibilityLabel={t('promotion.menuPromotionDeleteConfirm.ok')}
            icon={<Icon name="CloseRegular" width={24} height={24} color={Orange[600]} />}
            onPress={onClose}
            style={styles.close}
            testID="discount_close"
          />
        )}
      </View>
      {showIncomingWarning && <AppText color={Red[600]}>{t('promotion.incomingDiscount')}</AppText>}
      {suggestedDiscount > 0 && (
        <View style={styles.suggestion}>
          <Radio
            active={discountType === DiscountType.Suggested}
            onActive={takeSuggestion}
            text={`฿${suggestedDiscount}`}
            testID="discount_suggested"
          />
          <AppText color={Gray.white} fontSize="S12" style={styles.badge}>
            {t('promotionBundle.createBundleSuggestion.recommend')}
          </AppText>
        </View>
      )}
      <View style={styles.above}>
        <Discount
          {...discountProps(DiscountType.Amount)}
          text={t('promotion.form1.discount_amount')}
          testID="discount_amount"
        />
        {/* The tooltip would cover the message about a refused amount. */}
        {renderHalfWarning(showsHalfWarning && discountType === DiscountType.Amount && !isAmountRefused)}
      </View>
      <View>
        <Discount
          {...discountProps(DiscountType.Percentage)}
          text={t('promotion.form1.discount_percent')}
          testID="discount_percentage"
        />
        {renderHalfWarning(showsHalfWarning && discountType === DiscountType.Percentage)}
      </View>
    </View>
  );
}

/**
 * `above` lifts the amount row over the percentage row, which comes later and would otherwise be
 * painted over the tooltip that hangs down from the amount.
 */
const styles = StyleSheet.create({
  // The tooltips of this form must cover the content below it.
  form: {zIndex: 2, gap: Space.S12},
  head: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  title: {flex: 1},
  close: {padding: 10},
  suggestion: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  badge: {paddingHorizontal: Space.S8, borderRadius: Radius.R8, backgroundColor: Orange[600]},
  above: {zIndex: 1},
  tooltip: {top: 60},
  fromRight: {right: 16},
  fromLeft: {left: 150},
});

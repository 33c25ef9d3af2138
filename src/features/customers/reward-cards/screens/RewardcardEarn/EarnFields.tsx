/*
 * Draws the field for the price of the meal and, below it, the points which that amount earns. The
 * values belong to `useEarnPointsForm`: typing goes out through `setAmount`, and the new text and
 * points come back as props. The component itself only takes care of the focus, which it gives to
 * the field once no spinner covers the page.
 */
import {useNavigation} from '@react-navigation/native';
import {useEffect, useRef} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {useIsSpinnerVisible} from '@/ui/Spinner';
import {FontSize, Gray, Orange, Radius, Space} from '@/ui/tokens';

import {enterKeyProps} from '../../components/enterKeyProps';
import type {useEarnPointsForm} from './useEarnPointsForm';

/**
 * The types are taken from the hook's return value, so a change there shows up here at compile
 * time.
 */
type Props = Pick<ReturnType<typeof useEarnPointsForm>, 'amount' | 'setAmount' | 'points'> & {onSubmit: () => void};

export function EarnFields({amount, setAmount, points, onSubmit}: Props) {
  const navigation = useNavigation();
  const amountField = useRef<TextInput>(null);
  const isCovered = useIsSpinnerVisible();
  // In browsers, `autoFocus` fails while the spinner of the last page still covers this page.
  useEffect(() => {
    // The effect runs on mount and again when the spinner appears or goes. The `isFocused` check
    // stops a page that lies below another one from taking the keyboard.
    if (!isCovered && navigation.isFocused()) amountField.current?.focus();
  }, [isCovered, navigation]);
  // `amount` is text, so an empty field leaves the points blank instead of showing 0. `aria-live`
  // lets screen readers announce the new points while the user types.
  return (
    <View style={styles.fields}>
      <AppText fontSize="S16">{t('rewardCard.food_price')}</AppText>
      <PriceField
        ref={amountField}
        $hideLabel
        $inputStyle={styles.amount}
        accessibilityLabel={t('rewardCard.food_price')}
        autoFocus
        onChangeText={setAmount}
        placeholder="0.00"
        testID="rewardcardEarn_amount"
        value={amount}
        {...enterKeyProps(onSubmit)}
      />
      <View aria-live="polite" style={styles.points}>
        <AppText fontSize="S16" style={styles.label}>
          {t('rewardCard.point_earn')}
        </AppText>
        <Icon name="Reward" color={Orange[600]} width={20} height={20} />
        <AppText color={Orange[600]} fontSize="S24" fontWeight="Bold" testID="rewardcardEarn_points">
          {amount && formatNumber(points, '0,0')}
        </AppText>
      </View>
    </View>
  );
}

/**
 * `minHeight` keeps the box of the points from collapsing while no number is shown, and `flex: 1`
 * on the label moves the icon and the number to the right. `textAlignVertical` has an effect on
 * Android only.
 */
const styles = StyleSheet.create({
  fields: {gap: Space.S8},
  amount: {...FontSize.S24, height: 44, textAlign: 'center', textAlignVertical: 'center'},
  points: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 48,
    paddingHorizontal: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Gray[25],
  },
  label: {flex: 1},
});

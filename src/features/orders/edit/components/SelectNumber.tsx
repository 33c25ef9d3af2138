import {StyleSheet, View} from 'react-native';

import {formatQuantity} from '@/features/orders/order/orderAmounts';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Orange} from '@/ui/tokens';

type Props = {
  /** Name of the counted item, for screen readers. */
  name: string;
  value: number;
  /** May get 0. The caller decides what that means. */
  onChange: (quantity: number) => void;
  /** The highest quantity that the promotion allows for this order. */
  reservedQuotaQuantity?: number | null;
  testID?: string;
};

export function SelectNumber({name, value, onChange, reservedQuotaQuantity, testID}: Props) {
  const isFull = Boolean(reservedQuotaQuantity) && value >= Number(reservedQuotaQuantity);
  return (
    <View style={styles.row}>
      <Step icon="Minus" label={`− ${name}`} onPress={() => onChange(value - 1)} testID={`${testID}_less`} />
      <AppText
        aria-live="polite"
        // On Android, texts ignore `aria-live`.
        accessibilityLiveRegion="polite"
        fontWeight="Bold"
        fontSize="S16"
        textAlign="center"
        style={styles.value}
        testID={testID}
      >
        {formatQuantity(value)}
      </AppText>
      <Step
        icon="Add"
        label={`+ ${name}`}
        disabled={isFull}
        onPress={() => onChange(value + 1)}
        testID={`${testID}_more`}
      />
    </View>
  );
}

type StepProps = {icon: 'Add' | 'Minus'; label: string; disabled?: boolean; onPress: () => void; testID: string};

const Step = ({icon, label, ...press}: StepProps) => (
  <TouchableOpacity
    {...press}
    accessibilityLabel={label}
    hitSlop={5}
    style={[styles.step, press.disabled && styles.disabled]}
  >
    <Icon name={icon} width={18} height={18} color={Orange[600]} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  // The number must not take presses that just miss a button: these belong to the button.
  value: {minWidth: 32, pointerEvents: 'none'},
  step: {...Frame, alignItems: 'center', justifyContent: 'center', width: 35, height: 35},
  disabled: {opacity: 0.4},
});

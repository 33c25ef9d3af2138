import {StyleSheet, View} from 'react-native';

import {formatQuantity} from '@/features/orders/detail/orderAmounts';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Orange} from '@/ui/tokens';

type Props = {
  value: number;
  /** Gets 0, too: what that means is up to the owner. */
  onChange: (quantity: number) => void;
  /** As many as the promotion holds for this order. */
  reservedQuotaQuantity?: number | null;
  testID?: string;
};

export function SelectNumber({value, onChange, reservedQuotaQuantity, testID}: Props) {
  const isFull = Boolean(reservedQuotaQuantity) && value >= Number(reservedQuotaQuantity);
  return (
    <View style={styles.row}>
      <Step sign="−" onPress={() => onChange(value - 1)} testID={`${testID}_less`} />
      <AppText fontWeight="Bold" fontSize="S16" textAlign="center" style={styles.value} testID={testID}>
        {formatQuantity(value)}
      </AppText>
      <Step sign="+" disabled={isFull} onPress={() => onChange(value + 1)} testID={`${testID}_more`} />
    </View>
  );
}

const Step = ({sign, ...press}: {sign: string; disabled?: boolean; onPress: () => void; testID: string}) => (
  <TouchableOpacity {...press} hitSlop={5} style={[styles.step, press.disabled && styles.disabled]}>
    <AppText fontWeight="Medium" fontSize="S18" color={Orange[600]}>
      {sign}
    </AppText>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  value: {minWidth: 32},
  step: {...Frame, alignItems: 'center', justifyContent: 'center', width: 35, height: 35},
  disabled: {opacity: 0.4},
});

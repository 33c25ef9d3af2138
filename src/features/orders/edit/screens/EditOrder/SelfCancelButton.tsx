/*
 * Draws two buttons side by side and keeps no state; each press goes straight to a callback.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

/**
 * `EditOrder` passes `askBeforeCancel` as `onCancel`, so a press leads to a question or a notice
 * first and cancels nothing by itself.
 */
type Props = {onCancel: () => void; addItem: () => void};

/** Buttons to cancel the order and to add an item, for staff who have talked to the customer. */
export const SelfCancelButton = ({onCancel, addItem}: Props) => (
  <View style={styles.row}>
    <AppButton
      look="brand"
      mode="flat"
      size="medium"
      text={t('order.cancel_order')}
      onPress={onCancel}
      style={styles.button}
      testID="editOrder_cancelOrder"
    />
    <AppButton
      look="brand"
      mode="flat"
      size="medium"
      startIcon={<Icon name="Add" width={16} height={16} color={Gray[550]} />}
      text={t('order.edit_add_menuitem')}
      onPress={addItem}
      style={styles.button}
      testID="editOrder_addItem"
    />
  </View>
);

/**
 * `flex: 1` gives both buttons equal widths, however long their texts are.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8},
  button: {flex: 1, paddingHorizontal: Space.S4},
});

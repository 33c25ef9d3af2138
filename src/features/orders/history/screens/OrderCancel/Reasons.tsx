/*
 * Draws one button for each reason that `getOfferedReasons` returns, in the order it returns them,
 * and after those a button for a reason that staff type. It keeps no state and cancels nothing: a
 * press only tells the parent, through one of two callbacks. `getIsInProgressDeliveryCancel`
 * decides whether the last button looks like a text link with an icon or like the other buttons,
 * and both forms share one test ID and callback.
 */
import {StyleSheet, View} from 'react-native';
import {getOfferedReasons, getReasonLabel, type Reason} from '@/features/orders/order/cancelReasons';
import {getIsInProgressDeliveryCancel} from '@/features/orders/order/cancelTerms';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import type {Business} from '@/store/business';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Orange, Space} from '@/ui/tokens';

type Props = {
  order: OrderDetail;
  restaurant: Business;
  /**
   * Gets the value from `getOfferedReasons`, not the label on the button. That value is also the
   * React key and ends the test ID, so the offered reasons have to differ from each other.
   */
  onSelectReason: (reason: Reason) => void;
  onSelectOtherReason: () => void;
};

/** A button for each reason, and one for a reason that staff type. */
export const Reasons = ({order, restaurant, onSelectReason, onSelectOtherReason}: Props) => (
  <View style={styles.reasons}>
    {getOfferedReasons(order, restaurant).map(reason => (
      <AppButton
        key={reason}
        mode="secondary"
        numberOfLines={2}
        text={getReasonLabel(order, reason)}
        onPress={() => onSelectReason(reason)}
        testID={`orderCancel_${reason}`}
      />
    ))}
    {getIsInProgressDeliveryCancel(order) ? (
      <AppButton
        mode="text"
        size="medium"
        startIcon={<Icon name="Writing" width={20} height={20} color={Orange[600]} />}
        text={t('order.inProgressCancel.cancelOtherReason')}
        textStyle={styles.link}
        onPress={onSelectOtherReason}
        testID="orderCancel_other"
      />
    ) : (
      <AppButton
        mode="secondary"
        text={t('order.cancel_reason.OTHER')}
        onPress={onSelectOtherReason}
        testID="orderCancel_other"
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  reasons: {gap: Space.S12},
  link: {color: Orange[600]},
});

/*
 * Shows the customer's name and number as one large button. A press hands the `tel:` link to
 * `callCustomer`, together with what to do on a call or if staff turn to support, so the card
 * itself keeps no state.
 */
import {StyleSheet, View} from 'react-native';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Green, Space} from '@/ui/tokens';
import {callCustomer} from '../customerCall';
import {getCustomTrackOrderData, trackPressContactCustomer} from '../orderTracking';

type Props = {
  /**
   * Both may be missing. The card still shows then, and the link is `tel:` without a number.
   */
  customerName?: string | null;
  phoneNumber?: string | null;
  /** The dialog or sheet that contains this card, for tracking. */
  trackingLayer?: string;
  /** Called if staff contact support instead, which an alert offers. */
  onSupportPress?: () => void;
};

/** Calls the customer of the open order. */
export function CustomerCallCard({customerName, phoneNumber, trackingLayer, onSupportPress}: Props) {
  const call = () =>
    callCustomer({
      url: `tel:${phoneNumber ?? ''}`,
      // The tracking data is collected when `callCustomer` runs this, not when the card renders,
      // so it describes the order at that moment.
      onCall: () => trackPressContactCustomer(getCustomTrackOrderData({layer: trackingLayer})),
      onSupport: onSupportPress,
    });
  return (
    <TouchableOpacity onPress={call} style={styles.card} testID="customerCallCard">
      <View style={styles.texts}>
        <AppText fontWeight="Medium" fontSize="S16">
          {customerName}
        </AppText>
        <AppText color={Gray[550]}>{phoneNumber}</AppText>
      </View>
      <Icon name="CallCircle" width={31} height={31} color={Green[600]} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    backgroundColor: Gray.white,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.08)',
  },
  texts: {flex: 1},
});

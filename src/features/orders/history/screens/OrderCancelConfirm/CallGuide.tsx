/*
 * Shows staff the words for their call with the customer, as `getConversation` picks them for the
 * order and the reason. A reason that staff typed themselves is added in a box of its own, with a
 * closing text below it, so that the parts can be read out from top to bottom as one message.
 */
import {StyleSheet, View} from 'react-native';
import {isCustomReason} from '@/features/orders/order/cancelReasons';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Orange, Space} from '@/ui/tokens';
import {getConversation} from './conversation';

type Props = {order: OrderDetail; reason: string};

/** What to say on the phone. */
export function CallGuide({order, reason}: Props) {
  // `cancelDescription` is there for all reasons, but it is drawn only below a typed one. For
  // example, the typed reason "No gas" on an accepted order without subsidy gives the
  // `conversation_OTHER` text, then "No gas", then this text.
  const {guide, conversation, cancelDescription: textAfterReason} = getConversation(order, reason);
  return (
    <View style={styles.guide} testID="orderCancelConfirm_guide">
      <View style={styles.title}>
        <Icon name="Conversation" width={24} height={24} color={Orange[600]} />
        <AppText fontSize="S16" fontWeight="Medium" style={styles.text}>
          {guide}
        </AppText>
      </View>
      <AppText fontSize="S16" color={Gray[700]}>
        {conversation}
      </AppText>
      {isCustomReason(reason) && (
        <>
          <View style={styles.reason}>
            <AppText fontSize="S16">{reason}</AppText>
          </View>
          <AppText fontSize="S16" color={Gray[700]}>
            {textAfterReason}
          </AppText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  guide: {gap: Space.S12},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {flex: 1},
  reason: {padding: Space.S12, borderLeftWidth: 4, borderLeftColor: Gray[300], backgroundColor: Gray[50]},
});

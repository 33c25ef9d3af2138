/*
 * Offers a support chat for an ended order that had a driver, with a tooltip above the button
 * until the order is marked as reported. A press fetches the claim and then the rider data, makes
 * sure that the same order is still open, merges the answers and starts the chat. An answer that
 * is undefined is left out, and the chat starts without it.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ORDER_STATUS} from '@/base/constants/orders';
import {execPromise} from '@/base/execPromise';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useDisputableTooltipEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {t} from '@/i18n/i18n';
import {startSalesforceChat} from '@/shared/support/supportChat';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Spinner} from '@/ui/Spinner';
import {ToolTip} from '@/ui/ToolTip';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Radius, Space} from '@/ui/tokens';
import {actionsSalesforceChat} from '../../../operations/salesforceChat';
import {useOpenOrder} from '../../../useOpenOrder';
import {useOrderClaimable, useOrderDisputable} from './dispute';
import {useReportedMark} from './useReportedMark';

/**
 * Typed as plain strings, so that `includes` accepts whatever status the order has.
 */
const REPORTABLE_STATUSES: readonly string[] = [
  ORDER_STATUS.FINISH,
  ORDER_STATUS.CANCELED,
  ORDER_STATUS.CANCELED_CUSTOMER,
  ORDER_STATUS.CANCELED_OWNER,
  ORDER_STATUS.CANCELED_TIMEOUT,
  ORDER_STATUS.CANCELED_VENDOR,
];

type Field = {key?: string | null; value?: string | null};

/**
 * Turns a list of fields into an object, and an undefined list into an empty one. Null entries and
 * fields without a key are dropped, but a null value is kept: `[{key: 'a', value: '1'}, null,
 * {key: '', value: '2'}]` becomes `{a: '1'}`. If a key occurs twice, the later field wins.
 */
const asRecord = (fields: readonly (Field | null)[] = []) =>
  Object.fromEntries(fields.flatMap(field => (field?.key ? [[field.key, field.value]] : [])));

/** Starts a chat with support about an order that has ended, and sends along the data that support needs. */
export function ReportButton() {
  const dispatch = useAppDispatch();
  const order = useOpenOrder();
  const restaurant = useOrderRestaurant();
  const isDisputeEnabled = useDisputableTooltipEnabled();
  const isDisputable = useOrderDisputable();
  // Decides only about the tooltip. The chat data gets `isDisputable` itself, so that support also
  // learns when the answer is no.
  const canDispute = isDisputeEnabled && isDisputable;
  const {isReported, markReported} = useReportedMark();
  const [report, isReporting] = useOneAtATime(async () => {
    customTrackEvent({ec: 'merchantReport', ea: EVENT_ACTION.click});
    // The two requests run one after the other, so the spinner stays for the sum of both.
    const [claim] = await execPromise(dispatch(actionsSalesforceChat.getPreChatReportClaim(order.id)));
    const [rider] = await execPromise(dispatch(actionsSalesforceChat.getPreChatReportRider(order.id)));
    // Staff may have left the order meanwhile.
    if (getStore().getState().orderDetail.value?.id !== order.id) return;
    // Later spreads win: a claim field replaces a rider field with the same key, and the status
    // log and `isDisputable` replace both. Spreading undefined or false adds nothing, so a part
    // whose condition fails leaves no key behind. The log is turned into JSON text to fit into a
    // single field.
    const preChatData = {
      ...asRecord(rider),
      ...asRecord(claim?.data),
      ...(claim && {orderStatusLog: JSON.stringify(claim.orderStatusLog)}),
      ...(isDisputeEnabled && {isDisputable}),
    };
    startSalesforceChat({preChatData, restaurant, order, useCase: 'MERCHANT_REPORT'});
    // Comes last, so the tooltip stays if staff left the order before the chat could start.
    markReported();
  });
  // Stands after the hooks, because an order can end while it is on screen and the number of hooks
  // mustn't change then.
  if (!REPORTABLE_STATUSES.includes(order.orderStatus) || !order.driver) return null;

  return (
    <View style={styles.container}>
      <Spinner visible={isReporting} />
      {!isReported && <ReportToolTip canDispute={canDispute} />}
      <TouchableOpacity onPress={() => report()} hitSlop={8} style={styles.button} testID="orderDetail_reportButton">
        <Icon name="Report" width={18} height={18} color={Orange[600]} />
        <AppText fontWeight="Bold" fontSize="S16" color={Orange[600]}>
          {t('order.report')}
        </AppText>
      </TouchableOpacity>
    </View>
  );
}

/** Says that the shop can claim money for the order, or object to the reason of the cancellation. */
function ReportToolTip({canDispute}: {canDispute: boolean}) {
  const isClaimable = useOrderClaimable();
  const hours = useRemoteConfigValue('claimableAfterCanceledDurationInHour');
  // The bubble's height depends on its text, so it is measured after layout. A height of 90 gives
  // `top: -90`, which puts the bubble's lower edge at the top of the button's container.
  const [height, setHeight] = useState(0);
  // If the order can be both claimed and disputed, the claim text wins. If neither applies, the
  // text is still chosen but `visible` is false.
  const textKey = isClaimable ? 'order.claimTooltip' : 'order.disputeTooltip';
  // `pointerEvents` lets presses pass through the bubble to what lies under it.
  return (
    <View
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      style={[styles.toolTip, {top: -height}]}
      pointerEvents="none"
    >
      <ToolTip
        visible={isClaimable || canDispute}
        animate
        triangle="bottom"
        triangleAlign="flex-end"
        title={t(`${textKey}.title`)}
        description={t(`${textKey}.description`, {hours})}
        containerStyles={styles.bubble}
      />
    </View>
  );
}

/**
 * `marginLeft: 'auto'` moves the button to the end of the row in `CustomerType`. The tooltip is
 * positioned absolutely, so it doesn't make that row taller.
 */
const styles = StyleSheet.create({
  container: {marginLeft: 'auto'},
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    paddingHorizontal: Space.S8,
    paddingVertical: Space.S4,
    borderRadius: Radius.R8,
    backgroundColor: Orange[10],
  },
  toolTip: {position: 'absolute', right: 0, width: 260, zIndex: 5},
  bubble: {position: 'relative', alignSelf: 'flex-end'},
});

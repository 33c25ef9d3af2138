import {StyleSheet} from 'react-native';

import {ORDER_STATUS} from '@/base/constants/orders';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useGovernmentCampaignEnabled} from '@/config/flags';
import {useIsCloudKitchen} from '@/features/orders/order/cloudKitchen';
import {useIsDisableUpdateOrderStatus} from '@/features/orders/order/governmentLock';
import {t} from '@/i18n/i18n';
import {isCooking} from '@/shared/orders/orderEnd';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';
import {isAtTable} from './orderTexts';
import type {RowDesignProps} from './rowProps';
import {useMarkReadyOrFinish} from './useMarkReadyOrFinish';

type Props = Pick<RowDesignProps, 'item' | 'indexRef'>;

/**
 * True if the order's row has the ready button, enabled or not. Also true while a cloud kitchen cooks the order, but
 * its row has no button then.
 */
export const hasReadyButton = ({orderStatus}: Props['item']) =>
  orderStatus === ORDER_STATUS.READY_TO_PICK_UP || isCooking(orderStatus);

/** The disabled button of an order that is ready already. */
const ReadyMark = ({isWide}: {isWide: boolean}) => (
  <AppButton
    disabled
    size="medium"
    startIcon={<Icon name="CheckCircleOutline" width={18} height={18} color={Gray[150]} />}
    style={[styles.done, isWide && styles.wide]}
    text={t('order.readyToPickup.button')}
    textStyle={styles.doneText}
  />
);

/** Marks the order as ready, which tells the rider, or finishes the order of a table. */
export function ReadyToPickupButton({
  item,
  indexRef,
  goToOrderDetail,
}: Props & Pick<RowDesignProps, 'goToOrderDetail'>) {
  const isCloudKitchen = useIsCloudKitchen();
  const hasCampaigns = useGovernmentCampaignEnabled();
  const isLocked = useIsDisableUpdateOrderStatus(item) && hasCampaigns;
  const [markReadyOrFinish, isBusy] = useOneAtATime(useMarkReadyOrFinish({item, indexRef}));
  const isWide = useIsWide();

  if (item.orderStatus === ORDER_STATUS.READY_TO_PICK_UP) return <ReadyMark isWide={isWide} />;
  if (isCloudKitchen || !isCooking(item.orderStatus)) return null;

  // While an edit isn't paid, open the order's page instead. Only that page knows whether the customer can still pay.
  const press = () => (item.updatePending ? goToOrderDetail(item, indexRef.current) : markReadyOrFinish());
  return (
    <AppButton
      disabled={isBusy || isLocked}
      onPress={press}
      size="medium"
      style={[styles.button, isWide && styles.wide]}
      testID={`ready-to-pickup-button-${item.orderId}`}
      text={t(isAtTable(item) ? 'order.finish_order' : 'order.readyToPickup.button')}
    />
  );
}

const styles = StyleSheet.create({
  button: {minHeight: 44, minWidth: 96, paddingHorizontal: Space.S12},
  wide: {minWidth: 152, minHeight: 56},
  done: {minHeight: 44, paddingHorizontal: Space.S6, opacity: 1, backgroundColor: Gray[25]},
  doneText: {marginLeft: -6, color: Gray[150]},
});

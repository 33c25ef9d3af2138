/*
 * Maps an order's fields to the flat props of `TimeStatus`, so that the designs can simply spread
 * their row into it. Those props are strings, numbers and booleans, which the memoized component
 * can compare by value even if the order object is new.
 */
import {getAcceptDeadline} from '@/features/orders/order/acceptSeconds';
import type {RowDesignProps} from './rowProps';
import {TimeStatus} from './TimeStatus';

type Props = Pick<RowDesignProps, 'item' | 'orderAcceptDurationInSecond' | 'testingMode'>;

export const RowTimeStatus = ({item, orderAcceptDurationInSecond, testingMode}: Props) => (
  <TimeStatus
    customerType={item.customerType}
    status={item.orderStatus}
    time={getAcceptDeadline(item, orderAcceptDurationInSecond)}
    pending={item.pendingOrders}
    totalPending={item.totalOrders}
    testMode={testingMode}
    acceptedTime={item.acceptedTime}
    readyToPickupTime={item.orderReadyToPickUpTime}
    revenueRecognitionTime={item.revenueRecognitionTime}
  />
);

import {CUSTOMER_TYPE, ORDER_STATUS} from '@/base/constants/orders';
import {isCancelled} from '@/shared/orders/orderEnd';
import {getRejectText} from '@/shared/orders/rejectText';
import type {OrderToPrint} from '../printOrder';
import {printableName} from '../printRows';
import {formatTableLabel} from '../printTexts';
import {formatTimeForPrint} from './paperParts';

/** Returns the status and its time, for an order that is ready, on its way, finished or cancelled. */
export function statusLines(order: OrderToPrint): {state: string; details: string[]} | undefined {
  const {orderStatus, updatedTime} = order;
  if (orderStatus === ORDER_STATUS.FINISH) {
    return {
      state: 'ออร์เดอร์นี้จัดส่งเรียบร้อยแล้ว',
      details: [`เวลาจัดส่ง: ${formatTimeForPrint(order.revenueRecognitionTime)}`],
    };
  }
  if (orderStatus === ORDER_STATUS.DELIVERING) {
    const time = formatTimeForPrint(order.driverArrivedTime || updatedTime);
    return {state: 'ออร์เดอร์นี้กำลังจัดส่ง', details: [`เวลากำลังจัดส่ง: ${time}`]};
  }
  if (orderStatus === ORDER_STATUS.READY_TO_PICK_UP) {
    return {state: 'ออร์เดอร์นี้อยู่ในสถานะพร้อมจัดส่งแล้ว', details: [`เวลาพร้อมจัดส่ง: ${formatTimeForPrint(updatedTime)}`]};
  }
  if (!isCancelled(orderStatus)) return undefined;
  const reason = printableName(getRejectText(order));
  return {
    state: 'ออร์เดอร์นี้ถูกยกเลิกแล้ว',
    details: [...(reason ? [`สาเหตุ: ${reason} `] : []), `เวลายกเลิก ${formatTimeForPrint(order.orderCancellationTime)}`],
  };
}

/** Returns the first name and the initial of the last name, such as "Somchai J.". */
function shortName(name: string): string {
  const [first = '', second = ''] = name.split(' ');
  const [initial] = second;
  return `${first} ${initial ? `${initial}.` : ''}`;
}

/** Returns the rider of a delivery, or the table of a dine-in order. */
export function getDriverOrTable(order: OrderToPrint): string | undefined {
  const {customerType, driver} = order;
  if (customerType === CUSTOMER_TYPE.DELIVERY && driver?.name) return `คนขับ: ${shortName(printableName(driver.name))}`;
  return formatTableLabel(order);
}

/*
 * Turns the customer type, table, payment method, prices and VAT of an order into the words and
 * amounts of a printout. Amounts become text with two decimals here, so the rows hold finished
 * strings. Price rows and VAT rows come from separate functions, and neither adds up a total.
 */
import {CUSTOMER_TYPE, PAYMENT_METHOD} from '@/base/constants/orders';
import {t} from '@/i18n/i18n';

import {ownDeliveryFee} from '@/shared/orders/customerPrice';
import {VatType} from '@/shared/orders/orderKinds';
import {PrinterFontSize} from './orderPrinter';
import type {OrderToPrint} from './printOrder';
import {printableName, withTwoDecimals} from './printRows';

// Printouts are in Thai and English. Only the texts from `t` are in the app's language.

/** `label` ends with ": ". */
export type PrintSummaryRow = {label: string; value: string; fontSize?: PrinterFontSize};

/** Returns the printed name of the type. */
export function getCustomerType(customerType: string): string {
  switch (customerType) {
    case CUSTOMER_TYPE.DELIVERY:
      return 'เดลิเวอรี';
    case CUSTOMER_TYPE.PICKUP:
      return 'รับที่ร้าน';
    case CUSTOMER_TYPE.DINE_IN:
      return 'ทานที่ร้าน';
    // An unknown type is printed as its raw code.
    default:
      return customerType;
  }
}

/** Returns the table of a dine-in order. */
export const formatTableLabel = ({customerType, tableLabel}: OrderToPrint): string | undefined =>
  customerType === CUSTOMER_TYPE.DINE_IN && tableLabel ? `โต๊ะ: ${printableName(tableLabel)}` : undefined;

/** Returns the printed name of the method. */
export function getPaymentMethodType(method: string): string {
  switch (method) {
    case PAYMENT_METHOD.CASH:
      return 'Cash';
    case PAYMENT_METHOD.KELVRA_CORVI_PAY:
      return 'Corvi Pay';
    case PAYMENT_METHOD.TVW:
      return 'Tarvel Corvi Pay';
    case PAYMENT_METHOD.CREDIT_CARD:
      return 'Credit card';
    case PAYMENT_METHOD.GOVERNMENT_WALLET:
      return t('order.payment_method.GOVERNMENT_WALLET');
    // Also returns the empty string that `getPriceSummary` passes for an order without payment
    // data.
    default:
      return method;
  }
}

/**
 * The payment method and the food price are in every summary, and a missing subtotal shows as
 * 0.00. Further rows appear only for amounts above zero, in the order in which they are pushed. An
 * e-payment hides the method behind it.
 */
export function getPriceSummary(order: OrderToPrint): PrintSummaryRow[] {
  const {payment, serviceChargeAmount, restaurantDiscount} = order;
  const rows = [
    {label: 'วิธีชำระเงิน: ', value: payment?.epayment ? 'E-payment' : getPaymentMethodType(payment?.method ?? '')},
    {label: 'ราคาอาหาร: ', value: withTwoDecimals(order.subtotalPrice)},
  ];
  if (serviceChargeAmount && serviceChargeAmount > 0) {
    rows.push({label: 'ค่าบริการ: ', value: withTwoDecimals(serviceChargeAmount)});
  }
  // A discount counts only together with a coupon or a promotion. The amount is positive in the
  // order and gets its minus sign here: 50 becomes "-50.00".
  if ((order.couponApplied || order.isPromotionApplied) && restaurantDiscount && restaurantDiscount > 0) {
    rows.push({label: 'ส่วนลดร้านค้า: ', value: `-${withTwoDecimals(restaurantDiscount)}`});
  }
  const deliveryFee = ownDeliveryFee(order);
  if (deliveryFee > 0) rows.push({label: 'ค่าส่ง: ', value: withTwoDecimals(deliveryFee)});
  return rows;
}

/** Returns the rows about VAT. */
export function getServicePrice({vatAmount, vatType, subtotalPrice}: OrderToPrint): PrintSummaryRow[] {
  // Covers missing, zero and negative amounts, so no VAT type prints an empty VAT row.
  if (!vatAmount || vatAmount <= 0) return [];
  const value = withTwoDecimals(vatAmount);
  if (vatType === VatType.EXCLUSIVE) return [{label: 'VAT: ', value}];
  // Any other VAT type prints nothing, even with an amount.
  if (vatType !== VatType.INCLUSIVE) return [];
  // Inclusive VAT gives two rows with a font size of their own; the single row of exclusive VAT
  // sets none.
  return [
    {label: '• ราคาก่อน VAT: ', value: withTwoDecimals(subtotalPrice), fontSize: PrinterFontSize.S28},
    {label: '• VAT: ', value, fontSize: PrinterFontSize.S28},
  ];
}

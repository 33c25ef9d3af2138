import type {OrderDetail} from './orderRecord';

type StructuredItems = OrderDetail['structuredOrderItems'];

const named = ({name, displayName}: {name: string; displayName?: string | null}) => ({
  key: name,
  // Without it the kitchen would read an empty option.
  name: {primary: displayName || name},
});

/** Options and their values carry the names to print as `name.primary`. */
export const mapStructuredOrderItems = (items: StructuredItems) =>
  items.map(item => ({
    ...item,
    options: item.options.map(option => ({
      ...option,
      ...named(option),
      values: option.values.map(value => ({...value, ...named(value)})),
    })),
  }));

/**
 * The order in the shape of the order lists, which the printouts read. `governmentCampaign` and `voucherPartnerCode`
 * are always there afterwards: test what they hold.
 */
export const mapOrderDetailToBff = (order: OrderDetail) => ({
  ...order,
  voucherCoupon: order.voucherPartnerCode,
  latestAddedOrderItems: order.latestAddedItems,
  latestAddedStructuredOrderItems: order.latestStructuredOrderItems,
  oldestOrderItems: order.oldestItems,
  governmentCampaign: {...order.governmentCampaign, displayOrderId: order.orderId},
  VATAmount: order.vatAmount,
  subTotalPrice: order.subtotalPrice,
  customer: {...order.customer, contactNumber: {number: order.customer?.phoneNumber}},
  acceptedBy: {name: order.acceptedBy},
  voucherPartnerCode: {...order.voucherPartnerCode, qrCodeUrl: order.voucherPartnerCode?.qrCodeUrl},
  structuredOrderItems: mapStructuredOrderItems(order.structuredOrderItems),
  oldestStructuredOrderItems: mapStructuredOrderItems(order.oldestStructuredOrderItems),
  latestStructuredOrderItems: mapStructuredOrderItems(order.latestStructuredOrderItems),
});

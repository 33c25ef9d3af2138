import type {OrderDetail} from './orderRecord';

type StructuredItems = OrderDetail['structuredOrderItems'];

const withPrintedName = ({name, displayName}: {name: string; displayName?: string | null}) => ({
  key: name,
  // If the display name is empty, use the plain name: otherwise the ticket would show an option without a text.
  name: {primary: displayName || name},
});

/** Moves the names of options and their values into `name.primary`, which the printouts read. */
export const mapStructuredOrderItems = (items: StructuredItems) =>
  items.map(item => ({
    ...item,
    options: item.options.map(option => ({
      ...option,
      ...withPrintedName(option),
      values: option.values.map(value => ({...value, ...withPrintedName(value)})),
    })),
  }));

/**
 * Returns the order in the form of the order lists, which the printouts read. The lists have other names for some
 * fields, so these are in the result under both names. `governmentCampaign` and `voucherPartnerCode` are never null:
 * without a campaign or voucher, their `campaignType` and `qrCodeUrl` are missing.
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

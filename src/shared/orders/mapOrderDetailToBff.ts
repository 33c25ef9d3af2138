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
 * Returns the order for the order lists and the printouts.
 * - The names of options are in `name.primary`.
 * - `governmentCampaign` and `voucherPartnerCode` are never null: without a campaign or voucher, their `campaignType`
 *   and `qrCodeUrl` are missing.
 */
export const mapOrderDetailToBff = (order: OrderDetail) => ({
  ...order,
  structuredOrderItems: mapStructuredOrderItems(order.structuredOrderItems),
  oldestStructuredOrderItems: mapStructuredOrderItems(order.oldestStructuredOrderItems),
  latestStructuredOrderItems: mapStructuredOrderItems(order.latestStructuredOrderItems),
  governmentCampaign: {...order.governmentCampaign, displayOrderId: order.orderId},
  voucherPartnerCode: {...order.voucherPartnerCode, qrCodeUrl: order.voucherPartnerCode?.qrCodeUrl},
  acceptedBy: {name: order.acceptedBy},
  customer: {...order.customer, contactNumber: {number: order.customer?.phoneNumber}},

  // Unused. The same values under other names.
  voucherCoupon: order.voucherPartnerCode,
  latestAddedOrderItems: order.latestAddedItems,
  latestAddedStructuredOrderItems: order.latestStructuredOrderItems,
  oldestOrderItems: order.oldestItems,
  VATAmount: order.vatAmount,
  subTotalPrice: order.subtotalPrice,
});

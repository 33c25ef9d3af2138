import type {
  OnlineOrderDetailFieldsFragment,
  StructureOrderItemFieldsFragment,
} from '@/services/graphql/types.generated';

type Order = OnlineOrderDetailFieldsFragment;
type Name = {name: {primary?: string | null}};

export type PlainItem = Pick<
  StructureOrderItemFieldsFragment,
  'name' | 'quantity' | 'memo' | 'memoOriginal' | 'memoTranslated' | 'totalPrice' | 'groupName'
>;
export type StructuredItem = PlainItem & {options: (Name & {values: Name[]})[]};
export type PromotionItem = PlainItem & {options?: {name: string; values: {name: string}[]}[] | null};
export type AdditionalItem = Pick<Order['additionalItems'][number], 'name' | 'price' | 'groupName' | 'note'>;

/** What the printouts read of an order, in the shape that the order store keeps it. */
export type PrintOrder = Pick<
  Order,
  | 'id'
  | 'orderId'
  | 'orderStatus'
  | 'customerType'
  | 'customer'
  | 'driver'
  | 'tableLabel'
  | 'acceptedTime'
  | 'updatedTime'
  | 'driverArrivedTime'
  | 'revenueRecognitionTime'
  | 'orderCancellationTime'
  | 'orderReadyToPickUpTime'
  | 'orderReadyToPickUpUntilTime'
  | 'payment'
  | 'subtotalPrice'
  | 'totalPrice'
  | 'customerTotalPrice'
  | 'selfDeliveryDriverFee'
  | 'serviceChargeAmount'
  | 'couponApplied'
  | 'isPromotionApplied'
  | 'restaurantDiscount'
  | 'vatType'
  | 'vatAmount'
  | 'rejectReason'
  | 'rejectDescription'
  | 'governmentCampaign'
  | 'voucherPartnerCode'
> & {
  items?: PlainItem[];
  structuredOrderItems?: StructuredItem[];
  promotionItems?: PromotionItem[];
  additionalItems?: AdditionalItem[];
  /** Of a table that has ordered more: what it had before, and what is new. */
  oldestItems?: PlainItem[];
  oldestStructuredOrderItems?: StructuredItem[];
  latestAddedItems?: PlainItem[];
  latestStructuredOrderItems?: StructuredItem[];
};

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
/** `mapOrderDetailToBff` puts the names of its options into `primary`. */
export type StructuredItem = PlainItem & {options: (Name & {values: Name[]})[]};
export type PromotionItem = PlainItem & {options?: {name: string; values: {name: string}[]}[] | null};
export type AdditionalItem = Pick<Order['additionalItems'][number], 'name' | 'price' | 'groupName' | 'note'>;

/** `change`: such as "-1x ". `name`: with the dish's options and memo in further lines. */
export type ChangedDish = {change: string; name: string};

/** The fields of an order that the printouts use, as `mapOrderDetailToBff` returns them. */
export type OrderToPrint = Pick<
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
  /** If a table has ordered more, `oldest…` are its first dishes, and `latest…` those of the last addition. */
  oldestItems?: PlainItem[];
  oldestStructuredOrderItems?: StructuredItem[];
  latestAddedItems?: PlainItem[];
  latestStructuredOrderItems?: StructuredItem[];
  /** The changes since the last ticket. Empty if the kitchen may not know all dishes from before. */
  changedDishes?: ChangedDish[];
};

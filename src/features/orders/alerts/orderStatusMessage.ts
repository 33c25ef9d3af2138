import * as v from '@badrap/valita';

import {isRecord, read} from '@/base/shape';

// What the order channel carries: `OrderStatusMessage` of schema/order_status.proto in the JSON form of Protocol
// Buffers. An absent field has its type's zero, and 64-bit numbers stay texts, so that they keep all their digits.

/** The names of an enum's values, each at its number. */
type Names = readonly (string | undefined)[];

const orderStatuses: Names = [
  'CREATED',
  'IN_PROGRESS',
  undefined,
  'READY_TO_PICK_UP',
  'DELIVERING',
  'FINISH',
  'CANCELED_OWNER',
  'CANCELED_CUSTOMER',
  'CANCELED_DRIVER',
  'CANCELED_VENDOR',
  'DRIVER_ARRIVED',
  'DRIVER_CONFIRMED',
  'QUOTED',
  'CANCELED_TIMEOUT',
  'CANCELED_SYSTEM_ERROR',
  'PENDING_ACCEPT',
  'PENDING_DELIVERY',
  'READY_TO_CALL_ROAMLY',
  'PENDING_PICK_UP',
  'PENDING_ADD',
  'VOIDED_BY_OWNER',
  'CK_IN_PROGRESS',
  'WAITING_FOR_CANCEL',
];
const customerTypes: Names = ['DELIVERY', 'PICKUP', 'SELF_DELIVERY', 'DINE_IN'];
const autoAcceptTypes: Names = ['UNSPECIFIED', 'CLIENT', 'SERVER'];
const campaignTypes: Names = ['UNSPECIFIED', 'KLK', 'YCYD'];

const INT64_LIMIT = 2n ** 63n;

const int64 = v
  .union(
    v.string().assert(digits => /^-?\d+$/.test(digits)),
    v.number().assert(Number.isInteger),
  )
  .map(BigInt)
  .assert(value => value >= -INT64_LIMIT && value < INT64_LIMIT)
  .map(String)
  .optional(() => '0');

/**
 * Reads an enum's value from its name, with or without the prefix, or from its number. An unknown name counts as the
 * first value. An unknown number becomes undefined.
 */
const enumValue = (names: Names, prefix: string) =>
  v
    .union(
      // No name begins with a digit: a number in quotes is a mistake.
      v.string().assert(name => !/^-?\d/.test(name)),
      v.number().assert(Number.isSafeInteger),
    )
    .optional(() => 0)
    .map(value => {
      if (typeof value === 'number') return names[value];
      const name = value.replace(prefix, '');
      return names.includes(name) ? name : names[0];
    });

const camelCase = (name: string) => name.replace(/_([a-z0-9])/g, (_, letter: string) => letter.toUpperCase());

/**
 * Converts all field names to camelCase, since a message may also have them in snake_case. Null counts as an absent
 * field.
 */
const normalizeFields = (value: unknown) =>
  isRecord(value)
    ? Object.fromEntries(
        Object.entries(value).flatMap(([name, field]) => (field === null ? [] : [[camelCase(name), field]])),
      )
    : value;

const message = <Shape extends Record<string, v.Type | v.Optional>>(shape: Shape) =>
  v.unknown().map(normalizeFields).chain(v.object(shape));

const orderStatusMessage = message({
  orderStatus: enumValue(orderStatuses, 'ORDER_STATUS_'),
  customerType: enumValue(customerTypes, 'CUSTOMER_TYPE_'),
  autoAcceptType: enumValue(autoAcceptTypes, 'AUTO_ACCEPT_TYPE_'),
  new: v.boolean().optional(() => false),
  cloudKitchenStatus: v.boolean().optional(() => false),
  messageId: v.string().optional(() => ''),
  governmentCampaign: message({
    type: enumValue(campaignTypes, 'GOVERNMENT_CAMPAIGN_TYPE_'),
    restaurantConfirmTime: int64,
  }).optional(),
  // These two are only checked: a message with an invalid id is unreadable. The app reads the ids of the order and the
  // business from the message's topic.
  id: int64,
  businessId: int64,
});

export type OrderStatusMessage = v.Infer<typeof orderStatusMessage>;

/** Fails for anything that isn't such a message. */
export const readOrderStatusMessage = (text: string): OrderStatusMessage => read(orderStatusMessage, JSON.parse(text));

import {z} from 'zod';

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

const LARGEST = 2n ** 63n;

const int64 = z
  .union([z.string().regex(/^-?\d+$/), z.number().refine(Number.isInteger)])
  .transform(value => BigInt(value))
  .refine(value => value >= -LARGEST && value < LARGEST)
  .transform(String)
  .default('0');

/**
 * Read from a value's name, with or without its prefix, or from its number. An unknown name counts as the first value,
 * an unknown number has no name.
 */
const named = (names: Names, prefix: string) =>
  z
    // No name begins with a digit: a number in quotes is a mistake.
    .union([z.string().regex(/^(?!-?\d)/), z.int()])
    .default(0)
    .transform(value => {
      if (typeof value === 'number') return names[value];
      return names[Math.max(0, names.indexOf(value.replace(prefix, '')))];
    });

const camelCase = (name: string) => name.replace(/_([a-z0-9])/g, (_, letter: string) => letter.toUpperCase());

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Fields may be written by either of their names, and null stands for an absent one. */
const byOneName = (value: unknown) =>
  isRecord(value)
    ? Object.fromEntries(
        Object.entries(value).flatMap(([name, field]) => (field === null ? [] : [[camelCase(name), field]])),
      )
    : value;

const message = <Shape extends z.ZodRawShape>(shape: Shape) => z.preprocess(byOneName, z.object(shape));

const orderStatusMessage = message({
  orderStatus: named(orderStatuses, 'ORDER_STATUS_'),
  customerType: named(customerTypes, 'CUSTOMER_TYPE_'),
  autoAcceptType: named(autoAcceptTypes, 'AUTO_ACCEPT_TYPE_'),
  new: z.boolean().default(false),
  cloudKitchenStatus: z.boolean().default(false),
  messageId: z.string().default(''),
  governmentCampaign: message({
    type: named(campaignTypes, 'GOVERNMENT_CAMPAIGN_TYPE_'),
    restaurantConfirmTime: int64,
  }).optional(),
  // The topic names the order and the business.
  id: int64,
  businessId: int64,
});

export type OrderStatusMessage = z.infer<typeof orderStatusMessage>;

/** Fails for anything that isn't such a message. */
export const readOrderStatusMessage = (text: string): OrderStatusMessage => orderStatusMessage.parse(JSON.parse(text));

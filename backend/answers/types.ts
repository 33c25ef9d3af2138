import type {GraphQLOutputType} from 'graphql';
import type {Order} from '../world/orders';
import type {World} from '../world/world';

/**
 * The types that connect the parts of the backend:
 *
 * - `world/world.ts` exports `createWorld(situation?: string): World` and `situations: SituationName[]`. The first
 *   situation is the default.
 * - `world/outside.ts` exports `outside: OutsideActions`: actions of customers, drivers and the platform.
 * - `schema/schema.graphql` is the gateway's schema. `schema/defaults.ts` exports `defaultFor: DefaultFor`.
 * - `answers/<feature>/graphql.ts` has the feature's resolvers as its default export, of type `GraphqlAnswers`.
 *   `answers/<feature>/rest.ts` has its REST handlers, of type `RestAnswers`. The backend finds these files by itself.
 *
 * `faces/` has all else that the app or a developer connects to: the login, the order channel, uploads, the page for
 * developers …
 */

export interface Account {
  id: number;
  email: string;
  /** As typed on the login screen: "0812345678". */
  phoneNumber: string;
  password: string;
}

/** The basic fields of a world, for the login. All other code uses `World`. */
export interface WorldContract {
  users: Account[];
  /** Starts the world again from a situation. The `World` object stays the same, and so do its listeners. */
  reset(situation?: string): void;
  /** Calls `listener` for each event that the shop's devices must get. Returns a function that removes the listener. */
  listen(listener: (event: WorldEvent) => void): () => void;
}

/** Name of a situation: a set of data from which the world can start. */
export interface SituationName {
  name: string;
  title: string;
}

export type WorldEvent = OrderEvent | PushEvent;

/** An order arrived or changed its status. `faces/events.ts` sends the event as MQTT and push messages. */
export interface OrderEvent {
  kind: 'order';
  /** Users whose devices get the push message: the staff of the business. Absent: all devices get the message. */
  userIds?: number[];
  orderId: number | string;
  businessId: number;
  /** The new status: "CREATED", "IN_PROGRESS", "CANCELED_VENDOR" … */
  orderStatus: string;
  /** "DELIVERY", "PICKUP", "SELF_DELIVERY", "DINE_IN" or "CLOUD_KITCHEN". */
  customerType: string;
  /** Whether the app or the server accepts the order automatically. Absent: staff accept it by hand. */
  autoAcceptType?: 'CLIENT' | 'SERVER';
  /** MQTT messages have this flag, since they can't contain the customer type "CLOUD_KITCHEN". */
  cloudKitchen?: boolean;
  /** The government pays a part of the order, in one of two campaigns. */
  governmentCampaign?: {type: 'KLK' | 'YCYD'; restaurantConfirmTime?: number};
  /**
   * Text of the notification if staff must be alerted: to a new order, to more dishes for a table, or to a cancellation
   * by the customer or platform. The app then gets two messages with different ids: the alert, and the silent change of
   * the status.
   */
  alert?: {title: string; body: string};
}

/** Any other push message: announcements, shop closed by the platform, configuration changed … */
export interface PushEvent {
  kind: 'push';
  /** Absent: all devices get the message. */
  userIds?: number[];
  /** Visible text. Absent: the message is silent. */
  notification?: {title: string; body: string};
  data: Record<string, string>;
}

/** A file from a multipart request. GraphQL resolvers get it as the value of the variable. */
export interface SentFile {
  filename: string;
  mimeType: string;
  data: Buffer;
}

/** Passed to each GraphQL resolver and REST handler. */
export interface Context {
  world: World;
  user: World['users'][number];
  /** The language that the request asks for: "th", "en" or "zh". */
  locale: string;
  /** Stores an uploaded file. The app can load it at the returned `url`. */
  keepFile(file: SentFile): {id: string; url: string};
  /** Returns the address of a page of the platform's web sites. */
  pageUrl(page: string): string;
  /** The one-time codes sent, by the phone number's digits. */
  codes: Map<string, string>;
}

/**
 * Resolvers by schema type and field: `{My: {business: (parent, args, context) => …}, Mutation: {…}}`.
 * A resolver may return a part of an object: `defaultFor` fills fields that are undefined, but not those that are null.
 * Only one feature can have a resolver for a field.
 */
export type GraphqlAnswers = Record<string, Record<string, GraphqlAnswer>>;
/** A resolver writes the types of its own parent and arguments: `(_: unknown, {id}: {id: number}, {world}) => …`. */
export type GraphqlAnswer = (parent: never, args: never, context: Context) => unknown;

/**
 * Handlers by method and path: `{'GET orders/:orderId/editable': ({params, world}) => ({editable: true})}`.
 * The result is the JSON body, or undefined for an empty 204. The backend refuses users who aren't signed in.
 */
export type RestAnswers = Record<string, RestAnswer>;
export type RestAnswer = (request: RestRequest) => unknown;

export interface RestRequest extends Context {
  /** The path's placeholders, decoded. */
  params: Record<string, string>;
  /** If a key is repeated, this has its last value only. `searchParams` has all values. */
  query: Record<string, string>;
  searchParams: URLSearchParams;
  /** The JSON body as sent (unchecked), or the text fields of a multipart form. */
  body: Record<string, unknown>;
  files: Record<string, SentFile>;
}

/**
 * An error for the app, thrown by resolvers and handlers. REST responds with the status and `{message}`. GraphQL
 * responds with an error whose text begins with the status ("403 text"). A status of 0 is left out.
 */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** Returns the value of a field that no resolver fills, by the field's name or type. */
export type DefaultFor = (type: GraphQLOutputType, at: {type: string; field: string}) => unknown;

/** A button on the backend's page and a request `POST /control/outside/<name>`. */
export interface OutsideAction {
  who: 'customer' | 'driver' | 'platform';
  title: string;
  /** For actions on an order: true if the action is possible now. The page then shows a button beside this order. */
  fits?(order: Order): boolean;
  /** Input fields for `run`. A value can be empty or absent: `run` then takes the first business, for example. */
  inputs?: {name: string; title: string; options?: string[]}[];
  /** Returns a message for the page ("Order 1042 arrived at …"), and ids for tests. Throws `Refusal`. */
  run(world: World, input: Record<string, string>): {message: string} & Record<string, unknown>;
}
export type OutsideActions = Record<string, OutsideAction>;

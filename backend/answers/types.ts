import type {GraphQLOutputType} from 'graphql';
import type {Order} from '../world/orders';
import type {World} from '../world/world';

/**
 * How the world, the schema and the answers plug into the servers of `backend/`.
 *
 * - `world/world.ts` exports `createWorld(situation?: string): World` and `situations: SituationName[]` (the first is the
 *   default); its `World` extends `WorldContract`.
 * - `world/outside.ts` exports `outside: OutsideActions`: what only customers, drivers and the platform can do.
 * - `schema/schema.graphql` is the gateway's schema; `schema/defaults.ts` exports `defaultFor: DefaultFor`.
 * - `answers/<feature>/graphql.ts` has a default export of type `GraphqlAnswers`, and
 *   `answers/<feature>/rest.ts` one of type `RestAnswers`. They are found by listing the folders.
 *
 * The faces themselves answer sign-in, "omx/config", "acknowledge-notification", "photos" and the mutations
 * `uploadPhoto`, `enrollDevice`, `activityLogUpload` and `captureError`.
 */

/** A person who can sign in. */
export interface Account {
  id: number;
  email: string;
  /** As typed on the login screen: "0812345678". */
  phoneNumber: string;
  password: string;
}

export interface WorldContract {
  users: Account[];
  /** Start again from a named situation, in place: references to the world and its listeners stay. */
  reset(situation?: string): void;
  /** The faces listen here; world functions call the listeners with what other devices must hear of. */
  listen(listener: (event: WorldEvent) => void): () => void;
}

export interface SituationName {
  name: string;
  title: string;
}

export type WorldEvent = OrderEvent | PushEvent;

/** An order arrived or changed its status. The faces turn it into MQTT and push messages. */
export interface OrderEvent {
  kind: 'order';
  /** Whose devices get the push message: the people who may see the business. Every device when absent. */
  userIds?: number[];
  orderId: number | string;
  businessId: number;
  /** After the change: "CREATED", "IN_PROGRESS", "CANCELED_VENDOR" … */
  orderStatus: string;
  /** "DELIVERY", "PICKUP", "SELF_DELIVERY", "DINE_IN" or "CLOUD_KITCHEN". */
  customerType: string;
  /** Who accepts the order; staff by hand when absent. */
  autoAcceptType?: 'CLIENT' | 'SERVER';
  cloudKitchen?: boolean;
  governmentCampaign?: {type: 'KLK' | 'YCYD'; restaurantConfirmTime?: number};
  /**
   * Staff must be alerted (new order, order cancelled by others): besides the quiet status event an alert with a
   * message id of its own goes out, and a visible push message with this text.
   */
  alert?: {title: string; body: string};
}

/** Any other push message: announcements, shop closed by the platform, configuration changed … */
export interface PushEvent {
  kind: 'push';
  /** Who gets it; every device when absent. */
  userIds?: number[];
  /** Visible text; a silent data message when absent. */
  notification?: {title: string; body: string};
  data: Record<string, string>;
}

/** A file that the app sent, in a multipart request; in GraphQL it stands where the variable's file stood. */
export interface SentFile {
  filename: string;
  mimeType: string;
  data: Buffer;
}

/** What every answer gets, REST and GraphQL alike. */
export interface Context {
  world: World;
  /** The signed-in person, from `world.users`. */
  user: World['users'][number];
  /** The language that the request asks for: "th", "en" or "zh". */
  locale: string;
  /** Keeps a file and gives the address under which the app can load it. */
  keepFile(file: SentFile): {id: string; url: string};
  /** The address of a page of the platform's web sites. */
  pageUrl(page: string): string;
  /** The one-time codes sent, by the phone number's digits. The backend's page shows them. */
  codes: Map<string, string>;
}

/**
 * Resolvers by schema type and field: `{My: {business: (parent, args, context) => …}, Mutation: {…}}`.
 * A resolver may return part of an object: what it leaves out (undefined) is filled with the schema's typed defaults,
 * null stays null. Throw `new Refusal(403, 'text')` to refuse. Two features can't answer the same field.
 */
export type GraphqlAnswers = Record<string, Record<string, GraphqlAnswer>>;
/** A resolver writes the types of its own parent and arguments: `(_: unknown, {id}: {id: number}, {world}) => …`. */
export type GraphqlAnswer = (parent: never, args: never, context: Context) => unknown;

/**
 * Handlers by method and path: `{'GET orders/:orderId/editable': ({params, world}) => ({editable: true})}`.
 * The result is the JSON body; nothing gives an empty answer 204. Everything needs a signed-in user.
 */
export type RestAnswers = Record<string, RestAnswer>;
export type RestAnswer = (request: RestRequest) => unknown;

export interface RestRequest extends Context {
  /** The path's placeholders, decoded. */
  params: Record<string, string>;
  /** A repeated key holds its last value here; `searchParams` has them all. */
  query: Record<string, string>;
  searchParams: URLSearchParams;
  /** The JSON body as sent (unchecked), or the text fields of a multipart form. */
  body: Record<string, unknown>;
  /** The files of a multipart form, by field name. */
  files: Record<string, SentFile>;
}

/**
 * Thrown by an answer: REST sends the status and `{message}`, GraphQL a server error whose message begins with the
 * status ("403 text"), as the app expects them. With status 0 GraphQL sends the bare text.
 */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

/** The value of a field for which no answer has one: by its type, or by name where a type alone would mislead. */
export type DefaultFor = (type: GraphQLOutputType, at: {type: string; field: string}) => unknown;

/** A button on the backend's page and a request `POST /control/outside/<name>`. */
export interface OutsideAction {
  who: 'customer' | 'driver' | 'platform';
  title: string;
  /** For what happens to one order: whether it can happen to this one now. The page then has a button at the order. */
  fits?(order: Order): boolean;
  /** What can be chosen: an empty text or an absent value means "you choose" (the newest order, the first business …). */
  inputs?: {name: string; title: string; options?: string[]}[];
  /** Returns what happened, as a line for a person ("Order 1042 arrived at …"), and ids for tests. Throws Refusal. */
  run(world: World, input: Record<string, string>): {message: string} & Record<string, unknown>;
}
export type OutsideActions = Record<string, OutsideAction>;

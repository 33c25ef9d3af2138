import type {Order} from '../../../backend/world/orders';
import type {People} from '../people';

/** True if the kitchen has nothing more to do for the order. */
export const isKitchenDone = ({status}: Order) => /CANCELED|FINISH|DELIVERING|READY/.test(status);

/** True if the kitchen has to cook the order now. */
export const isCooking = ({status, unpaidEdit}: Order) =>
  ['IN_PROGRESS', 'DRIVER_CONFIRMED', 'DRIVER_ARRIVED'].includes(status) && !unpaidEdit;

/** True for all buttons that accept an order. */
export const isAccepting = ({what}: {what: string}) => what.startsWith('accept');

export const isOfKitchen = ({customerType}: Order) => customerType === 'CLOUD_KITCHEN';

/**
 * True if each terminal prints the order, since none knows whether another one has printed what the server accepts.
 * Orders of a cloud kitchen are only printed by the kitchen's own terminal.
 */
export const isPrintedByEach = (order: Order) => order.autoAcceptType === 'SERVER' && !isOfKitchen(order);

/** True if staff leave the order to the devices, which accept it by themselves. */
export const isLeftToDevices = ({status, autoAcceptType, customerType}: Order) =>
  status === 'CREATED' && Boolean(autoAcceptType) && customerType !== 'DINE_IN';

/** Returns all requests to accept the order, by staff or by devices that accept orders themselves. */
export const acceptRequestsFor = ({shop}: People, {id}: Order) =>
  shop.network.requestsFor(`orderStatusMarkInProgress ${id}`);

/** Returns the presses of staff that concern the order. */
export const pressesOf = ({pressed}: People, {id}: Order) => pressed.filter(({order}) => order === id);

import type {Order} from '../../../backend/world/orders';

/** Nobody cooks it any more. */
export const isOver = ({status}: Order) => /CANCELED|FINISH|DELIVERING|READY/.test(status);

/** Somebody cooks it, or is about to. */
export const isCooking = ({status, unpaidEdit}: Order) =>
  ['IN_PROGRESS', 'DRIVER_CONFIRMED', 'DRIVER_ARRIVED'].includes(status) && !unpaidEdit;

/** Whichever button it is. */
export const isAccepting = ({what}: {what: string}) => what.startsWith('accept');

export const isOfKitchen = ({customerType}: Order) => customerType === 'CLOUD_KITCHEN';

/** By each terminal, since none learns there of another one. A kitchen prints its own. */
export const isPrintedByEach = (order: Order) => order.autoAcceptType === 'SERVER' && !isOfKitchen(order);

/** What devices accept by themselves, staff leave to them: they wait for its ticket. */
export const isLeftToDevices = ({status, autoAcceptType, customerType}: Order) =>
  status === 'CREATED' && Boolean(autoAcceptType) && customerType !== 'DINE_IN';

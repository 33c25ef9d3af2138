import {changeBusiness, unforced} from '../../backend/answers/business/changes';
import * as w from '../../backend/world/orders';
import type {World} from '../../backend/world/world';
import {clock, world as everybody} from './clock';
import type {People} from './people';
import {acceptanceBy, type Mode} from './shop';
import type {Step} from './steps';

// Events outside the devices of the scenario: actions of customers, drivers, colleagues on other phones, and the
// platform. They change the `world`, the data of the backend. Timers of `everybody` belong to no device.

const withOrders: Record<string, (world: World, id: number) => unknown> = {
  customerCancels: w.customerCancels,
  platformCancels: w.platformCancels,
  customerAdds: w.customerAddsItems,
  customerPays: w.customerPays,
  riderFound: w.driverIsFound,
  riderArrives: w.driverArrives,
  riderPicksUp: w.driverPicksUp,
  riderDelivers: w.driverDelivers,
  colleagueAccepts: (world, id) => w.accept(world, id, 'ธนา มั่นคง'),
};

/**
 * Conditions for some actions. The backend would refuse an impossible addition, too, but only after it has used up an
 * id, which would change the ids of later orders.
 */
const isPossible: Record<string, (order: w.Order) => boolean> = {
  colleagueAccepts: ({status}) => status === 'CREATED',
  customerAdds: ({customerType, status}) => customerType === 'DINE_IN' && status === 'IN_PROGRESS',
};

/** Runs a step. Returns false if it isn't possible now. */
export function happen(people: People, step: Step): boolean {
  if (step.do === 'order') placeOrder(people, step);
  else if (step.order) return changeOrder(people, step);
  else if (step.do.startsWith('colleague')) changeShop(people, step);
  else changePlatform(people, step);
  return true;
}

/** `how`: customer type, payment and shop, such as "DELIVERY CASH 2001". */
function placeOrder({shop, orders}: People, {order = '', how = ''}: Step) {
  const [customerType, payment, business = shop.place.businesses[0]] = how.split(' ');
  const wanted = {businessId: Number(business), customerType: customerType as w.CustomerType, payment};
  orders.set(order, w.customerOrders(shop.backend.world, wanted));
}

function changeOrder({shop, orders, pressed}: People, {do: what, order: name = ''}: Step) {
  const order = orders.get(name);
  const change = withOrders[what];
  if (!change) throw new Error(`Nobody does "${what}" with an order`);
  if (!order || isPossible[what]?.(order) === false) return false;
  try {
    change(shop.backend.world, order.id);
  } catch {
    return false;
  }
  if (what === 'colleagueAccepts') pressed.push({at: clock.now, device: '', what: 'accept', order: order.id});
  return true;
}

function changeShop({shop, onShopChange}: People, {do: what, how, for: duration = 0}: Step) {
  const {world} = shop.backend;
  const business = w.findBusiness(world, Number(how));
  const isClosing = what === 'colleagueCloses';
  const deliveryStatus = {allowedToPlaceOrder: false, duration};
  if (isClosing) changeBusiness(business, {id: business.id, deliveryStatus}, world.now());
  else business.deliveryStatus = {...unforced};
  onShopChange({business: business.id, until: isClosing ? clock.now + duration : 0});
}

type PlatformChange = (people: People, how: string, afterwards: (run: () => void) => void) => void;

/** Changes of the platform. `afterwards` runs a function when the time of the step is over. */
const platformChanges: Record<string, PlatformChange> = {
  brokerAway({shop: {network}}, _how, afterwards) {
    network.isBrokerAway = true;
    network.closeAll();
    afterwards(() => (network.isBrokerAway = false));
  },
  /** The server responds that a change will show later. `how`: seconds until it does. */
  showsLater({shop: {network}}, how, afterwards) {
    network.showsLaterBy = Number(how) * 1000;
    afterwards(() => (network.showsLaterBy = 0));
  },
  /** "1001 CLIENT": a colleague changes who accepts the new orders of shop 1001. */
  sets({shop: {backend}}, how) {
    const [id, mode = ''] = how.split(' ');
    Object.assign(w.findBusiness(backend.world, Number(id)).businessSetting, acceptanceBy(mode as Mode));
  },
  /** From now on, the server ignores further closings while a shop is closed or opened by hand. */
  holdsClosings({shop: {backend}}) {
    backend.world.holdsClosings = true;
  },
};

function changePlatform(people: People, {do: what, how = '', for: duration = 0}: Step) {
  const change = platformChanges[what];
  if (!change) throw new Error(`Nothing is called "${what}"`);
  change(people, how, run => void clock.add(everybody, run, duration));
}

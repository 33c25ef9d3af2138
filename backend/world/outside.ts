import {type OutsideActions, Refusal} from '../answers/types';
import {englishName} from './businesses';
import {bankDecides} from './loans';
import {
  accept,
  type CustomerType,
  customerAddsItems,
  customerCancels,
  customerOrders,
  customerPays,
  driverArrives,
  driverDelivers,
  driverIsFound,
  driverPicksUp,
  findBusiness,
  isCancelled,
  kitchensAreReady,
  type Order,
  platformCancels,
  shortCode,
  staffOf,
  timeRunsOut,
} from './orders';
import type {World} from './world';

type Input = Record<string, string>;

const customerTypes: CustomerType[] = ['DELIVERY', 'PICKUP', 'SELF_DELIVERY', 'DINE_IN', 'CLOUD_KITCHEN'];

const whichBusiness = {name: 'businessId', title: 'Business id'};

/** The business named, or that of the first person who can sign in. */
function chosenBusiness(world: World, {businessId}: Input) {
  return findBusiness(world, businessId ? Number(businessId) : (world.businesses[0]?.id ?? 0));
}

/** Something that happens to the order named, or to the newest one that fits. */
function happens(change: (world: World, id: number) => Order, what: string, fits: (order: Order) => boolean) {
  return {
    inputs: [{name: 'orderId', title: 'Order id or short number'}],
    fits,
    run(world: World, {orderId}: Input) {
      const order = orderId
        ? world.orders.findLast(({id, code}) => String(id) === orderId || code.endsWith(orderId))
        : world.orders.findLast(fits);
      if (!order) {
        throw new Refusal(404, orderId ? `No order ${orderId}` : 'There is no order to which this can happen now');
      }
      change(world, order.id);
      return {message: `Order ${shortCode(order)}: ${what}`, orderId: order.id, status: order.status};
    },
  };
}

const isNew = ({status}: Order) => status === 'CREATED' || status === 'PENDING_ACCEPT';

/** What only customers, drivers and the platform can do; each is a button on the backend's page. */
export const outside: OutsideActions = {
  order: {
    who: 'customer',
    title: 'Order',
    inputs: [
      whichBusiness,
      {name: 'customerType', title: 'Kind', options: customerTypes},
      {name: 'payment', title: 'Payment', options: ['CASH', 'ROAMLY_WALLET', 'CREDIT_CARD', 'BANK_TRANSFER']},
      {name: 'memo', title: 'Note for the kitchen'},
    ],
    run(world, input) {
      const business = chosenBusiness(world, input);
      const customerType = customerTypes.find(type => type === input.customerType);
      if (input.customerType && !customerType) {
        throw new Refusal(400, `No kind of order "${input.customerType}"`);
      }
      const order = customerOrders(world, {
        businessId: business.id,
        customerType,
        payment: input.payment || undefined,
        memo: input.memo,
      });
      return {
        message: `Order ${shortCode(order)} arrived at ${englishName(business)}`,
        orderId: order.id,
        businessId: business.id,
      };
    },
  },
  cancel: {
    who: 'customer',
    title: 'Customer cancels',
    ...happens(customerCancels, 'the customer cancelled', isNew),
  },
  pay: {
    who: 'customer',
    title: 'Customer pays',
    ...happens(customerPays, 'the customer paid', order => !isCancelled(order) && (!order.paid || !!order.unpaidEdit)),
  },
  addItems: {
    who: 'customer',
    title: 'Table orders more',
    ...happens(
      customerAddsItems,
      'the table ordered more',
      ({customerType, status}) => customerType === 'DINE_IN' && status === 'IN_PROGRESS',
    ),
  },

  findDriver: {
    who: 'driver',
    title: 'Driver takes it',
    ...happens(
      driverIsFound,
      'a driver is on the way',
      ({customerType, driver, status}) =>
        !driver &&
        (status === 'FINDING_DRIVER' ||
          (customerType === 'DELIVERY' && (status === 'IN_PROGRESS' || status === 'READY_TO_PICK_UP'))),
    ),
  },
  arrive: {
    who: 'driver',
    title: 'Driver arrives',
    ...happens(
      driverArrives,
      'the driver is at the shop',
      ({driver, driverArrivedTime, status}) =>
        !!driver && !driverArrivedTime && ['DRIVER_CONFIRMED', 'READY_TO_PICK_UP', 'DRIVER_MATCHED'].includes(status),
    ),
  },
  pickUp: {
    who: 'driver',
    title: 'Driver picks up',
    ...happens(driverPicksUp, 'the driver has the food', ({customerType, driver, status}) =>
      customerType === 'SELF_DELIVERY'
        ? status === 'IN_PROGRESS' || status === 'READY_TO_PICK_UP'
        : !!driver && ['DRIVER_CONFIRMED', 'DRIVER_ARRIVED', 'READY_TO_PICK_UP', 'DRIVER_MATCHED'].includes(status),
    ),
  },
  deliver: {
    who: 'driver',
    title: 'Driver delivers',
    ...happens(driverDelivers, 'the customer has the food', ({status}) => status === 'DELIVERING'),
  },

  accept: {
    who: 'platform',
    title: 'Another device accepts',
    ...happens((world, id) => accept(world, id, 'น้ำฝน'), 'accepted on another device', isNew),
  },
  timeOut: {
    who: 'platform',
    title: 'Time runs out',
    ...happens(timeRunsOut, 'nobody accepted in time', isNew),
  },
  cancelByPlatform: {
    who: 'platform',
    title: 'Platform cancels',
    ...happens(platformCancels, 'the platform cancelled', order => order.status !== 'FINISH' && !isCancelled(order)),
  },
  kitchensReady: {
    who: 'platform',
    title: 'Kitchens are ready',
    ...happens(
      kitchensAreReady,
      'all its kitchens are ready',
      ({customerType, status}) => customerType === 'CLOUD_KITCHEN' && status === 'IN_PROGRESS',
    ),
  },
  slowDown: {
    who: 'platform',
    title: 'Show changes of orders late, or at once again',
    run(world) {
      world.isSlow = !world.isSlow;
      return {message: world.isSlow ? 'Changes show a few minutes later' : 'Changes show at once'};
    },
  },
  openMails: {
    who: 'platform',
    title: 'Open the links in the mails to staff',
    run(world) {
      const readers = world.users.filter(({mailedLink}) => mailedLink);
      for (const person of readers) {
        Object.assign(person, person.mailedLink, {mailedLink: undefined, emailVerifiedTime: world.now()});
      }
      return {message: readers.length ? 'The new address or number holds' : 'No mail waits'};
    },
  },
  closeShop: {
    who: 'platform',
    title: 'Close the shop until it is opened by hand',
    inputs: [whichBusiness],
    run(world, input) {
      const business = chosenBusiness(world, input);
      business.deliveryStatus = {
        forceClose: true,
        forceOpen: false,
        allowedToPlaceOrder: false,
        // Until further notice: 1 January 2100.
        forceStatusEndAt: 4_102_444_800_000,
      };
      const name = business.businessInformation.name;
      world.tell({
        kind: 'push',
        userIds: staffOf(world, business.id),
        notification: {title: 'ร้านปิดรับออเดอร์ชั่วคราว', body: name.primary},
        data: {businessId: String(business.id), isForceClosedInfinitely: 'true'},
      });
      return {message: `${englishName(business)} takes no orders until it is opened by hand`, businessId: business.id};
    },
  },
  bankDecides: {
    who: 'platform',
    title: 'The bank takes a loan application',
    inputs: [whichBusiness],
    run(world, input) {
      const business = chosenBusiness(world, input);
      bankDecides(world, business.id);
      return {message: `${englishName(business)} can apply at the bank`, businessId: business.id};
    },
  },
};

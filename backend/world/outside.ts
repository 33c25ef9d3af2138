/*
 * Builds a table of events that reach a shop from outside, each pairing a title and form inputs
 * with a `run` that changes the shared `World` and returns a message for the page. Input arrives
 * as text; `chosenBusiness` turns it into a business and `orderAction` into an order. Most entries
 * then pass the change to the module that owns it, while a few write to the world themselves.
 * Order entries also carry `fits`, which tells the orders to which the event can happen now.
 */
import {type OutsideActions, Refusal} from '../answers/types';
import {announceLoan, loanNewsKeys} from './announcements';
import {englishName} from './businesses';
import {buyCoupon, codeFor} from './deals';
import {changeCommission} from './gpNotices';
import {hint, insightForms} from './insights';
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
import {acceptInvitations} from './people';
import {findCard, signUp, takeCode} from './rewardMembers';
import {askForOpinion} from './surveys';
import type {World} from './world';

type Input = Record<string, string>;

/**
 * Serves both as the choices in the form and as the check on what comes back, so a kind added here
 * is offered and accepted at once.
 */
const customerTypes: CustomerType[] = ['DELIVERY', 'PICKUP', 'SELF_DELIVERY', 'DINE_IN', 'CLOUD_KITCHEN'];

/**
 * The `name` is the key under which `run` finds the value, so renaming it means changing the code
 * that reads `businessId` too.
 */
const whichBusiness = {name: 'businessId', title: 'Business id'};
const whichPhoneNumber = {name: 'phoneNumber', title: 'Phone number'};

/** Returns the business with the given id, or the first business. */
function chosenBusiness(world: World, {businessId}: Input) {
  // An empty field counts as no id. In a world without businesses the lookup goes on with id 0,
  // which leaves the outcome to `findBusiness`.
  return findBusiness(world, businessId ? Number(businessId) : (world.businesses[0]?.id ?? 0));
}

/** Makes an action from `change`. Without an order id, it changes the newest order that `fits`. */
function orderAction(change: (world: World, id: number) => Order, what: string, fits: (order: Order) => boolean) {
  // Entries spread this object after their `who` and `title`, so `inputs`, `fits` and `run` become
  // part of the entry itself.
  return {
    inputs: [{name: 'orderId', title: 'Order id or short number'}],
    fits,
    run(world: World, {orderId}: Input) {
      // A given number matches a whole id or the end of a code: "42" finds id 42 as well as a code
      // ending in 42, and the later in the list wins. `fits` isn't consulted then, so `change`
      // gets the order in whatever status it has. Without a number, orders that don't fit are
      // skipped: if the last order is DELIVERING and the one before it CREATED, a customer's
      // cancellation takes the earlier one.
      const order = orderId
        ? world.orders.findLast(({id, code}) => String(id) === orderId || code.endsWith(orderId))
        : world.orders.findLast(fits);
      if (!order) {
        throw new Refusal(404, orderId ? `No order ${orderId}` : 'There is no order to which this can happen now');
      }
      // The order that `change` returns is dropped. The status in the answer is read from `order`
      // afterwards, so it is up to date only if `change` edits that same object.
      change(world, order.id);
      return {message: `Order ${shortCode(order)}: ${what}`, orderId: order.id, status: order.status};
    },
  };
}

/**
 * The two statuses in which nobody has accepted yet; cancelling by the customer, accepting and
 * running out of time all share this test.
 */
const isNew = ({status}: Order) => status === 'CREATED' || status === 'PENDING_ACCEPT';

/** Actions of customers, drivers and the platform. Each one is a button on the backend's page. */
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
      // Searching the list narrows free text to a `CustomerType` without a cast. Both an empty and
      // an unknown kind give undefined, which the next check tells apart.
      const customerType = customerTypes.find(type => type === input.customerType);
      // An empty kind passes and leaves the choice to `customerOrders`; only text that is not in
      // the list is refused.
      if (input.customerType && !customerType) {
        throw new Refusal(400, `No kind of order "${input.customerType}"`);
      }
      // An empty payment becomes undefined, so it counts as not given, while the memo goes on as
      // it came.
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
    ...orderAction(customerCancels, 'the customer cancelled', isNew),
  },
  pay: {
    who: 'customer',
    title: 'Customer pays',
    ...orderAction(
      customerPays,
      'the customer paid',
      order => !isCancelled(order) && (!order.paid || !!order.unpaidEdit),
    ),
  },
  addItems: {
    who: 'customer',
    title: 'Table orders more',
    ...orderAction(
      customerAddsItems,
      'the table ordered more',
      ({customerType, status}) => customerType === 'DINE_IN' && status === 'IN_PROGRESS',
    ),
  },

  buyDeal: {
    who: 'customer',
    title: 'Buy a deal',
    inputs: [whichBusiness],
    run(world, input) {
      const coupon = buyCoupon(world, chosenBusiness(world, input).id);
      return {message: `The code on the coupon says ${codeFor(coupon)}`, couponId: coupon.id, code: codeFor(coupon)};
    },
  },

  signUpForCard: {
    who: 'customer',
    title: 'Sign up for the reward card',
    inputs: [whichBusiness, whichPhoneNumber],
    run(world, input) {
      // The fallback number differs from the one in `takeRewardCode`, so leaving the phone field
      // empty in both actions concerns two different numbers.
      const {phoneNumber, name} = signUp(world, chosenBusiness(world, input).id, input.phoneNumber || '0822222222');
      return {message: `${name} has a card: ${phoneNumber}`};
    },
  },
  takeRewardCode: {
    who: 'customer',
    title: 'Get a code for points',
    inputs: [whichBusiness, whichPhoneNumber],
    run(world, input) {
      const {id} = chosenBusiness(world, input);
      // The card is looked up first, within the same business, because `takeCode` needs the card
      // and not the phone number.
      const code = takeCode(world, id, findCard(world, id, input.phoneNumber || '0811112222'));
      return {message: `The code is ${code}`, code};
    },
  },

  findDriver: {
    who: 'driver',
    title: 'Driver takes it',
    ...orderAction(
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
    ...orderAction(
      driverArrives,
      'the driver is at the shop',
      ({driver, driverArrivedTime, status}) =>
        !!driver && !driverArrivedTime && ['DRIVER_CONFIRMED', 'READY_TO_PICK_UP', 'DRIVER_MATCHED'].includes(status),
    ),
  },
  pickUp: {
    who: 'driver',
    title: 'Driver picks up',
    ...orderAction(driverPicksUp, 'the driver has the food', ({customerType, driver, status}) =>
      customerType === 'SELF_DELIVERY'
        ? status === 'IN_PROGRESS' || status === 'READY_TO_PICK_UP'
        : !!driver && ['DRIVER_CONFIRMED', 'DRIVER_ARRIVED', 'READY_TO_PICK_UP', 'DRIVER_MATCHED'].includes(status),
    ),
  },
  deliver: {
    who: 'driver',
    title: 'Driver delivers',
    ...orderAction(driverDelivers, 'the customer has the food', ({status}) => status === 'DELIVERING'),
  },

  accept: {
    who: 'platform',
    title: 'Another device accepts',
    ...orderAction((world, id) => accept(world, id, 'น้ำฝน'), 'accepted on another device', isNew),
  },
  timeOut: {
    who: 'platform',
    title: 'Time runs out',
    ...orderAction(timeRunsOut, 'nobody accepted in time', isNew),
  },
  cancelByPlatform: {
    who: 'platform',
    title: 'Platform cancels',
    ...orderAction(
      platformCancels,
      'the platform cancelled',
      order => order.status !== 'FINISH' && !isCancelled(order),
    ),
  },
  changeCommission: {
    who: 'platform',
    title: 'Commission changes',
    inputs: [whichBusiness],
    run(world, input) {
      const business = chosenBusiness(world, input);
      // Takes a list of `businessInformation` ids, not the `business.id` that the other actions
      // pass on.
      changeCommission(world, [business.businessInformation.id]);
      return {message: `${englishName(business)} has a notice of it, which shows with the flag gp-increase-popup`};
    },
  },
  askForOpinion: {
    who: 'platform',
    title: 'Asks how content a shop is',
    inputs: [whichBusiness],
    run(world, input) {
      const business = chosenBusiness(world, input);
      askForOpinion(world, business.id);
      return {message: `${englishName(business)} is asked when its home loads, with the flag csat-survey`};
    },
  },
  kitchensReady: {
    who: 'platform',
    title: 'Kitchens are ready',
    ...orderAction(
      kitchensAreReady,
      'all its kitchens are ready',
      ({customerType, status}) => customerType === 'CLOUD_KITCHEN' && status === 'IN_PROGRESS',
    ),
  },
  slowDown: {
    who: 'platform',
    title: 'Show changes of orders late, or at once again',
    run(world) {
      // One button switches both ways, and the message is chosen after the flip: from false, the
      // first press gives true and announces the delay. The switch is on the world, so it isn't
      // tied to one business.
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
        // Copies the one field in the link, `email` or `phoneNumber`, over the current value. The
        // last source then clears `mailedLink`, so that a second run doesn't apply it again.
        Object.assign(person, person.mailedLink, {mailedLink: undefined, emailVerifiedTime: world.now()});
      }
      // Must be collected before the next call, which empties each namespace's list; the new array
      // keeps the names for the message.
      const invitations = world.namespaces.flatMap(namespace => namespace.invitations);
      acceptInvitations(world.users, world.namespaces, world.nextId);
      // A part that doesn't apply is false and gets filtered out. With neither, the joined text is
      // empty and the fallback message shows.
      const done = [
        readers.length > 0 && 'the new address or number holds',
        invitations.length > 0 && `${invitations.map(({name}) => name).join(', ')} can sign in`,
      ].filter(Boolean);
      return {message: done.join('; ') || 'No mail waits'};
    },
  },
  joinChat: {
    who: 'platform',
    title: 'Everybody joins the chat account for reports',
    run(world) {
      // Covers the people present now. Those who join later through an invitation start without
      // the flag, so this has to run again for them.
      for (const person of world.users) {
        person.hasChatReport = true;
      }
      return {message: 'The daily report comes as a message'};
    },
  },
  closeShop: {
    who: 'platform',
    title: 'Close the shop until it is opened by hand',
    inputs: [whichBusiness],
    run(world, input) {
      const business = chosenBusiness(world, input);
      // Replaces the whole status instead of merging, so nothing of the earlier opening state
      // remains.
      business.deliveryStatus = {
        forceClose: true,
        forceOpen: false,
        allowedToPlaceOrder: false,
        // 1 January 2100, which the app reads as "until further notice".
        forceStatusEndAt: 4_102_444_800_000,
      };
      const name = business.businessInformation.name;
      // Staff hear of it only after the status has changed. The values in `data` are strings,
      // hence the converted id and the quoted 'true'.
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
      // Calls the imported function: the entry's own key of the same name is a property and
      // doesn't shadow it.
      bankDecides(world, business.id);
      return {message: `${englishName(business)} can apply at the bank`, businessId: business.id};
    },
  },
  loanNews: {
    who: 'platform',
    title: 'News on a loan',
    inputs: [whichBusiness, {name: 'popupKey', title: 'News', options: [...loanNewsKeys]}],
    run(world, input) {
      const business = chosenBusiness(world, input);
      // An empty or unknown key falls back to the first news item, whereas an unknown kind of
      // order is refused.
      announceLoan(world, business.id, loanNewsKeys.find(key => key === input.popupKey) ?? loanNewsKeys[0]);
      return {message: `${englishName(business)} hears of it when its home opens`, businessId: business.id};
    },
  },
  hint: {
    who: 'platform',
    title: 'A hint for the shop',
    inputs: [whichBusiness, {name: 'type', title: 'Form', options: [...insightForms]}],
    run(world, input) {
      const business = chosenBusiness(world, input);
      // Falls back to 'POPUP' by name and not by position, so reordering `insightForms` doesn't
      // change the default.
      hint(world, business.id, insightForms.find(form => form === input.type) ?? 'POPUP');
      return {message: `${englishName(business)} gets it when its home opens`, businessId: business.id};
    },
  },
};

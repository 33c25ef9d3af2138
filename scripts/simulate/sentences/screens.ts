import type {Order} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {People} from '../people';
import type {App} from '../sandbox';
import {isAccepting} from './orders';
import type {View} from './view';
import {SECOND, type Watch} from './watch';

/** The order statuses in each tab of the inbox. */
const tabs: Record<string, string[] | undefined> = {
  CREATED: ['CREATED'],
  IN_PROGRESS: ['IN_PROGRESS', 'PENDING_ADD', 'DRIVER_CONFIRMED', 'DRIVER_ARRIVED', 'READY_TO_PICK_UP'],
};

/** Number of orders on the first page of a list. */
const PAGE = 15;

/**
 * Checks that pages and lists show the server's data, and that the presses of staff have an effect. A device is *calm*
 * while it has a network, a signed-in user and the app in the foreground.
 */
export class Screens {
  constructor(
    private readonly watch: Watch,
    private readonly people: People,
  ) {}

  check({name: device, app, calm, lagFor}: View, order: Order) {
    if (!app) return;
    const {id, status} = order;
    // The order channel doesn't send these two statuses, so the page may still show the previous status.
    const isToldHere = status !== 'FINDING_DRIVER' && status !== 'DRIVER_MATCHED';
    const isOld = app.page() === 'orderDetail' && app.open() === id && app.status() !== status && isToldHere;
    this.watch.check('A page shows what the server has', calm > 60 * SECOND && isOld, 45 * SECOND + lagFor(order), {
      order: id,
      device,
      text: () => `shows ${app.status()}, is ${status}`,
    });

    const pressedAt = this.people.pressed.findLast(
      press => press.device === device && press.order === id && isAccepting(press),
    )?.at;
    // `isPressed`: the app knows that staff have pressed "Accept" here.
    const isForgotten = status === 'CREATED' && pressedAt !== undefined && Boolean(app.known(id).isPressed);
    const time = Math.min(calm, clock.now - (pressedAt ?? clock.now));
    this.watch.check('What staff accept is accepted', isForgotten && time > 90 * SECOND, 30 * SECOND, {
      order: id,
      device,
      text: () => `${status}, known: ${JSON.stringify(app.known(id))}`,
    });
  }

  checkDevice({name: device, app, calm, ready}: View) {
    if (!app) return;
    // True if the app still has to accept or print an order, or to report a printed ticket. While the server carries
    // out changes later, that is normal.
    const isOwed = app.isAnythingOwed() && ready > 60 * SECOND && !this.people.shop.network.showsLaterBy;
    this.watch.check('Nothing stays owed', isOwed, 120 * SECOND, {device, text: app.owed});
    if (app.page() === 'order') this.checkList(device, app, calm);
  }

  private checkList(device: string, app: App, calm: number) {
    const statuses = tabs[app.tab()];
    const orders = this.people.shop.backend.world.orders.filter(({businessId}) => app.lists(businessId));
    // True if the order belongs in the open tab.
    const isIn = ({status}: Order) => Boolean(statuses?.includes(status));
    if (!statuses || orders.filter(isIn).length > PAGE) return;
    const listed = app.listed();
    for (const order of orders) {
      const isWrong = isIn(order) ? listed.get(order.id) !== order.status : listed.has(order.id);
      this.watch.check('Lists show what the server has', calm > 60 * SECOND && isWrong, 75 * SECOND, {
        order: order.id,
        device,
        text: () => `${app.tab()}: shows ${listed.get(order.id)}, is ${order.status}`,
      });
    }
  }
}

import type {Order} from '../../../backend/world/orders';
import {clock} from '../clock';
import type {People, Press} from '../people';
import type {App} from '../sandbox';
import {isAccepting} from './orders';
import type {View} from './view';
import {SECOND, type Watch} from './watch';

/** The order statuses in each tab of the inbox. */
const statusesByTab: Record<string, string[] | undefined> = {
  CREATED: ['CREATED'],
  IN_PROGRESS: ['IN_PROGRESS', 'PENDING_ADD', 'DRIVER_CONFIRMED', 'DRIVER_ARRIVED', 'READY_TO_PICK_UP'],
};

/** Number of orders on the first page of a list. */
const PAGE_SIZE = 15;

/** Checks that pages and lists show the server's data, and that the presses of staff have an effect. */
export class Screens {
  constructor(
    private readonly watch: Watch,
    private readonly people: People,
  ) {}

  check(view: View, order: Order) {
    if (!view.app) return;
    this.checkOpenPage(view, view.app, order);
    this.checkAcceptance(view, view.app, order);
  }

  private checkOpenPage({name: device, onlineFor, lagOf}: View, app: App, order: Order) {
    const {id, status} = order;
    // The order channel doesn't send these two statuses, so the page may still show the previous status.
    const isSent = status !== 'FINDING_DRIVER' && status !== 'DRIVER_MATCHED';
    const isPageOpen = app.page() === 'orderDetail' && app.open() === id;
    const isStale = onlineFor > 60 * SECOND && isPageOpen && isSent && app.status() !== status;
    this.watch.check('A page shows what the server has', isStale, 45 * SECOND + lagOf(order), {
      order: id,
      device,
      text: () => `shows ${app.status()}, is ${status}`,
    });
  }

  private checkAcceptance({name: device, onlineFor}: View, app: App, {id, status}: Order) {
    const isAcceptance = (press: Press) => press.device === device && press.order === id && isAccepting(press);
    const lastPress = this.people.pressed.findLast(isAcceptance);
    if (!lastPress) return;
    const hasAppNotedPress = Boolean(app.known(id).isPressed);
    const hadTime = onlineFor > 90 * SECOND && clock.now - lastPress.at > 90 * SECOND;
    const isUndone = status === 'CREATED' && hasAppNotedPress && hadTime;
    this.watch.check('What staff accept is accepted', isUndone, 30 * SECOND, {
      order: id,
      device,
      text: () => `${status}, known: ${JSON.stringify(app.known(id))}`,
    });
  }

  checkDevice({name: device, app, onlineFor, canPrintFor}: View) {
    if (!app) return;
    // While the server carries out changes later, the app has to wait with its work.
    const isServerSlow = this.people.shop.network.showsLaterBy > 0;
    const hasOldWork = app.isAnythingOwed() && canPrintFor > 60 * SECOND && !isServerSlow;
    const sentence = 'A device soon accepts, prints and reports what it has to';
    this.watch.check(sentence, hasOldWork, 120 * SECOND, {device, text: app.owed});
    if (app.page() === 'order') this.checkList(device, app, onlineFor);
  }

  private checkList(device: string, app: App, onlineFor: number) {
    const statuses = statusesByTab[app.tab()];
    const orders = this.people.shop.backend.world.orders.filter(({businessId}) => app.lists(businessId));
    const belongsInTab = ({status}: Order) => Boolean(statuses?.includes(status));
    if (!statuses || orders.filter(belongsInTab).length > PAGE_SIZE) return;
    const shown = app.listed();
    for (const order of orders) {
      const isWrong = belongsInTab(order) ? shown.get(order.id) !== order.status : shown.has(order.id);
      this.watch.check('Lists show what the server has', onlineFor > 60 * SECOND && isWrong, 75 * SECOND, {
        order: order.id,
        device,
        text: () => `${app.tab()}: shows ${shown.get(order.id)}, is ${order.status}`,
      });
    }
  }
}

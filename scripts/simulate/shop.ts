import type {WebSocket} from 'ws';
import {type Backend, startBackend} from '../../backend/start';
import {clock, seedChance} from './clock';
import {Device, type OrderClosing} from './device';
import {Network} from './network';
import {type Place, standsIn} from './places';

/** New orders are accepted by staff, by the devices (CLIENT) or by the server. */
export type Mode = 'STAFF' | 'CLIENT' | 'SERVER';

export const acceptanceBy = (mode: Mode) =>
  mode === 'STAFF' ? {autoAccept: false} : {autoAccept: true, autoAcceptType: mode};

/** A line of the log. `at`: milliseconds since the start. `kind`: "STEP", "reads", "paper" … */
export type Said = {at: number; device: string; kind: string; text: string};

const BEGIN = Date.UTC(2026, 2, 2, 4, 0, 0);

/**
 * One run of the simulation: its backend, network and devices, and the log of all that happens. In spite of the name, a
 * run can have several shops, the businesses of its `place`.
 */
export class Shop {
  network!: Network;
  backend!: Backend;
  readonly devices: Device[];
  /** The log. */
  readonly story: Said[] = [];
  readonly begunAt = BEGIN;
  /** Called after staff have cancelled an order and tried to close its shop. */
  onClosed = (_device: string, _closing: OrderClosing) => {};

  constructor(
    readonly seed: number,
    readonly mode: Mode,
    /** The shops, their users, and the plan of each device. */
    readonly place: Place,
  ) {
    clock.start(BEGIN);
    seedChance(seed);
    // Copy the plan, since it changes if somebody carries the device to another shop.
    this.devices = place.devices.map(plan => new Device({...plan}, this));
  }

  /** Adds a line to the log. */
  say(device: string, kind: string, text: string) {
    this.story.push({at: clock.now - BEGIN, device, kind, text});
  }

  /** Starts the backend and the devices, and signs their users in. */
  async open() {
    this.backend = await startBackend({situation: 'quiet-morning', port: 'none'});
    const {world, flags} = this.backend;
    this.place.arrange?.(world);
    // With this flag, the app sends requests to which the server can respond that a change of an order will show later.
    flags.set('dpq.omx-app.async-order-update.allowed-version', true);
    this.network = new Network(this.backend, this.seed);
    for (const business of world.businesses) {
      business.continuousVoiceNotification = true;
      Object.assign(business.businessSetting, acceptanceBy(this.mode));
    }
    for (const device of this.devices) {
      device.disk.storage.set('otherTerminals', JSON.stringify(this.otherTerminals(device)));
      device.disk.storage.set('terminalPlace', JSON.stringify(this.terminalPlace(device)));
      device.start();
      device.signIn();
    }
  }

  /**
   * Returns what the device has stored about other terminals: by shop id, the last two times when another terminal of
   * that shop accepted an order by itself.
   */
  private otherTerminals({plan}: Device) {
    if (plan.isNew) return undefined;
    const {businesses} = this.place;
    const others = this.devices.map(device => device.plan).filter(other => other !== plan && other.printer);
    const hasOther = (id: number) => others.some(other => standsIn(other, id));
    const known = this.mode === 'CLIENT' ? businesses.filter(hasOther) : [];
    return Object.fromEntries(known.map(id => [id, [clock.now, clock.now]]));
  }

  /**
   * Returns what the device has stored about its place. `id`: its branch, or -1 for all branches. `minutes`: for how
   * long staff have used the branch; 20 makes the app certain. `mode`: the kind of shops in the app, such as "FOOD".
   */
  private terminalPlace({plan}: Device) {
    if (plan.isNew) return undefined;
    const [first = 0, ...others] = this.place.businesses;
    const id = plan.branch ?? (others.length === 0 ? first : -1);
    const uiMode = this.backend.world.businesses.find(one => one.id === (plan.branch ?? first))?.businessInformation
      .uiMode;
    const mode = plan.mode ?? uiMode ?? 'FOOD';
    return {mode, stays: {[mode]: {id, minutes: 20}}};
  }

  /** Connects the device to the push service. Without a network, messages wait, and arrive later in the same order. */
  connectPush({app, line, plan}: Device) {
    // Messages that wait for the network.
    const kept: string[] = [];
    const deliver = () => {
      if (line.isCut) return void clock.add(line.program, deliver, 1000);
      for (const text of kept.splice(0)) line.bring('push', () => app?.receivePush(text));
    };
    const send = (text: string) => {
      kept.push(text);
      deliver();
    };
    this.backend.push.connect(`push-${plan.name}`, {send, on: () => {}} as unknown as WebSocket);
  }

  close() {
    for (const device of this.devices) device.end();
  }
}

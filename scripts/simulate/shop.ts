import type {WebSocket} from 'ws';
import {type Backend, startBackend} from '../../backend/start';
import {clock, seedChance} from './clock';
import {Device, type OrderClosing} from './device';
import {Network} from './network';
import {type Place, standsIn} from './places';

/** Who accepts new orders: staff, the devices (CLIENT) or the server. */
export type Mode = 'STAFF' | 'CLIENT' | 'SERVER';

/** Returns the settings of a shop in which orders are accepted by staff, devices or the server. */
export const acceptanceBy = (mode: Mode) =>
  mode === 'STAFF' ? {autoAccept: false} : {autoAccept: true, autoAcceptType: mode};

/** A line of the log. `at`: milliseconds since the start. */
export type Said = {at: number; device: string; kind: string; text: string};

const BEGIN = Date.UTC(2026, 2, 2, 4, 0, 0);

/** One run of the simulation: its backend, network and devices, and the log of all that happens. */
export class Shop {
  network!: Network;
  backend!: Backend;
  readonly devices: Device[];
  /** The log. */
  readonly story: Said[] = [];
  readonly begunAt = BEGIN;
  onClosed = (_device: string, _closing: OrderClosing) => {};

  constructor(
    readonly seed: number,
    readonly mode: Mode,
    readonly place: Place,
  ) {
    clock.start(BEGIN);
    seedChance(seed);
    // Copy the plan: a `carry` step changes it.
    this.devices = place.devices.map(plan => new Device({...plan}, this));
  }

  say(device: string, kind: string, text: string) {
    this.story.push({at: clock.now - BEGIN, device, kind, text});
  }

  async open() {
    this.backend = await startBackend({situation: 'quiet-morning', port: 'none'});
    const {world, flags} = this.backend;
    this.place.arrange?.(world);
    // With this flag, the server may respond that a change of an order will show later.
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
   * Returns what the device has stored about other terminals, by shop id. It only learns of them if devices accept the
   * orders.
   */
  private otherTerminals({plan}: Device) {
    if (plan.isNew) return undefined;
    const {businesses} = this.place;
    const others = this.devices.map(device => device.plan).filter(other => other !== plan && other.printer);
    const hasOther = (id: number) => others.some(other => standsIn(other, id));
    const known = this.mode === 'CLIENT' ? businesses.filter(hasOther) : [];
    return Object.fromEntries(known.map(id => [id, [clock.now, clock.now]]));
  }

  /** Returns what the device has stored about its own branch: see `terminalPlace.ts` in `src/features/orders/order`. */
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

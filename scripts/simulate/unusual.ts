import type {Chance, Made} from './chance';
import type {Shop} from './shop';

// Events that happen only in some runs. Each function returns the steps of one event, without their times.

export const unusual: Record<string, (chance: Chance, shop: Shop) => Made[]> = {
  /** A device's clock goes wrong by up to 15 minutes, or is put right. */
  clocks: ({roll, pick}, {devices}) => [
    {do: 'clockAhead', device: pick(devices).plan.name, how: pick(['0', String(Math.round(roll() * 1800 - 900))])},
  ],

  /** A colleague changes who accepts the orders of a shop. */
  settings: ({pick}, {place, mode}) => [
    {do: 'sets', how: `${pick(place.businesses)} ${pick(['STAFF', mode === 'STAFF' ? 'SERVER' : mode])}`},
  ],

  /** Somebody carries a terminal to another shop. Only once in a run, since two terminals could swap their shops. */
  carried: ({pick}, {devices, place}) => {
    const device = pick(devices.filter(({plan}) => plan.branch && !plan.isNew));
    if (!device || devices.some(({carriedAt}) => carriedAt > 0)) return [];
    return [{do: 'carry', device: device.plan.name, how: String(pick(place.businesses))}];
  },

  /** A terminal restarts, and finds its printer late. */
  printers: ({pick, between}, {devices}) => {
    const device = pick(devices).plan.name;
    return [
      {do: 'printerLate', device, for: between(1000, 60_000)},
      {do: 'kill', device, for: between(1000, 20_000)},
    ];
  },

  /** After a power cut, all devices start at different times, and their network may come later. */
  power({between}, {devices}) {
    const off = between(2000, 60_000);
    return devices.flatMap(({plan: {name: device}}) => [
      {do: 'kill', device, for: off + between(0, 20_000)},
      {do: 'offline', device, for: off + between(0, 90_000)},
    ]);
  },

  /** A device's network blocks the order channel, or stops blocking it. */
  firewall: ({pick}, {devices}) => [{do: 'firewall', device: pick(devices).plan.name, how: pick(['on', 'on', 'off'])}],

  /** A device's storage is full for a while. */
  disk: ({pick, between}, {devices}) => [
    {do: 'diskFull', device: pick(devices).plan.name, for: between(5000, 200_000)},
  ],
};

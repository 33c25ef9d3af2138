import type {Chance, Made} from './chance';
import type {Shop} from './shop';

// What only some days have. Each makes up what happens then, now and again.

export const unusual: Record<string, (chance: Chance, shop: Shop) => Made[]> = {
  /** Clocks are wrong, and are put right. */
  clocks: ({roll, pick}, {devices}) => [
    {do: 'clockAhead', device: pick(devices).plan.name, how: pick(['0', String(Math.round(roll() * 1800 - 900))])},
  ],

  /** Colleagues switch automatic acceptance off and on. */
  settings: ({pick}, {place, mode}) => [
    {do: 'sets', how: `${pick(place.businesses)} ${pick(['STAFF', mode === 'STAFF' ? 'SERVER' : mode])}`},
  ],

  /** A terminal is carried to another shop. Only one: the app takes a while to notice, and two might change places. */
  carried: ({pick}, {devices, place}) => {
    const device = pick(devices.filter(({plan}) => plan.branch && !plan.isNew));
    if (!device || devices.some(({carriedAt}) => carriedAt > 0)) return [];
    return [{do: 'carry', device: device.plan.name, how: String(pick(place.businesses))}];
  },

  /** Terminals start before their printers. */
  printers: ({pick, between}, {devices}) => {
    const device = pick(devices).plan.name;
    return [
      {do: 'printerLate', device, for: between(1000, 60_000)},
      {do: 'kill', device, for: between(1000, 20_000)},
    ];
  },

  /** All devices are off at once, and their network comes back after them. */
  power({between}, {devices}) {
    const off = between(2000, 60_000);
    return devices.flatMap(({plan: {name: device}}) => [
      {do: 'kill', device, for: off + between(0, 20_000)},
      {do: 'offline', device, for: off + between(0, 90_000)},
    ]);
  },

  /** A network lets no order channel through. */
  firewall: ({pick}, {devices}) => [{do: 'firewall', device: pick(devices).plan.name, how: pick(['on', 'on', 'off'])}],

  /** A device can't store anything. */
  disk: ({pick, between}, {devices}) => [
    {do: 'diskFull', device: pick(devices).plan.name, for: between(5000, 200_000)},
  ],
};

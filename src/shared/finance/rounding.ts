import {t} from '@/i18n/i18n';

/** How totals at the table are rounded, in the order in which the ways are offered. */
export const roundingModes = [
  {type: 'NO_ROUNDING', label: 'vatAndServiceCharge.noRounding', description: undefined},
  {
    type: 'ROUND_NEAREST',
    label: 'vatAndServiceCharge.roundingNearest',
    description: 'vatAndServiceCharge.roundingNearestDescription',
  },
  {
    type: 'ROUND_UP',
    label: 'vatAndServiceCharge.roundingUp',
    description: 'vatAndServiceCharge.roundingUpDescription',
  },
  {
    type: 'ROUND_DOWN',
    label: 'vatAndServiceCharge.roundingDown',
    description: 'vatAndServiceCharge.roundingDownDescription',
  },
] as const;

export const NO_ROUNDING = roundingModes[0].type;

/** A mode that the app doesn't know yet goes by the server's name. */
export function roundingLabel(type?: string | null): string {
  const mode = roundingModes.find(({type: known}) => known === (type || NO_ROUNDING));
  return mode ? t(mode.label) : (type ?? '');
}

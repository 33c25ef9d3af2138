import {t} from '@/i18n/i18n';

/** Ways to round dine-in bills, in the order of the form. */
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

/** For modes that this app version doesn't know, returns the server's `type`. */
export function roundingLabel(type?: string | null): string {
  const mode = roundingModes.find(({type: known}) => known === (type || NO_ROUNDING));
  return mode ? t(mode.label) : (type ?? '');
}

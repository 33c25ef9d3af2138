import {POS_SUBSCRIPTION_STATUS} from '@/base/constants/businesses';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';

import type {Step} from '../../components/Steps';
import type {PosStatusLog} from '../../state/posSubscription';

const {CREATED, VERIFIED, APPROVED, EQUIPMENT_DELIVERING, EQUIPMENT_DELIVERED, ACTIVE} = POS_SUBSCRIPTION_STATUS;

/**
 * The states of an order, from the first to the last. The index of a state is also the key of its text. The type lets
 * `indexOf` take any text from the server.
 */
export const posStates: readonly unknown[] = [
  CREATED,
  VERIFIED,
  APPROVED,
  EQUIPMENT_DELIVERING,
  EQUIPMENT_DELIVERED,
  ACTIVE,
];

/** Returns the steps of an order. If a state came twice, its last date shows. */
export const getPosOrderSteps = (history: PosStatusLog[]): Step[] =>
  posStates.map((state, index) => {
    const entry = history.findLast(({status}) => status === state);
    return {
      key: String(state),
      text: t(`posSubscription.statusList.${index}`),
      isReached: Boolean(entry),
      date: formatDate(entry?.createdTime, 'DD/MM/YY'),
    };
  });

import {POS_SUBSCRIPTION_STATUS} from '@/base/constants/businesses';
import {t} from '@/i18n/i18n';
import type {GpContractFieldFragment} from '@/services/graphql/types.generated';
import type {RootState} from '@/store/types';

import type {PosStatusLog} from '../../state/posSubscription';

export type GpContract = GpContractFieldFragment;

/** The shop's order of a point-of-sale system, as a row among its contracts. */
export type PosContractRow = PosStatusLog & {
  contract_submission_time: PosStatusLog['createdTime'];
  title: string;
  posSubScriptionContract: true;
};

export type ContractRow = GpContract | PosContractRow;

export const isPosContractRow = (row: ContractRow): row is PosContractRow => 'posSubScriptionContract' in row;

export const getContractState = (row: ContractRow): string => (isPosContractRow(row) ? row.status : row.state) ?? '';

/** True if the shop has ordered hardware for its point-of-sale system, not only software. */
export const selectHasOrderedHardware = ({posSubscription}: RootState) =>
  Boolean(posSubscription.registration?.hwSubscriptionPackage);

/**
 * Returns the contracts, and below them the latest state of the order for a point-of-sale system. Returns no rows until
 * the contracts are loaded, since the list would look complete.
 */
export function contractRows(
  contracts: GpContract[] | null | undefined,
  history: PosStatusLog[],
  hasHardware: boolean,
): ContractRow[] {
  if (!contracts) return [];
  const latest = history.findLast(({status}) => status !== POS_SUBSCRIPTION_STATUS.DRAFT);
  if (!latest) return contracts;
  const title = t(hasHardware ? 'posSubscription.contractTitle' : 'posSubscription.posSWTitle');
  return [
    ...contracts,
    {...latest, contract_submission_time: latest.createdTime, title, posSubScriptionContract: true},
  ];
}

import {POS_SUBSCRIPTION_STATUS} from '@/base/constants/businesses';
import {t} from '@/i18n/i18n';
import type {GpContractFieldFragment} from '@/services/graphql/types.generated';
import type {RootState} from '@/store/types';

import type {PosStatusLog} from '../../state/posSubscription';

export type GpContract = GpContractFieldFragment;

/** How far the shop's order of a point-of-sale system has come stands among its contracts. */
export type PosEntry = PosStatusLog & {
  contract_submission_time: PosStatusLog['createdTime'];
  title: string;
  posSubScriptionContract: true;
};

export type ContractRow = GpContract | PosEntry;

export const isPosContractRow = (row: ContractRow): row is PosEntry => 'posSubScriptionContract' in row;

export const getContractState = (row: ContractRow): string => (isPosContractRow(row) ? row.status : row.state) ?? '';

/** Whether the shop has ordered a machine too, and not only the program. */
export const selectHasOrderedHardware = ({posSubscription}: RootState) =>
  Boolean(posSubscription.registration?.hwSubscriptionPackage);

/** The contracts, and behind them the latest news of the order. Without the contracts nobody can tell what is missing. */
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

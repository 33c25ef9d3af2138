import {APPROVED, HAS_GP_CONTRACT} from '@/shared/finance/contractStates';
import type {Business} from '@/store/business';
import {checkPermission} from '@/store/currentReaders';
import type {RootState} from '@/store/types';

type Contract = RootState['ePayment']['value']['gpContract'];

/**
 * Whether the business is on its way into the commission programme: it has applied, or was accepted and the contract
 * isn't in force yet. Only for who may see contracts.
 */
export function isWaitingSubmitGp(business?: Business, contract?: Contract): boolean {
  const state = contract?.state ?? '';
  const isInForce = business?.businessInformation.grossProfitInformation?.enabled;
  const isOnItsWay = HAS_GP_CONTRACT.includes(state) || (APPROVED.includes(state) && !isInForce);
  return isOnItsWay && checkPermission('CONTRACT_CONTRACT');
}

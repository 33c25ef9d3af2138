import {APPROVED, HAS_GP_CONTRACT} from '@/shared/finance/contractStates';
import type {Business} from '@/store/business';
import {checkPermission} from '@/store/currentReaders';
import type {RootState} from '@/store/types';

type Contract = RootState['ePayment']['value']['gpContract'];

/**
 * True if the shop has a commission (GP) contract that isn't in force yet, even a draft. Always false without the
 * permission to see contracts.
 */
export function isWaitingSubmitGp(business?: Business, contract?: Contract): boolean {
  const state = contract?.state ?? '';
  const isInForce = business?.businessInformation.grossProfitInformation?.enabled;
  const isBeforeApproval = HAS_GP_CONTRACT.includes(state);
  const isApprovedOnly = APPROVED.includes(state) && !isInForce;
  return (isBeforeApproval || isApprovedOnly) && checkPermission('CONTRACT_CONTRACT');
}

import {CONTRACT_STATE, E_CONTRACT_STATE} from '@/base/constants/businesses';

/** The states of a contract that was sent back. */
export const REJECT: readonly string[] = [
  CONTRACT_STATE.OPS_REJECTED,
  CONTRACT_STATE.ACCT_REJECTED,
  E_CONTRACT_STATE.INFORMATION_REJECTED,
  E_CONTRACT_STATE.ACCOUNT_REJECTED,
  E_CONTRACT_STATE.ACTIVATE_GP_REJECTED,
];

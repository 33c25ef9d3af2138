import {GP_MODE} from '@/base/constants/businesses';
import type {Business} from '@/store/business';
import type {RootState} from '@/store/types';

type Contract = RootState['ePayment']['value']['gpContract'];

/** True if the app should offer the shop a commission (GP) contract. `contract`: the shop's present contract. */
export function isVisibleGpContract(business?: Business, contract?: Contract): boolean {
  const isUnregistered = !contract || ['unregistered', 'cancelled'].includes(contract.state ?? '');
  const {grossProfitInformation, inServiceRegion, inOpenSoonServiceRegion} = business?.businessInformation ?? {};
  const paysNoCommission = grossProfitInformation?.mode === GP_MODE.FAKE;
  const isInRegion = Boolean(inServiceRegion || inOpenSoonServiceRegion);
  return isUnregistered && (grossProfitInformation?.enabled ? paysNoCommission : isInRegion);
}

import {GP_MODE} from '@/base/constants/businesses';
import type {Business} from '@/store/business';
import type {RootState} from '@/store/types';

type Contract = RootState['ePayment']['value']['gpContract'];

/**
 * True if the app should offer a commission (GP) contract: the shop has none, and pays no commission yet. If GP isn't
 * enabled, the platform must also serve the shop's region, now or soon.
 */
export function isVisibleGpContract(business?: Business, contract?: Contract): boolean {
  const isUnregistered = !contract || ['unregistered', 'cancelled'].includes(contract.state ?? '');
  const {grossProfitInformation, inServiceRegion, inOpenSoonServiceRegion} = business?.businessInformation ?? {};
  const paysNoCommission = grossProfitInformation?.mode === GP_MODE.FAKE;
  const isInRegion = Boolean(inServiceRegion || inOpenSoonServiceRegion);
  const mayStart = grossProfitInformation?.enabled ? paysNoCommission : isInRegion;
  return isUnregistered && mayStart;
}

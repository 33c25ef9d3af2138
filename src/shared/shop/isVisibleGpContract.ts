import {GP_MODE} from '@/base/constants/businesses';
import type {Business} from '@/store/business';
import type {RootState} from '@/store/types';

type Contract = RootState['ePayment']['value']['gpContract'];

/** Whether the business is offered to join the commission programme. */
export function isVisibleGpContract(business?: Business, contract?: Contract): boolean {
  const isUnregistered = !contract || ['unregistered', 'cancelled'].includes(contract.state ?? '');
  const {grossProfitInformation, inServiceRegion, inOpenSoonServiceRegion} = business?.businessInformation ?? {};
  const isOffered = grossProfitInformation?.enabled
    ? grossProfitInformation.mode === GP_MODE.FAKE
    : inServiceRegion || inOpenSoonServiceRegion;
  return isUnregistered && Boolean(isOffered);
}

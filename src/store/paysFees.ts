import {GP_MODE} from '@/base/constants/businesses';

import type {Business} from './business';

/** Whether the platform takes its fees from the shop. Some have none, or only try them out. */
export function paysFees(business?: Business | null): boolean {
  const fees = business?.businessInformation?.grossProfitInformation;
  return fees?.enabled === true && fees.mode === GP_MODE.REAL;
}

import {GP_MODE} from '@/base/constants/businesses';

import type {Business} from './business';

/** True if the shop pays fees (GP) to the platform. */
export function paysFees(business?: Business | null): boolean {
  const fees = business?.businessInformation?.grossProfitInformation;
  return fees?.enabled === true && fees.mode === GP_MODE.REAL;
}

import {moreThanZero} from '@/base/validators';

export type LimitFault = 'missing' | 'wrong';

/** What is wrong with how often a promotion may be used. A limit that isn't set is never wrong. */
export function limitFault(isLimited: boolean, amount: string, used = 0): LimitFault | undefined {
  if (!isLimited) return undefined;
  if (!amount) return 'missing';
  const isValid = moreThanZero(amount) && Number(amount) >= used;
  return isValid ? undefined : 'wrong';
}

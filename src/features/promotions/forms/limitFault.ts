import {moreThanZero} from '@/base/validators';

export type LimitFault = 'missing' | 'wrong';

/**
 * Returns what is wrong with the limit of a promotion, if anything. `used`: how often customers have used the
 * promotion. The limit can't be lower than this number.
 */
export function limitFault(isLimited: boolean, amount: string, used = 0): LimitFault | undefined {
  if (!isLimited) return undefined;
  if (!amount) return 'missing';
  const isValid = moreThanZero(amount) && Number(amount) >= used;
  return isValid ? undefined : 'wrong';
}

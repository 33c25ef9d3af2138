import {moreThanZero} from '@/base/validators';

export type LimitFault = 'missing' | 'wrong';

/** Returns what is wrong with a limit on the uses of a promotion. `used`: the uses so far. The limit can't be lower. */
export function limitFault(isLimited: boolean, amount: string, used = 0): LimitFault | undefined {
  if (!isLimited) return undefined;
  if (!amount) return 'missing';
  const isValid = moreThanZero(amount) && Number(amount) >= used;
  return isValid ? undefined : 'wrong';
}

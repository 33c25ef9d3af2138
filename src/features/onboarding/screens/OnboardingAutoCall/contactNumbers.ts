import {isPhoneNumberValid} from '@/base/phone';

export type PhoneNumber = {number?: string | null};

/** What is wrong with a number, by the name of its message. */
export type Fault = 'empty' | 'valid' | 'duplicate' | undefined;

/** Judges each number of a list. Of two that are written alike the later one is too much. */
export async function findFaults(rows: PhoneNumber[]): Promise<Fault[]> {
  const numbers = rows.map(({number}) => number ?? '');
  const areValid = await Promise.all(numbers.map(isPhoneNumberValid));
  return numbers.map((number, index) => {
    if (number === '') return 'empty';
    if (!areValid[index]) return 'valid';
    return numbers.indexOf(number) < index ? 'duplicate' : undefined;
  });
}

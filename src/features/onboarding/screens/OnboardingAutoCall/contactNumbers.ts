import {isPhoneNumberValid} from '@/base/phone';

export type PhoneNumber = {number?: string | null};

/** The error of a phone number, named like its text: `valid` means invalid. */
export type Fault = 'empty' | 'valid' | 'duplicate' | undefined;

/** Returns the error of each number. If a number is there twice, the second one is the duplicate. */
export async function findFaults(rows: PhoneNumber[]): Promise<Fault[]> {
  const numbers = rows.map(({number}) => number ?? '');
  const areValid = await Promise.all(numbers.map(isPhoneNumberValid));
  return numbers.map((number, index) => {
    if (number === '') return 'empty';
    if (!areValid[index]) return 'valid';
    return numbers.indexOf(number) < index ? 'duplicate' : undefined;
  });
}

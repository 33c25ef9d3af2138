import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';

const digitsOf = (number: string) => number.replace(/^\s*\+66/, '0').replace(/\D/g, '');

/**
 * Returns the members whose name or phone number contains the text. Ignores case, and spaces and hyphens in numbers.
 */
export function filterMembers(cards: CrmCardFieldsFragment[], text: string): CrmCardFieldsFragment[] {
  const wanted = /^[-+\d\s]+$/.test(text) ? digitsOf(text) : text.trim().toUpperCase();
  return cards.filter(({member, phoneNumber}) => {
    const name = member?.name?.toUpperCase() ?? '';
    return (name + digitsOf(phoneNumber.number)).includes(wanted);
  });
}

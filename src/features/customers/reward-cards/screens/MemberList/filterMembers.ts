import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';

/** The members whose name or phone number has the text in it, however it is spelt. Numbers are found by their digits. */
export function filterMembers(cards: CrmCardFieldsFragment[], text: string): CrmCardFieldsFragment[] {
  const wanted = text.toUpperCase();
  return cards.filter(({member, phoneNumber}) => {
    const name = member?.name?.toUpperCase() ?? '';
    return (name + phoneNumber.number.replaceAll('-', '')).includes(wanted);
  });
}

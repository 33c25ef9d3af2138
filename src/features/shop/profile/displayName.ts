import type {Business} from '@/store/business';

/** What the shop is called where its branch matters. Ends in a blank when it has none. */
export const displayName = (shop?: Business) => {
  const {name, branch} = shop?.businessInformation ?? {};
  return `${name?.primary ?? ''} ${branch?.primary ? `(${branch.primary})` : ''}`;
};

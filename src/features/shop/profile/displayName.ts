import type {Business} from '@/store/business';

/** Returns the shop's name with its branch. Without a branch, the text ends in a space. */
export const displayName = (shop?: Business) => {
  const {name, branch} = shop?.businessInformation ?? {};
  return `${name?.primary ?? ''} ${branch?.primary ? `(${branch.primary})` : ''}`;
};

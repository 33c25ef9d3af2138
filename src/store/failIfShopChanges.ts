import {whileWanted} from '@/base/whileWanted';

import {getStore} from './current';

/**
 * What is loaded for the home of a business is nobody else's: the load fails when staff have gone on to another
 * business before the answer.
 */
export function failIfShopChanges<Answer>(load: () => Promise<Answer>): Promise<Answer> {
  const getManaged = () => getStore().getState().restaurant.value?.id;
  const managed = getManaged();
  return whileWanted(
    () => managed === undefined || getManaged() === managed,
    'Another business is managed by now',
    load,
  );
}

/** Whether this is the business being managed: what is loaded or saved for another one changes nothing on the screens. */
export const isManagedShop = (businessId: number) => getStore().getState().restaurant.value?.id === businessId;

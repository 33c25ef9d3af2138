import {createAction} from '@reduxjs/toolkit';

/**
 * Another business became the managed one, or none is managed any more; a reload of the same business doesn't count.
 * The root reducer tells it to every slice in the same step: what belongs to one shop empties itself.
 * Its late answers are dropped by `failIfShopChanges`.
 */
export const anotherShop = createAction('anotherShop');

import {createAction} from '@reduxjs/toolkit';

/**
 * Sent to all slices when staff switch to another shop, or no shop is managed any more. A slice with data of one shop clears
 * itself on this action. Load such data with `failIfShopChanges`, which drops responses that come after the switch.
 */
export const anotherShop = createAction('anotherShop');

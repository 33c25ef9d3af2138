import {createAction} from '@reduxjs/toolkit';

/**
 * Sent to all slices when staff open another shop, or leave one. Slices with data of one shop clear themselves. Load
 * such data with `failIfShopChanges`, which drops late responses.
 */
export const shopChanged = createAction('shopChanged');

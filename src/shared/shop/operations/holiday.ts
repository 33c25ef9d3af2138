import type {Business} from '@/store/business';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {saveShop} from '@/store/operations/shopForm';

import {holidayOf} from '../deliveryStatus';

/** The server's way to say that there is no holiday. */
const NONE = -1;

/** The first and the last moment for which a shop is closed. */
const closing = (start = NONE, end = NONE) => ({temporaryCloseStartDate: start, temporaryCloseEndDate: end});

/** Gives a shop a holiday, or ends the one that staff have seen: that is one press, and no form. */
export const saveHoliday = (
  opened: Business,
  {start, end}: {start?: number; end?: number} = {},
  form = 'end of the holiday',
) =>
  saveShop({
    form,
    opened,
    edited: closing(start, end),
    untouched: shop => {
      const {start, end} = holidayOf(shop);
      // The server forgets one that is over, and nobody has done that.
      return end && end < Date.now() ? closing() : closing(start, end);
    },
    together: [['temporaryCloseStartDate', 'temporaryCloseEndDate']],
    send: (holiday, {id}) => actionsRestaurant.updateBusinessById({id, ...holiday}),
  });

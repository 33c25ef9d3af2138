import {createRef} from 'react';

import {DAYS} from '@/base/constants/dates';
import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import type {TimeSlot} from '@/shared/shop/openingHours';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {saveShop} from '@/store/operations/shopForm';
import type {AppThunk} from '@/store/types';
import type {BackGuardHandle} from '@/ui/BackConfirmGuard';

import {type EditedSlot, validateSelectedTime} from './editedSlots';

/** The hours when the shop is open, or when it takes delivery orders. */
export type HoursKind = 'workingHours' | 'deliveryHours';

/** Groups the periods by day, since they are merged day by day with changes of colleagues. */
function byDay(times: EditedSlot[]) {
  const week: {[day in TimeSlot['day']]?: TimeSlot[]} = {};
  for (const slot of validateSelectedTime(times)) week[slot.day] = [...(week[slot.day] ?? []), slot];
  return week;
}

/** Opens the editor for the hours of a shop, and saves them to this shop, even if another one is managed by then. */
export const editHours =
  (shop: Business, kind: HoursKind): AppThunk =>
  dispatch => {
    // Each opened editor needs its own id. The `useId()` of the page below would stay the same.
    const formId = crypto.randomUUID();
    const confirmBack = createRef<BackGuardHandle>();
    const times = shop.businessInformation[kind] ?? [];
    const saveHours = (edited: EditedSlot[]) =>
      saveShop({
        formId,
        opened: shop,
        edited: byDay(edited),
        toRequest: ({businessInformation}) => byDay(businessInformation[kind] ?? []),
        // If staff have changed a day, all its periods are sent as entered, without those of a colleague.
        together: DAYS.map(day => [day]),
        send: (week, {id}) => actionsRestaurant.updateBusinessById({id, [kind]: Object.values(week).flat()}),
      });
    const onSave = async (edited: EditedSlot[]) => {
      if (validateSelectedTime(edited).length === 0) {
        dispatch(actionsAlert.setCustomAlert(t('workingHour.alertSelectTime')));
        return;
      }
      const [, failure] = await execPromise(dispatch(saveHours(edited)));
      if (!failure) dispatch(actionsAlert.tellSaved(() => confirmBack.current?.back()));
    };
    navigate('openingTimePicker', {times, onSave, confirmBack});
  };

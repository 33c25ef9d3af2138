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

function byDay(times: EditedSlot[]) {
  const week: {[day in TimeSlot['day']]?: TimeSlot[]} = {};
  for (const slot of validateSelectedTime(times)) week[slot.day] = [...(week[slot.day] ?? []), slot];
  return week;
}

/** Opens the editor for the hours of a shop, and saves them to this shop, even if another one is managed by then. */
export const editHours =
  (shop: Business, kind: HoursKind): AppThunk =>
  dispatch => {
    // `saveShop` remembers by this id what an editor has tried to save, so each opened editor needs its own.
    const formId = crypto.randomUUID();
    const confirmBack = createRef<BackGuardHandle>();
    const times = shop.businessInformation[kind] ?? [];
    const saveHours = (edited: EditedSlot[]) =>
      saveShop({
        formId,
        opened: shop,
        edited: byDay(edited),
        toRequest: ({businessInformation}) => byDay(businessInformation[kind] ?? []),
        // Each day is a group, so its periods aren't mixed with those that a colleague has entered.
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

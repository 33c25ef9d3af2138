import {createRef} from 'react';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {readNewestShop} from '@/store/operations/shopForm';
import type {AppThunk} from '@/store/types';
import type {ConfirmBack} from '@/ui/BackConfirmGuard';

import {type EditedSlot, validateSelectedTime} from './week';

/** When the shop is open, and when it takes delivery orders. */
export type HoursList = 'workingHours' | 'deliveryHours';

/** The days that were edited, and the others as the shop has them by now. */
function mergeDays(opened: EditedSlot[], edited: EditedSlot[], newest: EditedSlot[]) {
  const ofDay = (times: EditedSlot[], day: string) => validateSelectedTime(times).filter(slot => slot.day === day);
  const textOf = (times: EditedSlot[], day: string) => JSON.stringify(ofDay(times, day));
  const days = new Set([...edited, ...newest].map(({day}) => day));
  return [...days].flatMap(day => ofDay(textOf(opened, day) === textOf(edited, day) ? newest : edited, day));
}

/**
 * Opens one of a shop's weeks in the editor. What comes back is saved to that shop: a notice may have made another one
 * the managed shop meanwhile.
 */
export const editHours =
  (shop: Business, list: HoursList): AppThunk =>
  dispatch => {
    const confirmBack = createRef<ConfirmBack>();
    const opened = shop.businessInformation[list] ?? [];
    const save = async (edited: EditedSlot[]) => {
      const {id, businessInformation} = await dispatch(readNewestShop(shop));
      const times = mergeDays(opened, edited, businessInformation[list] ?? []);
      return dispatch(actionsRestaurant.updateBusinessById({id, [list]: times}));
    };
    const onSave = async (edited: EditedSlot[]) => {
      if (validateSelectedTime(edited).length === 0) {
        dispatch(actionsAlert.setCustomAlert(t('workingHour.alertSelectTime')));
        return;
      }
      const [, failure] = await execPromise(save(edited));
      if (!failure) dispatch(actionsAlert.tellSaved(() => confirmBack.current?.back()));
    };
    navigate('openingTimePicker', {times: opened, onSave, confirmBack});
  };

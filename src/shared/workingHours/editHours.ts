import {createRef} from 'react';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {execAsyncAction} from '@/services/graphql/execAsyncAction';
import type {Business} from '@/store/business';
import {actionsAlert} from '@/store/operations/alert';
import {actionsRestaurant} from '@/store/operations/restaurant';
import type {AppThunk} from '@/store/types';
import type {ConfirmBack} from '@/ui/BackConfirmGuard';

import {type EditedSlot, validateSelectedTime} from './week';

/** When the shop is open, and when it takes delivery orders. */
export type HoursList = 'workingHours' | 'deliveryHours';

/**
 * Opens one of a shop's weeks in the editor. What comes back is saved to that shop: a notice may have made another one
 * the managed shop meanwhile.
 */
export const editHours =
  ({id, businessInformation}: Business, list: HoursList): AppThunk =>
  dispatch => {
    const confirmBack = createRef<ConfirmBack>();
    const onSave = async (edited: EditedSlot[]) => {
      const times = validateSelectedTime(edited);
      if (times.length === 0) {
        dispatch(actionsAlert.setCustomAlert(t('workingHour.alertSelectTime')));
        return;
      }
      const [, failure] = await execAsyncAction(dispatch(actionsRestaurant.updateBusinessById({id, [list]: times})));
      if (!failure) dispatch(actionsAlert.tellSaved(() => confirmBack.current?.back()));
    };
    navigate('openingTimePicker', {times: businessInformation[list] ?? [], onSave, confirmBack});
  };

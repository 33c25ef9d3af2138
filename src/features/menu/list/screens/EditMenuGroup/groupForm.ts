import type {MenuGroupInput} from '@/services/graphql/types.generated';
import {sanitizeName} from '@/shared/menu/names';
import type {MenuGroup} from '@/shared/menu/state/menu';

import {getTypedEnglish} from '../../../editor/namedForm';
import {convertToMinutes, formatSellingTime} from '../../sellingTime';
import type {EditMenuGroupPage} from '../../state/editMenuGroupPage';

type Times = Pick<EditMenuGroupPage, 'startTime' | 'endTime'>;

/** The server has 0 for midnight and for no time. If the other end of the selling hours is set, 0 is midnight. */
export function completeTimes({startTime, endTime}: Times): Times {
  const midnight = startTime.value || endTime.value ? '00:00' : '';
  return {startTime: {value: startTime.value || midnight}, endTime: {value: endTime.value || midnight}};
}

const toTimeField = (minutes: number | null | undefined) => ({value: minutes ? formatSellingTime(minutes) : ''});

export function toGroupForm(group: MenuGroup, isTranslated: boolean): Partial<EditMenuGroupPage> {
  const {name, nameAutoTranslate, useSellingTime, startSellingTime, endSellingTime} = group;
  const autoEnglishName = nameAutoTranslate?.english ?? '';
  const times = {startTime: toTimeField(startSellingTime), endTime: toTimeField(endSellingTime)};
  return {
    primaryName: {value: name.primary ?? ''},
    previousPrimaryName: name.primary ?? '',
    englishName: {value: name.english || (isTranslated ? autoEnglishName : '')},
    autoEnglishName,
    activeLimiteTime: useSellingTime,
    ...(useSellingTime ? completeTimes(times) : times),
  };
}

/**
 * The group in the editor. Without `group`, the editor creates a new one. `isTranslated`: the platform translates
 * names.
 */
export type GroupContext = {group?: MenuGroup; restaurantId: number; isTranslated: boolean};

/** Returns the input that saves the group. If its English name is empty, the server translates the name. */
export function toGroupInput(
  form: EditMenuGroupPage,
  {group, restaurantId, isTranslated}: GroupContext,
): MenuGroupInput {
  const english = isTranslated ? getTypedEnglish(form) : form.englishName.value;
  return {
    id: group?.id,
    restaurantId,
    name: {primary: sanitizeName(form.primaryName.value), english: sanitizeName(english)},
    useSellingTime: form.activeLimiteTime,
    startSellingTime: convertToMinutes(form.startTime.value),
    endSellingTime: convertToMinutes(form.endTime.value),
    forbidOmxAddItem: group?.forbidOmxAddItem ?? false,
    recommended: false,
  };
}

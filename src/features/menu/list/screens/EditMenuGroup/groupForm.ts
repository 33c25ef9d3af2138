import type {MenuGroupInput} from '@/services/graphql/types.generated';
import {sanitizeName} from '@/shared/menu/names';
import type {MenuGroup} from '@/shared/menu/state/menu';

import {getTypedEnglish} from '../../../editor/namedForm';
import {convertToMinutes, formatSellingTime} from '../../sellingTime';
import type {EditMenuGroupPage} from '../../state/editMenuGroupPage';

type Times = Pick<EditMenuGroupPage, 'startTime' | 'endTime'>;

/** Where one end of the selling hours is chosen, the other is midnight; without either both wait to be chosen. */
export function completeTimes({startTime, endTime}: Times): Times {
  const midnight = startTime.value || endTime.value ? '00:00' : '';
  return {startTime: {value: startTime.value || midnight}, endTime: {value: endTime.value || midnight}};
}

const toTime = (minutes: number | null | undefined) => ({value: minutes ? formatSellingTime(minutes) : ''});

/** The form as it opens for a group. `isTranslated`: its English name is the automatic one where it has none. */
export function toGroupForm(group: MenuGroup, isTranslated: boolean): Partial<EditMenuGroupPage> {
  const {name, nameAutoTranslate, useSellingTime, startSellingTime, endSellingTime} = group;
  const autoEnglishName = nameAutoTranslate?.english ?? '';
  const times = {startTime: toTime(startSellingTime), endTime: toTime(endSellingTime)};
  return {
    primaryName: {value: name.primary ?? ''},
    previousPrimaryName: name.primary ?? '',
    englishName: {value: name.english || (isTranslated ? autoEnglishName : '')},
    autoEnglishName,
    activeLimiteTime: useSellingTime,
    ...(useSellingTime ? completeTimes(times) : times),
  };
}

/** What the form was opened for. Without a group it makes one. */
export type GroupSubject = {group?: MenuGroup; restaurantId: number; isTranslated: boolean};

/** An empty English name has the server translate, also when the translation of a new name hasn't come yet. */
export function toGroupInput(
  page: EditMenuGroupPage,
  {group, restaurantId, isTranslated}: GroupSubject,
): MenuGroupInput {
  const english = isTranslated ? getTypedEnglish(page) : page.englishName.value;
  return {
    id: group?.id,
    restaurantId,
    name: {primary: sanitizeName(page.primaryName.value), english: sanitizeName(english)},
    useSellingTime: page.activeLimiteTime,
    startSellingTime: convertToMinutes(page.startTime.value),
    endSellingTime: convertToMinutes(page.endTime.value),
    forbidOmxAddItem: group?.forbidOmxAddItem ?? false,
    recommended: false,
  };
}

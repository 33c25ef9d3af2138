import {useRef, useState} from 'react';

import type {TimeSlot} from '@/shared/shop/openingHours';
import {type Day, type DayGroup, EMPTY_GROUP, groupDays, setGroup, toggleDay} from './dayGroups';

/** Returns the form's groups of days, which start with the saved hours. */
export function useDayGroups(savedHours: TimeSlot[]) {
  const [groups, setGroups] = useState(() => groupDays(savedHours));
  const lastPress = useRef<{day: Day; groupsBefore: DayGroup[]; groupsAfter: DayGroup[]}>(undefined);

  const changeGroup = (index: number, group: DayGroup) => setGroups(setGroup(groups, index, group));
  const pressDay = (index: number, day: Day) => {
    const group = groups[index] ?? EMPTY_GROUP;
    const {current: last} = lastPress;
    // A press may take a day from another group. A second press on the same day undoes this: the day returns there.
    const isSecondPress = last?.groupsAfter === groups && last.day === day;
    const isUndo = isSecondPress && group.days.includes(day);
    const groupsAfter = isUndo ? last.groupsBefore : setGroup(groups, index, toggleDay(group, day));
    lastPress.current = {day, groupsBefore: groups, groupsAfter};
    setGroups(groupsAfter);
  };
  return {groups, changeGroup, pressDay};
}

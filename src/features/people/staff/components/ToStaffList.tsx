import {useEffect, useEffectEvent} from 'react';

import {useBackTo} from '@/ui/useBackTo';

/** In place of a form that a link opened before the group of shops was chosen: that is done on the list. */
export function ToStaffList() {
  const goToList = useEffectEvent(useBackTo('employeeAndRoleManage'));
  useEffect(() => goToList(), []);
  return null;
}

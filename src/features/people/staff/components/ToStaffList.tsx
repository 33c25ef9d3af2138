import {useEffect, useEffectEvent} from 'react';

import {useBackTo} from '@/ui/useBackTo';

/**
 * Replaces a form that a link has opened before a group of shops was chosen. Goes to the staff list, where the user
 * chooses one.
 */
export function ToStaffList() {
  const goToList = useEffectEvent(useBackTo('employeeAndRoleManage'));
  useEffect(() => goToList(), []);
  return null;
}

import {useEffect, useEffectEvent} from 'react';

import {useBackTo} from '@/ui/useBackTo';

/**
 * Rendered instead of a form that a deep link has opened without params. Goes to the screen where staff choose a sales
 * channel or quick menus.
 */
export function RedirectTo({name}: {name: 'multiChannel' | 'addQuickMenu'}) {
  const redirect = useEffectEvent(useBackTo(name));
  useEffect(() => redirect({}), []);
  return null;
}

import {useEffect, useEffectEvent} from 'react';

import {useBackTo} from '@/ui/useBackTo';

/** For a form that a deep link has opened without params: goes to the screen where staff choose them. */
export function RedirectTo({name}: {name: 'multiChannel' | 'addQuickMenu'}) {
  const redirect = useEffectEvent(useBackTo(name));
  useEffect(() => redirect({}), []);
  return null;
}

import {useEffect, useEffectEvent} from 'react';

import {useBackTo} from '@/ui/useBackTo';

/** In place of a form that a link opened without what it is for: leads to where that is chosen. */
export function RedirectTo({name}: {name: 'multiChannel' | 'addQuickMenu'}) {
  const redirect = useEffectEvent(useBackTo(name));
  useEffect(() => redirect({}), []);
  return null;
}

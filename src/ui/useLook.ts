import {useState} from 'react';

import {useToday} from '@/i18n/useToday';
import {useIsInFront} from './useIsInFront';

/**
 * Another number whenever somebody looks at the page anew: it has come to the front, or the app has, or a new day has begun.
 * For what a page shows and others change meanwhile: `useLoad(async () => …, [shopId, useLook()])`. A form has no use for
 * it: what somebody types is never loaded over.
 */
export function useLook(): number {
  const isInFront = useIsInFront();
  const today = useToday();
  const [last, setLast] = useState({isInFront, looks: 0});
  if (last.isInFront !== isInFront) setLast({isInFront, looks: last.looks + Number(isInFront)});
  return today + last.looks;
}

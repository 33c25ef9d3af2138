import {useEffect, useState} from 'react';

/** As long as the gateway's older calls may take. The others have no limit of their own. */
const LONGEST_WAIT = 25_000;

/** True while something takes, but never for long: an unanswered request must not lock the counter behind a spinner. */
export function useBriefly(isBusy: boolean): boolean {
  const [isOverdue, setIsOverdue] = useState(false);

  useEffect(() => {
    if (!isBusy) return undefined;
    const timer = setTimeout(() => setIsOverdue(true), LONGEST_WAIT);
    return () => {
      clearTimeout(timer);
      setIsOverdue(false);
    };
  }, [isBusy]);

  return isBusy && !isOverdue;
}

import {useEffect, useSyncExternalStore} from 'react';

import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {useCurrentScreen} from '@/store/useRestaurant';

/** If several invitations are due, the first one in this list is shown. */
const byPriority = ['campaignTerms', 'campaignForm', 'campaigns', 'qrBox', 'loan', 'storePhoto'] as const;

type Invitation = (typeof byPriority)[number];

/** The due invitations of all mounted screens. */
const due = new Set<Invitation>();
const listeners = new Set<() => void>();
const notify = () => listeners.forEach(listener => listener());

function subscribe(onChange: () => void) {
  listeners.add(onChange);
  return () => void listeners.delete(onChange);
}
const getFirstDue = () => byPriority.find(name => due.has(name));

/**
 * True if an invitation of the platform may be shown: one at a time, only on the home, and not while a new order waits.
 * While `isDue`, invitations of lower priority aren't shown.
 */
export function useCanShowInvitation(name: Invitation, isDue: boolean): boolean {
  const isAtHome = useCurrentScreen() === 'manageBranch';
  const isBusy = useMightHaveNewOrder();
  const firstDue = useSyncExternalStore(subscribe, getFirstDue, getFirstDue);
  useEffect(() => {
    if (!isDue) return undefined;
    due.add(name);
    notify();
    return () => {
      due.delete(name);
      notify();
    };
  }, [name, isDue]);
  return isDue && firstDue === name && isAtHome && !isBusy;
}

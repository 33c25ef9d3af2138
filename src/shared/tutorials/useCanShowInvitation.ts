import {useEffect, useSyncExternalStore} from 'react';

import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {useCurrentScreen} from '@/store/useRestaurant';

/** Who comes first, when several are due. */
const byPriority = ['campaignTerms', 'campaignForm', 'campaigns', 'qrBox', 'loan', 'storePhoto'] as const;

type Invitation = (typeof byPriority)[number];

const due = new Set<Invitation>();
const listeners = new Set<() => void>();
const notify = () => listeners.forEach(listener => listener());

function subscribe(onChange: () => void) {
  listeners.add(onChange);
  return () => void listeners.delete(onChange);
}
const getFirstDue = () => byPriority.find(name => due.has(name));

/** Whether an invitation of the platform may show: one at a time, at home only, and while no new order waits. */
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

import {useEffect, useSyncExternalStore} from 'react';

import {useMightHaveNewOrder} from '@/store/mightHaveNewOrder';
import {useCurrentScreen} from '@/store/useRestaurant';

/** Who comes first, when several are due. */
const inOrder = ['campaignTerms', 'campaignForm', 'campaigns', 'qrBox', 'loan', 'storePhoto'] as const;

type Invitation = (typeof inOrder)[number];

const due = new Set<Invitation>();
const listeners = new Set<() => void>();
const tell = () => listeners.forEach(listener => listener());

function subscribe(onChange: () => void) {
  listeners.add(onChange);
  return () => void listeners.delete(onChange);
}
const next = () => inOrder.find(name => due.has(name));

/** Whether an invitation of the platform may show: one at a time, at home only, and while no new order waits. */
export function useCanShowInvitation(name: Invitation, isDue: boolean): boolean {
  const isAtHome = useCurrentScreen() === 'manageBranch';
  const isBusy = useMightHaveNewOrder();
  const first = useSyncExternalStore(subscribe, next, next);
  useEffect(() => {
    if (!isDue) return undefined;
    due.add(name);
    tell();
    return () => {
      due.delete(name);
      tell();
    };
  }, [name, isDue]);
  return isDue && first === name && isAtHome && !isBusy;
}

import {useIsFocused} from '@react-navigation/native';
import {type DependencyList, useEffect, useEffectEvent} from 'react';

import {fireAndForget} from '@/base/fireAndForget';

type Ask = () => Promise<unknown>;

const sections = new Set<Ask>();

/** For the home's pull: asks all that its sections load by themselves. */
export const askSections = () => Promise.all(Array.from(sections, ask => ask()));

/**
 * Asks again when staff pull the home. They are told when `ask` fails: let it fail for what they pull for. (The `refetch()`
 * of a query never does, with `unwrap()` it does.)
 */
export function useAskedByPull(ask: Ask) {
  const askNow = useEffectEvent(ask);
  useEffect(() => {
    const section = () => askNow();
    sections.add(section);
    return () => void sections.delete(section);
  }, []);
}

/** Asks whenever the home comes to the front, when one of `subjects` changes, and at a pull. */
export function useFreshInFront(ask: Ask, subjects: DependencyList = []) {
  const isFocused = useIsFocused();
  const askNow = useEffectEvent(ask);
  useEffect(() => {
    if (isFocused) fireAndForget(askNow());
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- the section names them
  }, [isFocused, ...subjects]);
  useAskedByPull(ask);
}

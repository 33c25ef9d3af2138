import {useIsFocused} from '@react-navigation/native';
import {type DependencyList, useEffect, useEffectEvent, useRef} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {useToday} from '@/i18n/useToday';
import {isServerUnavailable} from '@/services/graphql/errors';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

const MINUTE = 60_000;

type Ask = () => Promise<unknown>;

const sections = new Set<Ask>();

/** For the home's pull: asks all that its sections load by themselves. */
export const askSections = () => Promise.all(Array.from(sections, ask => ask()));

/**
 * For what a section of the home shows: asks whenever staff look at the home, when one of `subjects` changes, and when they
 * pull it. Whoever has only glanced at another app gets what was asked for within the last minute. What doesn't come is asked
 * for when the line is back, and who has pulled is told: let `ask` fail for that. (The `refetch()` of a query never does,
 * with `unwrap()` it does.) What the server refuses isn't for this user.
 */
export function useRefetchOnFocus(ask: Ask, subjects: DependencyList = []) {
  const isFocused = useIsFocused();
  const isScreenVisible = useIsScreenVisible();
  const today = useToday();
  /** 0 while something is missing, or may have been changed on another page. */
  const askedAt = useRef(0);

  const load = async () => {
    askedAt.current = Date.now();
    const [, failure] = await execPromise(ask());
    if (!failure || !isServerUnavailable(failure)) return;
    askedAt.current = 0;
    throw failure;
  };
  const look = () => {
    const isOld = Math.abs(Date.now() - askedAt.current) >= MINUTE;
    if (isScreenVisible && isOld) fireAndForget(load());
  };

  const lookAgain = useEffectEvent(look);
  const lookAnew = useEffectEvent(() => {
    askedAt.current = 0;
    look();
  });
  // oxlint-disable-next-line react-hooks/exhaustive-deps -- the section names them
  useEffect(() => lookAnew(), [isFocused, today, ...subjects]);
  useEffect(() => lookAgain(), [isScreenVisible]);
  useRetryOnReconnect(() => askedAt.current === 0 && look());

  const loadAsked = useEffectEvent(load);
  useEffect(() => {
    const section = () => loadAsked();
    sections.add(section);
    return () => void sections.delete(section);
  }, []);
}

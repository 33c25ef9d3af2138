import {useIsFocused} from '@react-navigation/native';
import {type DependencyList, useEffect, useEffectEvent, useRef} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {useToday} from '@/i18n/useToday';
import {isServerUnavailable} from '@/services/graphql/errors';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

const OLD_AFTER_MS = 60_000;

/** Value of `loadedAt` if the data is missing or may have changed. The next check then loads the data at once. */
const LOAD_NOW = 0;

type Load = () => Promise<unknown>;

const sectionLoads = new Set<Load>();

/** Runs the loads of all mounted `useRefetchOnFocus`, for pull to refresh. Fails if the server is unavailable. */
export const reloadSections = () => Promise.all(Array.from(sectionLoads, load => load()));

/**
 * Loads the data of a section of the home:
 * - when staff come to the home from another page, or a new day begins
 * - when one of `subjects` changes
 * - when staff come back from another app, if the last load is older than a minute
 * - when the network is back, if the last load has failed
 *
 * Let `load` reject if it fails. Otherwise nothing is retried, and pull to refresh shows no error. The `refetch()` of a
 * query never rejects, but `refetch().unwrap()` does. If the server refuses the request (4xx), there is no retry.
 */
export function useRefetchOnFocus(load: Load, subjects: DependencyList = []) {
  const isFocused = useIsFocused();
  const isScreenVisible = useIsScreenVisible();
  const today = useToday();
  const loadedAt = useRef(LOAD_NOW);

  const reload = async () => {
    loadedAt.current = Date.now();
    const [, failure] = await execPromise(load());
    if (!failure || !isServerUnavailable(failure)) return;
    loadedAt.current = LOAD_NOW;
    throw failure;
  };
  const loadIfOld = () => {
    // Negative if the device's clock was set back.
    const isOld = Math.abs(Date.now() - loadedAt.current) >= OLD_AFTER_MS;
    if (isScreenVisible && isOld) fireAndForget(reload());
  };

  const onVisibilityChange = useEffectEvent(loadIfOld);
  const onFocusDayOrSubjectChange = useEffectEvent(() => {
    loadedAt.current = LOAD_NOW;
    loadIfOld();
  });
  // oxlint-disable-next-line react-hooks/exhaustive-deps -- the caller passes them
  useEffect(() => onFocusDayOrSubjectChange(), [isFocused, today, ...subjects]);
  useEffect(() => onVisibilityChange(), [isScreenVisible]);
  useRetryOnReconnect(() => loadedAt.current === LOAD_NOW && loadIfOld());

  const reloadLatest = useEffectEvent(reload);
  useEffect(() => {
    // A function that stays the same, since `reload` is new at each render.
    const sectionLoad = () => reloadLatest();
    sectionLoads.add(sectionLoad);
    return () => void sectionLoads.delete(sectionLoad);
  }, []);
}

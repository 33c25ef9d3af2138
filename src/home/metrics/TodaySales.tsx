/*
 * Loads today's sales into the store and shows their total in a card that opens the sales report.
 * `load` runs on focus, on a timer and from the retry line, and it records its progress in
 * `loadState`. The total itself is read from the store, and only if it belongs to today. Together,
 * the two decide between a placeholder, an amount and a retry line.
 */
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useInterval} from '@/base/useInterval';
import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {formatBaht} from '@/i18n/numbers';
import {useToday} from '@/i18n/useToday';
import {useIsTestMode, useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {Bone, Skeleton} from '@/ui/Skeleton';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

import {actionsTodaySales} from '../operations/todaySales';
import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {CardTitle, CardTitleBones} from './CardTitle';

const RELOAD_MS = 600_000;

/** Returns the sales of the day that began at `startTime`, or `undefined` until they are loaded. */
const useSummaryTodaySales = (startTime: number) =>
  useAppSelector(({todaySales}) => {
    // The store may still hold another day. After midnight `startTime` changes, so yesterday's
    // total counts as not loaded. A loaded day without a sales figure gives 0 instead, which keeps
    // the two cases apart.
    if (!todaySales.value || todaySales.startTime !== startTime) return undefined;
    // The last row is the newest day.
    return todaySales.value.at(-1)?.aggregate?.sum.find(({name}) => name === 'sales')?.value ?? 0;
  });

const trackImpressTodaySales = () =>
  customTrackEvent({ec: 'todaySales', ea: EVENT_ACTION.impress, c: {newDesign: true}, cd: 'manageBranch'});

const trackClickTodaySales = () =>
  customTrackEvent({ec: 'todaySalesButton', ea: EVENT_ACTION.click, c: {newDesign: true}});

const bones = (
  <Box gap="S8">
    <CardTitleBones />
    <Bone style={{width: 192, height: 32}} />
  </Box>
);

/** Shows the shop's sales of today. Reloads them every ten minutes, since a terminal may show its home all day. */
export function TodaySales() {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const isTestMode = useIsTestMode();
  const startTime = useToday();
  const total = useSummaryTodaySales(startTime);
  // In spite of its name, the flag decides here whether placeholders show during the first load.
  const showsBones = useRefactorShowErrorPopupLogicEnabled();
  const [loadState, setLoadState] = useState<'loading' | 'done' | 'failed'>('loading');
  // Identifies the load that started last. It is a ref because a change needs no new render.
  const newestLoad = useRef<symbol>(undefined);

  // Rejects if the request fails, so callers must handle that. Each call takes a fresh symbol: if
  // load A is still running when B starts, A no longer matches `newestLoad` and can't overwrite
  // B's state when it ends.
  const load = async () => {
    const ownLoad = Symbol();
    newestLoad.current = ownLoad;
    // Test mode sends no request, but the state must still leave "loading", or the placeholder
    // would stay.
    if (isTestMode) {
      setLoadState('done');
      return;
    }
    setLoadState('loading');
    // Without a shop id there is nothing to request, so the state stays "loading". The id is among
    // the dependencies given to `useRefetchOnFocus`.
    if (!publicId) return;
    const range = {startTime, endTime: dateLib(startTime).endOf('day').valueOf()};
    const [, failure] = await execPromise(dispatch(actionsTodaySales.update(range, publicId)));
    if (newestLoad.current === ownLoad) setLoadState(failure ? 'failed' : 'done');
    // `useRefetchOnFocus` then tries again.
    if (failure) throw failure;
  };
  useRefetchOnFocus(load, [publicId, isTestMode, startTime]);
  // Runs on the timer only while the screen is visible. Nobody awaits these loads although they
  // may reject, hence `fireAndForget`.
  useInterval(() => fireAndForget(load()), useIsScreenVisible() ? RELOAD_MS : null);
  useEffect(trackImpressTodaySales, []);

  const open = () => {
    trackClickTodaySales();
    navigate('saleReport');
  };
  // Only a load without an earlier total counts as the first. If 500 baht are already shown, a
  // reload keeps them on the screen, even if it fails.
  const isFirstLoad = loadState === 'loading' && total === undefined;
  const hasFirstLoadFailed = loadState === 'failed' && total === undefined;
  // The retry line lies outside the pressable part, so that a retry doesn't open the report.
  return (
    <Skeleton isLoading={showsBones && isFirstLoad} bones={bones}>
      <View>
        <TouchableOpacity onPress={open} testID="manageBranch_todaySalesDetail">
          <CardTitle text={t('order_history.todaySales')} />
          {!hasFirstLoadFailed && (
            <AppText fontWeight="Bold" fontSize="S24">
              {/* Don't show 0 before the first response. */}
              {isFirstLoad ? ' ' : formatBaht(total)}
            </AppText>
          )}
        </TouchableOpacity>
        {hasFirstLoadFailed && <TryAgainLine onPress={load} />}
      </View>
    </Skeleton>
  );
}

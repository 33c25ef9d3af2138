import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useEffect, useState} from 'react';
import {View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {dateLib} from '@/i18n/dates';
import {i18n, t} from '@/i18n/i18n';
import {useIsTestMode, useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Gray} from '@/ui/tokens';

import {actionsTodaySales} from '../operations/todaySales';
import {ErrorState} from './ErrorState';

/** The last row is today's. */
export const useSummaryTodaySales = () =>
  useAppSelector(
    ({todaySales}) => todaySales.value?.at(-1)?.aggregate?.sum.find(({name}) => name === 'sales')?.value ?? 0,
  );

const trackImpressTodaySales = () =>
  customTrackEvent({ec: 'todaySales', ea: EVENT_ACTION.impress, c: {newDesign: true}, cd: 'manageBranch'});

/** What the shop has sold today, loaded whenever the home comes to the front. */
export function TodaySales() {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const isTestMode = useIsTestMode();
  const total = useSummaryTodaySales();
  const isLoaded = useAppSelector(({todaySales}) => todaySales.value !== undefined);
  const showsFailure = useRefactorShowErrorPopupLogicEnabled();
  const [load, setLoad] = useState<'running' | 'done' | 'failed'>('running');
  const today = dateLib().format('YYYY-MM-DD');

  useFocusEffect(
    useCallback(() => {
      setLoad(isTestMode ? 'done' : 'running');
      if (isTestMode || !publicId) return;
      const day = dateLib(today);
      const range = {startTime: day.startOf('day').valueOf(), endTime: day.endOf('day').valueOf()};
      void execPromise(dispatch(actionsTodaySales.update(range, publicId))).then(([, error]) =>
        setLoad(error ? 'failed' : 'done'),
      );
    }, [dispatch, publicId, isTestMode, today]),
  );
  useEffect(trackImpressTodaySales, []);

  return (
    <View testID="manageBranch_todaySalesDetail">
      <AppText color={Gray[550]}>{t('order_history.todaySales')}</AppText>
      {load === 'failed' && showsFailure ? (
        <ErrorState />
      ) : (
        <AppText fontWeight="Bold" fontSize="S24">
          {/* Until the first answer nobody knows that nothing was sold. */}
          {isLoaded || load !== 'running' ? i18n.numberToCurrency(total, {format: '%u%n'}) : ' '}
        </AppText>
      )}
    </View>
  );
}

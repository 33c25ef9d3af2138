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
import {useToday} from './useToday';

/** What was sold on the day that has begun then; nothing until it is loaded. The last row is that day's. */
const useSummaryTodaySales = (startTime: number) =>
  useAppSelector(({todaySales: {value, startTime: loadedFor}}) =>
    value && loadedFor === startTime
      ? (value.at(-1)?.aggregate?.sum.find(({name}) => name === 'sales')?.value ?? 0)
      : undefined,
  );

const trackImpressTodaySales = () =>
  customTrackEvent({ec: 'todaySales', ea: EVENT_ACTION.impress, c: {newDesign: true}, cd: 'manageBranch'});

/** What the shop has sold today, loaded whenever the home comes to the front. */
export function TodaySales() {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const isTestMode = useIsTestMode();
  const startTime = useToday();
  const total = useSummaryTodaySales(startTime);
  const showsFailure = useRefactorShowErrorPopupLogicEnabled();
  const [load, setLoad] = useState<'running' | 'done' | 'failed'>('running');

  useFocusEffect(
    useCallback(() => {
      setLoad(isTestMode ? 'done' : 'running');
      if (isTestMode || !publicId) return;
      const range = {startTime, endTime: dateLib(startTime).endOf('day').valueOf()};
      void execPromise(dispatch(actionsTodaySales.update(range, publicId))).then(([, error]) =>
        setLoad(error ? 'failed' : 'done'),
      );
    }, [dispatch, publicId, isTestMode, startTime]),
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
          {total !== undefined || load !== 'running' ? i18n.numberToCurrency(total ?? 0, {format: '%u%n'}) : ' '}
        </AppText>
      )}
    </View>
  );
}

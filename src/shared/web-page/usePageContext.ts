import * as v from '@badrap/valita';
import {useRoute} from '@react-navigation/native';
import {useEffect, useMemo, useState} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {tryRead} from '@/base/shape';
import {facts} from '@/device/facts';
import {ArtiselClient} from '@/services/api/artiselClient';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getWebReportDate} from '@/shared/reports/getCurrentReportPeriod';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';

import type {PageContext} from './pageBridge';

/** Route params of a report about other shops than the screen's. */
const reportParamsSchema = v.object({businessIds: v.array(v.string())});

/** The values are empty until the device has read them. */
function useDeviceReadings() {
  const [deviceId, setDeviceId] = useState('');
  const [rootStatus, setRootStatus] = useState<unknown>();
  useEffect(() => {
    facts.uniqueId().then(setDeviceId, () => {});
    ArtiselClient.getRootStatus().then(setRootStatus, () => {});
  }, []);
  return {deviceId, isRooted: rootStatus === 'Yes'};
}

/** Returns the data for a page of the platform. `candidateId`: of the buy-now-pay-later offer. */
export function usePageContext(candidateId: string): PageContext {
  const token = useAppSelector(selectAccessToken) ?? '';
  const restaurant = useRestaurant();
  const userSettings = useAppSelector(state => state.userSettings.value);
  const chosenDate = useAppSelector(state => state.report.value.date);
  const routeParams = useRoute().params;
  const insets = useSafeAreaInsets();
  const {deviceId, isRooted} = useDeviceReadings();

  return useMemo(() => {
    const reportDate = getWebReportDate(chosenDate);
    const shopId = restaurant?.businessInformation?.publicId;
    const businessIds = tryRead(reportParamsSchema, routeParams)?.businessIds ?? (shopId ? [shopId] : []);
    return {
      token,
      restaurant,
      userSettings,
      // `reportDate` also has the `endDate`. An empty list of ids stands for all branches.
      reportFilters: {reportDate, endDate: reportDate.endDate, businessIds},
      candidateId,
      routeParams,
      insets,
      deviceId,
      isRooted,
    };
  }, [token, restaurant, userSettings, chosenDate, candidateId, routeParams, insets, deviceId, isRooted]);
}

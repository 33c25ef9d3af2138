import {useRoute} from '@react-navigation/native';
import {useEffect, useMemo, useState} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {facts} from '@/device/facts';
import {ArtiselClient} from '@/services/api/artiselClient';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {forPages} from '@/shared/reports/reportPeriod';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';

import type {PageContext} from './pageBridge';

/** What only the device can tell takes a moment: a page that asks earlier gets empty answers. */
function useReadings() {
  const [deviceId, setDeviceId] = useState('');
  const [rootStatus, setRootStatus] = useState<unknown>();
  useEffect(() => {
    facts.uniqueId().then(setDeviceId, () => {});
    ArtiselClient.getRootStatus().then(setRootStatus, () => {});
  }, []);
  return {deviceId, isRooted: rootStatus === 'Yes'};
}

/** What a page of the platform gets to know, as it stands now. */
export function usePageContext(candidateId: string): PageContext {
  const token = useAppSelector(selectAccessToken) ?? '';
  const restaurant = useRestaurant();
  const userSettings = useAppSelector(state => state.userSettings.value);
  const chosenDate = useAppSelector(state => state.report.value.date);
  const branchId = useAppSelector(state => state.branch.publicId);
  const deeplinkParams = useRoute().params;
  const insets = useSafeAreaInsets();
  const {deviceId, isRooted} = useReadings();

  return useMemo(() => {
    const reportDate = forPages(chosenDate);
    return {
      token,
      restaurant,
      userSettings,
      // Without an id all branches are chosen.
      reportFilters: {reportDate, endDate: reportDate.endDate, businessIds: branchId ? [branchId] : []},
      candidateId,
      deeplinkParams,
      insets,
      deviceId,
      isRooted,
    };
  }, [token, restaurant, userSettings, chosenDate, branchId, candidateId, deeplinkParams, insets, deviceId, isRooted]);
}

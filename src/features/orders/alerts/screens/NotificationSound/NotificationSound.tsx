/*
 * Puts together the settings page for order alerts from up to three sections: background mode,
 * sound and duration. Remote config and the platform decide on the first, a store selector on the
 * second, and a managed shop has to exist for the third. The page itself loads just the duration
 * setting. `SelectDuration` then reads it from the store, while the other sections don't wait for
 * that request.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useLoad} from '@/base/useLoad';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {facts} from '@/device/facts';
import {selectOrderSoundEnabled} from '@/shared/alerts/soundFiles';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {NoRows} from '@/ui/NoRows';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {actionsNotificationSound} from '../../operations/notificationSound';
import {BackgroundMode} from './BackgroundMode';
import {SelectDuration} from './SelectDuration';
import {SelectSound} from './SelectSound';

/** The settings for the alerts of new orders. */
const NotificationSound: Screen<{ref?: string} | undefined> = ({route: {params}}) => {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const businessId = shop?.id;
  const hasSounds = useAppSelector(selectOrderSoundEnabled);
  const hasBackgroundMode = useRemoteConfigValue('enableMQTTBackgroundV2') && facts.os === 'android';

  // Runs again when the managed shop changes, since the setting belongs to one shop. Without a
  // shop it ends without a request.
  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (businessId) await dispatch(actionsNotificationSound.getNotificationSound(businessId));
  }, [businessId]);

  // An effect event sees the current shop, sounds and params, though the effect below doesn't list
  // them as dependencies.
  const trackOpening = useEffectEvent(() => {
    if (!businessId) return;
    const label = hasSounds ? 'customSoundEnabled' : 'customSoundDisabled';
    const link = params?.ref === 'deeplink' ? params : undefined;
    customTrackEvent({ec: 'soundOption', ea: EVENT_ACTION.impress, el: label}, link);
  });
  // Tracks once per mount. If no shop is known at that moment, nothing is sent later either.
  useEffect(() => trackOpening(), []);

  return (
    <CustomSafeAreaView style={styles.page} testID="notificationSound_view">
      <ScrollView contentContainerStyle={styles.column}>
        {hasBackgroundMode && <BackgroundMode />}
        {hasBackgroundMode && <View style={styles.separator} />}
        {hasSounds && <SelectSound />}
        {hasSounds && <View style={styles.separator} />}
        {shop && (
          <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
            <SelectDuration shop={shop} />
          </NoRows>
        )}
      </ScrollView>
    </CustomSafeAreaView>
  );
};

export default NotificationSound;

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  column: {...Column.Form, padding: Space.S16},
  separator: {height: 1, marginVertical: Space.S16, backgroundColor: Gray[75]},
});

import {useEffect} from 'react';
import {StyleSheet} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {useListedShop} from '@/store/OneShop';
import {AppText} from '@/ui/AppText';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {ScrollView} from '@/ui/ScrollView';
import {TryAgain} from '@/ui/TryAgain';
import {Column, Gray, Space} from '@/ui/tokens';

import {Steps} from '../../components/Steps';
import {usePosLoads} from '../../usePosLoads';
import {Card} from './Card';
import {stepsOf} from './posSteps';

/** How far the shop's order of a point-of-sale system has come. */
export default function PosSubscriptionStatus() {
  const {isFetching, registration, status} = useAppSelector(({posSubscription}) => posSubscription);
  const [refresh, hasFailed] = usePosLoads(useListedShop()?.businessInformation.publicId);
  useEffect(() => customTrackEvent({ec: 'posSubStatus', ea: EVENT_ACTION.impress, el: 'checkPackageStatus'}), []);
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      refreshControl={<FocusAwareRefreshControl onRefresh={refresh} refreshing={isFetching} />}
      style={styles.screen}
      testID="posSubscriptionStatus"
    >
      <AppText fontSize="S18" fontWeight="Bold" role="heading">
        {t('posSubscription.title')}
      </AppText>
      {hasFailed && (!registration || status.length === 0) ? (
        <TryAgain onPress={refresh} />
      ) : (
        <>
          {registration && <Card />}
          <Steps steps={stepsOf(status)} />
        </>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S8, padding: Space.S16},
});

/*
 * Chooses between a waiting page and the progress of the order. `useLoadPosSubscription` gives a
 * reload function and two flags, while the order itself comes from the `posSubscription` slice.
 * Pulling the page down and the retry button both call the same `refresh`.
 */
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {AppText} from '@/ui/AppText';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';

import {Steps} from '../../components/Steps';
import {useLoadPosSubscription} from '../../useLoadPosSubscription';
import {Card} from './Card';
import {getPosOrderSteps} from './posStates';

/** Shows the steps of the shop's order for a point-of-sale system. */
export default function PosSubscriptionStatus() {
  const {registration, status: history} = useAppSelector(({posSubscription}) => posSubscription);
  const [refresh, hasFailed, isLoading] = useLoadPosSubscription(useShopIfManaged()?.businessInformation.publicId);
  // The waiting page needs both a gap in the data and a load that runs or has failed. So a failed
  // refresh leaves an order that is already complete in view, and an order whose history is still
  // empty after a successful load shows its steps, with none reached.
  const isIncomplete = !registration || history.length === 0;
  // The empty list of dependencies reports the impression once for each mount, not after each
  // refresh.
  useEffect(() => customTrackEvent({ec: 'posSubStatus', ea: EVENT_ACTION.impress, el: 'checkPackageStatus'}), []);
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      refreshControl={<FocusAwareRefreshControl onRefresh={refresh} />}
      style={styles.screen}
      testID="posSubscriptionStatus"
    >
      <AppText fontSize="S18" fontWeight="Bold" role="heading">
        {t('posSubscription.title')}
      </AppText>
      {isIncomplete && (hasFailed || isLoading) ? (
        <WaitingPage hasFailed={hasFailed} retry={refresh} />
      ) : (
        <>
          {registration && <Card />}
          <Steps steps={getPosOrderSteps(history)} />
        </>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, flexGrow: 1, gap: Space.S8, padding: Space.S16},
});

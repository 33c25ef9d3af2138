import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {execPromise} from '@/base/execPromise';
import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {WaitingPage} from '@/ui/WaitingPage';

import {trackAppealComplainDetailImpress} from '../../complainTracking';
import {actionsAppealDetail} from '../../operations/appealDetail';
import {ComplainDetailSection} from './ComplainDetailSection';
import {Remedies} from './Remedies';

/** `roamlyOrderId`: the order's public id, which identifies the complaint. Deep links may have no params. */
type Params = {roamlyOrderId?: string; sourceScreen?: string; clickSource?: string} | undefined;

/** One complaint: what has happened, what it has cost the shop, and how the shop can appeal. */
const AppealDetail: Screen<Params> = ({route: {params}}) => {
  const dispatch = useAppDispatch();
  const complain = useAppSelector(state => state.appealDetail.complainDetail);
  const {roamlyOrderId, sourceScreen, clickSource} = params ?? {};
  // The latest step of the complaint is the first in the list.
  const latestStatus = complain?.remedy?.[0]?.status;
  useLeaveUnless(Boolean(roamlyOrderId));

  // Ignore failures here: without a complaint, the page itself says that the load has failed.
  const [load, , isLoading] = useLoad(async () => {
    if (roamlyOrderId) await execPromise(dispatch(actionsAppealDetail.getComplainDetail(String(roamlyOrderId))));
  }, [roamlyOrderId]);
  useEffect(() => () => void dispatch(actionsAppealDetail.resetComplainDetail()), [dispatch, roamlyOrderId]);

  useEffect(() => {
    if (!latestStatus) return;
    const opening = {orderId: roamlyOrderId, sourceScreen, clickSource, appealStatus: latestStatus};
    trackAppealComplainDetailImpress(opening);
  }, [roamlyOrderId, sourceScreen, clickSource, latestStatus]);

  return (
    <CustomSafeAreaView style={styles.page} testID="appealDetail_page">
      {roamlyOrderId && !complain && <WaitingPage hasFailed={!isLoading} retry={load} />}
      {complain && (
        <ScrollView contentContainerStyle={Column.List}>
          <ComplainDetailSection complain={complain} />
          <View style={styles.band} />
          <Remedies complain={complain} />
        </ScrollView>
      )}
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  band: {height: Space.S8, backgroundColor: Gray[25]},
});

export default AppealDetail;

/*
 * Shows the reward report of one branch for the chosen period, as a single list with the picker
 * and the figures in its header. `load` sends the request through the store, and the component
 * reads the report back from there. The shop, the branch and the current day are dependencies of
 * the load, while a new period reaches it through `onSelectDate`, which calls `load` directly.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {trackEvent} from '@/base/tracking';
import {useLoad} from '@/base/useLoad';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {useToday} from '@/i18n/useToday';
import {getCurrentReportPeriod} from '@/shared/reports/getCurrentReportPeriod';
import {ReportPicker} from '@/shared/reports/ReportPicker';
import {useReportBranch} from '@/shared/reports/useReportBranch';
import {getStore} from '@/store/current';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {NoRows} from '@/ui/NoRows';
import {Column, Gray, Space} from '@/ui/tokens';

import {actionsCRMReport} from '../../operations/crmReport';
import {EmptyCardPicture} from '../../pictures';
import {Figures} from './Figures';

const texts = 'report.crm';

/**
 * The `Z` in the format adds the offset from UTC, so the text names an exact moment whatever the
 * time zone of the device.
 */
const toServerTime = (date: Date) => formatDate(date, 'YYYY-MM-DDTHH:mm:ssZ', 'en');

/** The points that members of a branch redeemed in a period, and the most redeemed rewards. */
export default function ReportCrm() {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const shopId = useShopIfManaged()?.id;
  const [branch, selectBranch] = useReportBranch();
  // As long as the store holds no report, the header shows only the picker, and the list shows its
  // empty component.
  const report = useAppSelector(({crmReport}) => crmReport.crmReport);

  // Without a user or a managed shop, the load ends without a request. `useToday()` is a
  // dependency because the period is worked out at the time of loading, so a new day can change
  // its start and end.
  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (!userId || !shopId) return;
    // `onSelectDate` calls this before the next render, so read the new period from the store.
    const {start, end} = getCurrentReportPeriod(getStore().getState().report.value.date);
    // The branch's `publicId` is what goes out as `businessId`. `shopId` serves only as a
    // condition and a dependency.
    const filter = {userId, businessId: branch.publicId, startDate: toServerTime(start), endDate: toServerTime(end)};
    await dispatch(actionsCRMReport.getCRMReport(filter));
  }, [shopId, branch.publicId, useToday()]);
  // `void` makes the effect return undefined, since React would take a returned value for a
  // cleanup function. The empty dependency list records the visit once per mount.
  useEffect(() => void trackEvent('report_reward'), []);

  // `NoRows` gets the loading state, the failure and the retry, so an empty list can be told apart
  // from a failed request. The number before a name is the entry's own `seq`, not its position in
  // the list.
  return (
    <CustomSafeAreaView style={styles.screen}>
      <FlatList
        contentContainerStyle={Column.List}
        data={report?.topRedeemItem?.entities}
        keyExtractor={(_, index) => String(index)}
        ListEmptyComponent={
          <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
            <EmptyList picture={<EmptyCardPicture />} text={t(`${texts}.no_data`)} />
          </NoRows>
        }
        ListHeaderComponent={
          <>
            <ReportPicker
              branch={branch}
              onSelectBranch={selectBranch}
              onSelectDate={load}
              permission="CRM_CRM"
              testID="reportCrm"
            />
            {report && <Figures report={report} />}
          </>
        }
        renderItem={({item: {seq, name, amount}}) => (
          <View style={styles.item}>
            <AppText style={styles.name}>{`${seq}. ${name}`}</AppText>
            <AppText>{String(amount)}</AppText>
          </View>
        )}
      />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  item: {flexDirection: 'row', gap: Space.S16, paddingHorizontal: Space.S16, paddingVertical: Space.S8},
  name: {flex: 1},
});

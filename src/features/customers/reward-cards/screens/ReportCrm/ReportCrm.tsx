import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {trackEvent} from '@/base/tracking';
import {useLoad} from '@/base/useLoad';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {useToday} from '@/i18n/useToday';
import type {GetCrmReportFieldsFragment} from '@/services/graphql/types.generated';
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
import {Column, Gray, Orange, Radius, Space} from '@/ui/tokens';

import {actionsCRMReport} from '../../operations/crmReport';
import {EmptyCardPicture} from '../../pictures';

const texts = 'report.crm';

const toServerTime = (date: Date) => formatDate(date, 'YYYY-MM-DDTHH:mm:ssZ', 'en');

const Figure = ({title, amount, unit}: {title: string; amount: number; unit: string}) => (
  <View style={styles.figure}>
    <AppText color={Gray[550]} textAlign="center">
      {title}
    </AppText>
    <AppText color={amount < 1 ? Gray[400] : Orange[600]} fontSize="S18" fontWeight="Bold" textAlign="center">
      {amount > 0 ? `${formatNumber(amount, '0,0')} ${unit}` : t(`${texts}.no_data`)}
    </AppText>
  </View>
);

function Figures({report}: {report: GetCrmReportFieldsFragment}) {
  const points = Number(report.redeemedPoint) || 0;
  // `remainingPoint` is an amount in baht, in spite of its name.
  const baht = Number(report.remainingPoint) || 0;
  return (
    <View style={styles.figures}>
      <AppText fontSize="S16" fontWeight="Bold" role="heading">
        {t(`${texts}.reward`)}
      </AppText>
      <View style={styles.row}>
        <Figure
          amount={points}
          title={t(`${texts}.total_redeem_point`)}
          unit={t(points > 1 ? `${texts}.points` : `${texts}.point`)}
        />
        <Figure amount={baht} title={t(`${texts}.total_redeem_value`)} unit={t(`${texts}.baht`)} />
      </View>
      <AppText fontSize="S16" fontWeight="Bold" role="heading">
        {t(`${texts}.most_redeem`)}
      </AppText>
    </View>
  );
}

/** The points that members of a branch redeemed in a period, and the most redeemed items. */
export default function ReportCrm() {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const shopId = useShopIfManaged()?.id;
  const [branch, selectBranch] = useReportBranch();
  const report = useAppSelector(({crmReport}) => crmReport.crmReport);

  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (!userId || !shopId) return;
    const {start, end} = getCurrentReportPeriod(getStore().getState().report.value.date);
    const filter = {userId, businessId: branch.publicId, startDate: toServerTime(start), endDate: toServerTime(end)};
    await dispatch(actionsCRMReport.getCRMReport(filter));
  }, [shopId, branch.publicId, useToday()]);
  useEffect(() => void trackEvent('report_reward'), []);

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
  figures: {gap: Space.S12, padding: Space.S16},
  row: {flexDirection: 'row', gap: Space.S12},
  figure: {
    flex: 1,
    justifyContent: 'space-between',
    gap: Space.S8,
    padding: Space.S12,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R12,
  },
  item: {flexDirection: 'row', gap: Space.S16, paddingHorizontal: Space.S16, paddingVertical: Space.S8},
  name: {flex: 1},
});

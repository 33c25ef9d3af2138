/*
 * Switches between redeeming coupons and the report about them. Redeeming is shown first, and
 * without the permission it is the sole content, with no tabs above it. Just one of the two pages
 * is mounted at a time, so the report starts again on its first tab whenever staff come back to
 * it.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useHasPermission} from '@/store/currentReaders';
import {useShopIfManaged} from '@/store/OneShop';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Tabs} from '@/ui/Tabs';
import {Column, Gray} from '@/ui/tokens';

import {RedeemPage} from '../../redeem/RedeemPage';
import {DealReportPage} from '../../report/DealReportPage';

/** Redeems prepaid coupons. Staff with permission also see a report about them. */
export default function DealPage() {
  const businessId = useShopIfManaged()?.id;
  const maySeeReport = useHasPermission('REPORT_DEAL');
  const [tab, setTab] = useState<'REDEEM' | 'REPORT'>('REDEEM');
  // The permission is checked here as well as for the tabs. If it is lost while the report is
  // open, `tab` still says `REPORT`, but the page falls back to redeeming.
  return (
    <CustomSafeAreaView style={styles.page}>
      <View style={styles.column}>
        {maySeeReport && (
          <Tabs
            onSelect={setTab}
            selected={tab}
            tabs={[
              {value: 'REDEEM', text: t('deal.redeem.redeem')},
              {value: 'REPORT', text: t('deal.report.report')},
            ]}
            testID="deal"
          />
        )}
        {maySeeReport && tab === 'REPORT' ? (
          <DealReportPage />
        ) : (
          // The key closes the dialog about a coupon when staff open another shop.
          <RedeemPage key={businessId} businessId={businessId} />
        )}
      </View>
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({page: {backgroundColor: Gray.white}, column: {...Column.List, flex: 1}});

/*
 * Puts together the page with the status tabs, the list of bundles and the button that opens the
 * form for a new one. Tabs and list get no props from here; the list reads the selected status
 * from the Redux state.
 */
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {checkPermission} from '@/store/currentReaders';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';

import {BundleListAction, trackBundleListAction} from '../../bundleListTracker';
import {BundleStatusTabs} from '../../components/BundleStatusTabs';
import {BundlePromotions} from './BundlePromotions';

/**
 * The permission is checked at the press, so the button is drawn without it too. The early return
 * comes before the tracking, which therefore counts only presses that lead on to the form.
 */
function create() {
  if (!checkPermission('PROMOTION_EDIT')) {
    navigate('noPermissionScreen');
    return;
  }
  trackBundleListAction(BundleListAction.CreateButton);
  navigate('promotionBundle');
}

/** The list of bundles: menu items that are sold as one, at a discount. */
const BundlePromotionList: Screen = () => (
  <CustomSafeAreaView style={styles.page}>
    <BundleStatusTabs />
    <BundlePromotions />
    <ButtonBar
      onPress={create}
      startIcon={<Icon name="Add" color={Gray.white} />}
      text={t('promotionBundle.createBundle')}
      testID="bundleList_create"
    />
  </CustomSafeAreaView>
);

const styles = StyleSheet.create({page: {backgroundColor: Gray.white}});

export default BundlePromotionList;

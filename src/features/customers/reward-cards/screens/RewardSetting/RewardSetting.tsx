/*
 * Shows the settings of the reward card and leads to the pages that change them. Each visit goes
 * through `useLoadEachVisit`, and the setting itself is read from the store. Depending on the
 * result, the page shows a waiting or failure state, the page for a disabled card, or the list of
 * settings. `DisablingRow` gets the same `reload`, so that after the card is switched off, the
 * fresh setting decides which of these appears.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {trackEvent} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {PromotionType} from '@/shared/promotions/kinds';
import {loadCrmSetting} from '@/shared/reward-cards/operations/crm';
import {getStore} from '@/store/current';
import {checkPermission} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useLoadEachVisit} from '@/store/useEnsureLoaded';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {DisableCrm} from '../../components/DisableCrm';
import {CardPhotos} from './CardPhotos';
import {DisablingRow} from './DisablingRow';
import {SettingList} from './SettingList';

const texts = 'rewardCard.setting';

const Section = ({title, children}: {title: string; children: ReactNode}) => (
  <View style={styles.section}>
    <AppText fontSize="S16" fontWeight="Bold">
      {title}
    </AppText>
    {children}
  </View>
);

/**
 * The event is recorded before the permission check, so it counts presses and not opened pages.
 * The function stands outside the components and cannot use hooks, so it dispatches through
 * `getStore()`.
 */
function openAdjustment(route: 'rewardPoint' | 'welcomeBonus', event: string) {
  trackEvent(event);
  if (checkPermission('CRM_ADJUST_POINT')) navigate(route);
  else getStore().dispatch(actionsAlert.tellNoPermission());
}

/** The settings of the reward card, with links to its rewards, QR code, report and members. */
const RewardSetting: Screen = () => {
  const setting = useAppSelector(({crm}) => crm.value.setting);
  // Only `undefined` means that nothing is loaded yet; a null setting would count as loaded.
  const isLoaded = setting !== undefined;
  const [reload, hasFailed, isLoading] = useLoadEachVisit(isLoaded, ({businessInformation: {publicId}}) =>
    loadCrmSetting(publicId),
  );
  // This check comes before any use of `setting`, which can be missing or out of date during a
  // load or after a failure.
  if (isLoading || hasFailed) return <WaitingPage hasFailed={hasFailed} retry={reload} />;
  // The strict comparison matters: a missing setting or a missing flag does not count as switched
  // off, and a looser test would show the wrong page for them.
  if (setting?.crmFeatured === false) return <DisableCrm />;

  // The defaults let the list render without a setting. A rate of 25 gives the exchange text with
  // 25 baht for 1 point, and a bonus of 50 shows as "50", while a bonus of 0 shows the text for
  // none.
  const {bahtToPointRatio = 0, welcomeBonus = 0} = setting ?? {};
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <Section title={t(`${texts}.template`)}>
          <CardPhotos />
        </Section>
        <Section title={t(`${texts}.basic`)}>
          <SettingList
            lefttext={t(`${texts}.earn_rate`)}
            onPress={() => openAdjustment('rewardPoint', 'reward_earning_rate')}
            righttext={t(`${texts}.exchange`, {number: bahtToPointRatio, point: 1})}
            testID="rewardSetting_earnRate"
          />
          <SettingList
            lefttext={t(`${texts}.welcome_point`)}
            onPress={() => openAdjustment('welcomeBonus', 'reward_welcome_bonus')}
            righttext={welcomeBonus > 0 ? String(welcomeBonus) : t(`${texts}.none`)}
            testID="rewardSetting_welcomeBonus"
          />
          <SettingList
            lefttext={t(`${texts}.member_reward`)}
            onPress={() => {
              trackEvent('reward_promotion');
              // The parameter asks the promotion list for the promotions of the reward card.
              navigate('promotionList', {promotionType: PromotionType.CRM});
            }}
            testID="rewardSetting_items"
          />
        </Section>
        <View style={styles.separator} />
        <Section title={t(`${texts}.other`)}>
          <SettingList
            lefttext={t(`${texts}.regis_qr`)}
            onPress={() => {
              trackEvent('reward_register_qr');
              navigate('qrcodeCard');
            }}
            testID="rewardSetting_qrCode"
          />
          <SettingList
            lefttext={t(`${texts}.report`)}
            onPress={() => navigate('reportCrm', {fromReportMain: false})}
            testID="rewardSetting_report"
          />
          <SettingList
            lefttext={t(`${texts}.member_list`)}
            onPress={() => {
              trackEvent('reward_memberlist');
              navigate('memberList');
            }}
            testID="rewardSetting_members"
          />
        </Section>
        <View style={styles.separator} />
        <DisablingRow reload={reload} />
      </ScrollView>
    </CustomSafeAreaView>
  );
};

/**
 * `Column.Form` is spread first, so the gap and padding given here win over any values it
 * contains. The gap also makes the space around the separators.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S16, padding: Space.S16},
  section: {gap: Space.S8},
  separator: {height: 1, backgroundColor: Gray[100]},
});

export default RewardSetting;

/*
 * Turns the `groupCheckList` param into a list of steps and draws a card for each. If the param
 * gives no steps, the page leaves and draws nothing. For a new shop, the button at the foot
 * reports the press, saves that the page was seen and opens the checklist, in this order. The
 * growth mission flow decides what the tracking and the next page are told, not which steps
 * appear.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {BusinessChecklistType} from '@/shared/checklist/checklist';
import {GrowthMissionPath, useGrowthMissionFlow} from '@/shared/checklist/growthMission';
import {getStore} from '@/store/current';
import {useIsMart} from '@/store/mart';
import {actionsStorage} from '@/store/operations/storage';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FootBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import {Images} from '@/ui/images/Images';
import {ScrollView} from '@/ui/ScrollView';
import {Blue, Column, Frame, Gray, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {Intro, maxFontSizeMultiplier} from '../../components/Intro';
import {useChecklistLoad} from '../../useChecklistLoad';
import {trackClickRestaurantMission, trackRestaurantMission} from './missionTracker';
import {iconsAndTexts, stepsByChecklist} from './steps';

/** Saves on the device that the user has left this page for the shop's checklist. */
function saveSeen() {
  // Runs on a press, outside of rendering, so it reads the store directly and gets the state of
  // that moment.
  const {dispatch, getState} = getStore();
  const {restaurant, storage} = getState();
  // The record is kept by shop id, so there is nothing to save without a shop.
  if (!restaurant.value) return;
  // Starts from the entries of the other shops, so that they stay. With `{7: …}` saved, shop 1001
  // leads to a record with both ids. The group is fixed, since the button appears for this
  // checklist alone.
  const seen = {
    ...storage.haveSeenRestaurantMissionScreen,
    [restaurant.value.id]: {seen: true as const, group: BusinessChecklistType.Fundamental},
  };
  // Not awaited, so the checklist opens without waiting for the storage.
  fireAndForget(dispatch(actionsStorage.set('haveSeenRestaurantMissionScreen', seen)));
}

type Params = {groupCheckList?: BusinessChecklistType} | undefined;

/** Explains the growth missions. A new shop gets a button to its checklist, which comes first. */
const RestaurantMission: Screen<Params> = ({route: {params}}) => {
  const checklistType = params?.groupCheckList;
  // A missing or unknown param finds no entry and gives undefined.
  const steps = stepsByChecklist.get(checklistType);
  useLeaveUnless(steps !== undefined);
  const isNewShop = checklistType === BusinessChecklistType.Fundamental;
  const {value: growthMissionPath} = useGrowthMissionFlow();
  // `useIsMart` has to stay in front of `&&`: as a hook, it must run on each render. A mart counts
  // as having no growth missions, whatever the flow says.
  const hasGrowthMissions = !useIsMart() && growthMissionPath === GrowthMissionPath.GROWTH_MISSION;
  const customData = {whitelistStatus: growthMissionPath, missionComplete: isNewShop ? 'incomplete' : 'completed'};
  // The next page shows this checklist, so load it ahead.
  useChecklistLoad();

  // As an effect event, it reads the current `steps` and `customData` without being a dependency
  // of the effect. So the opening is reported once, and not again when `growthMissionPath`
  // changes. Without steps, nothing is reported.
  const trackOpening = useEffectEvent(() => steps && trackRestaurantMission({ea: EVENT_ACTION.impress, c: customData}));
  useEffect(() => void trackOpening(), []);

  const openChecklist = () => {
    trackClickRestaurantMission({ec: 'actionChecklistButton', ea: EVENT_ACTION.click, c: customData});
    saveSeen();
    navigate('businessChecklistNew', {isWhitelist: hasGrowthMissions});
  };
  // Has to come after all the hooks, since React needs the same hooks in the same order on each
  // render.
  if (!steps) return null;
  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        <Intro
          picture={<Images.RestaurantMissions width={72} height={72} />}
          text={t('growthMission.description')}
          title={t('growthMission.title')}
        />
        {steps.map(step => {
          const {icon, texts} = iconsAndTexts[step];
          return (
            <View key={step} style={styles.card} testID={`restaurantMission_${step}`}>
              <Icon name={icon} width={52} height={52} color={Blue[600]} />
              <View style={styles.texts}>
                <AppText fontWeight="Bold" maxFontSizeMultiplier={maxFontSizeMultiplier}>
                  {t(`${texts}.title`)}
                </AppText>
                <AppText color={Gray[550]} maxFontSizeMultiplier={maxFontSizeMultiplier}>
                  {t(`${texts}.subTitle`)}
                </AppText>
              </View>
            </View>
          );
        })}
      </ScrollView>
      {isNewShop && (
        <FootBar>
          <AppText textAlign="center">{t('growthMission.footerTitle')}</AppText>
          <AppButton
            onPress={openChecklist}
            testID="restaurantMission_ready"
            text={t('growthMission.storeReadyButton')}
          />
        </FootBar>
      )}
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S12, padding: Space.S16},
  card: {...Frame, flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 72, padding: Space.S12},
  texts: {flex: 1},
});

export default RestaurantMission;

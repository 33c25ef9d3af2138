/*
 * Shows the checklist from the store, which `useChecklistLoad` fills, with one row for each known
 * task. The route's parameter picks one of two endings: a button to the growth missions, or a
 * popup with congratulations. A press on a row looks up the task's type in `tasks`, which supplies
 * both the tracker and the page to open.
 */
import {useEffect, useEffectEvent} from 'react';
import {ActivityIndicator, StyleSheet} from 'react-native';

import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {useGrowthMissionFlow} from '@/shared/checklist/growthMission';
import type {BusinessChecklist as Checklist} from '@/shared/checklist/state/onboardingChecklist';
import {useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Images} from '@/ui/images/Images';
import {ScrollView} from '@/ui/ScrollView';
import {TryAgain} from '@/ui/TryAgain';
import {Column, Gray, Orange, Space} from '@/ui/tokens';

import {Intro} from '../../components/Intro';
import {useChecklistLoad} from '../../useChecklistLoad';
import {ChecklistItem, type ChecklistTask} from './ChecklistItem';
import {ChecklistSuccessPopup} from './ChecklistSuccessPopup';
import {trackMissionProgressPage} from './checklistTracker';
import {StartMission} from './StartMission';
import {tasks} from './tasks';
import {useCongratulations} from './useCongratulations';

/** Returns the tasks to show, open ones first. Leaves out types that this version of the app doesn't know. */
const toRows = (checklist: Checklist | undefined) =>
  (checklist?.details ?? [])
    .filter(({type}) => !type || tasks.has(type))
    .sort((a, b) => Number(a.checked ?? false) - Number(b.checked ?? false));

type Params = {
  /** True if the shop can go on to the growth missions after these tasks. */
  isWhitelist?: boolean;
};

/** Lists the tasks that help a new shop to sell well, such as photos and menu items. */
const BusinessChecklist: Screen<Params | undefined> = ({route: {params}}) => {
  // Only a real `true` counts, so a route opened without parameters leads to the congratulations.
  const hasGrowthMissions = params?.isWhitelist === true;
  const {value: growthMissionPath} = useGrowthMissionFlow();
  // The spinner and the retry button need an empty value, so rows from an earlier load stay
  // visible during a reload or after a failed one. The list belongs to the store: `toRows` sorts
  // the copy made by `filter`, never the state itself. The sort is stable, so open tasks keep the
  // server's order among themselves, as do finished ones.
  const {value: checklist, isFetching} = useAppSelector(({onboardingChecklist}) => onboardingChecklist);
  const congratulations = useCongratulations(checklist?.checked === true && !hasGrowthMissions);
  const [load, hasFailed] = useChecklistLoad();

  // An effect event reads the latest checklist and path without making them dependencies, so a
  // change to either alone sends nothing.
  const trackOpening = useEffectEvent(() => trackMissionProgressPage(checklist, growthMissionPath));
  // Runs on opening and when `checked` changes. On a first load it goes from undefined to false,
  // for instance, which sends a second impression with the real count.
  useEffect(() => trackOpening(), [checklist?.checked]);

  // Tracks before it navigates, so the event is sent while the checklist is still in front. A row
  // without a type has no entry in `tasks`, so pressing it does nothing.
  const open = ({type}: ChecklistTask) => {
    const task = tasks.get(type);
    task?.track(checklist?.currentChecked);
    task?.open();
  };
  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        <Intro
          picture={<Images.BasicChecklist width={72} height={72} />}
          text={t(hasGrowthMissions ? 'onboardingChecklist.new.subTitle' : 'onboardingChecklist.description')}
          title={t('onboardingChecklist.new.title')}
        />
        {!checklist && isFetching && <ActivityIndicator color={Orange[600]} />}
        {!checklist && hasFailed && <TryAgain onPress={load} />}
        {toRows(checklist).map((item, index) => (
          <ChecklistItem key={item.id} index={index} item={item} onPress={open} />
        ))}
      </ScrollView>
      {hasGrowthMissions && checklist && <StartMission checklist={checklist} />}
      <ChecklistSuccessPopup {...congratulations} />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S12, padding: Space.S16},
});

export default BusinessChecklist;

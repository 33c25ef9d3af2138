/*
 * Draws a progress bar above the button to the growth missions. Both depend on the checklist's two
 * counts, not on its list of tasks. A press is tracked first and then opens the page.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useGrowthMissionFlow} from '@/shared/checklist/growthMission';
import type {BusinessChecklist} from '@/shared/checklist/state/onboardingChecklist';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Orange, Radius, Space} from '@/ui/tokens';

import {ChecklistBar} from './ChecklistBar';
import {trackClickStartMission} from './checklistTracker';

/** The button that opens the growth missions. Disabled until all tasks are done, but always shows a lock. */
export function StartMission({checklist}: {checklist: NonNullable<BusinessChecklist>}) {
  // Only goes into the click event. It has no say in whether the button is unlocked.
  const {value: growthMissionPath} = useGrowthMissionFlow();
  // Either count can be missing, in which case the bar gets 0. `ChecklistBar` has pictures for 3
  // and 4 tasks only and draws nothing for another total.
  const {currentChecked: doneCount, totalChecklist: taskCount} = checklist;
  // With four tasks, three finished ones keep the button disabled and the fourth enables it.
  const isUnlocked = doneCount === taskCount;
  const start = () => {
    trackClickStartMission(doneCount, growthMissionPath);
    navigate('growthMission');
  };
  return (
    <View style={styles.section}>
      <ChecklistBar current={doneCount ?? 0} totalChecklist={taskCount ?? 0} />
      <TouchableOpacity
        disabled={!isUnlocked}
        onPress={start}
        style={[styles.button, isUnlocked && styles.unlocked]}
        testID="onboarding_checklist_startMission"
      >
        <Icon name="Lock" width={24} height={24} color={Gray.white} />
        <AppText color={Gray.white} fontSize="S18" fontWeight="Medium">
          {t('onboardingChecklist.new.button')}
        </AppText>
      </TouchableOpacity>
    </View>
  );
}

/**
 * The pale orange of `button` marks the disabled state, and `unlocked` replaces it with the full
 * colour.
 */
const styles = StyleSheet.create({
  section: {...Column.Form, gap: Space.S8, padding: Space.S16},
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S8,
    minHeight: 44,
    borderRadius: Radius.R8,
    backgroundColor: Orange[200],
  },
  unlocked: {backgroundColor: Orange[600]},
});

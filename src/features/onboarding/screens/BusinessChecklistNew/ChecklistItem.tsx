/*
 * Draws one row of the checklist and hands its task back to the page when pressed, so the page
 * decides what a press does. The type picks the icon, and `checked` picks the colours and whether
 * a count or a check mark is shown. The row keeps no state.
 */
import {StyleSheet} from 'react-native';

import {isThaiLocale} from '@/i18n/i18n';
import type {BusinessChecklist} from '@/shared/checklist/state/onboardingChecklist';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Blue, Frame, Gray, Green, Space} from '@/ui/tokens';

import {tasks} from './tasks';

export type ChecklistTask = NonNullable<BusinessChecklist>['details'][number];

/**
 * `index` is the place in the sorted list and only goes into the test ID. A task's test ID can
 * therefore change once it is finished.
 */
type Props = {item: ChecklistTask; index: number; onPress: (item: ChecklistTask) => void};

/** A task, and how much of it is done. */
export function ChecklistItem({item, index, onPress}: Props) {
  // The counts are only printed and never decide whether the task is done. Two of five gives
  // "(2/5)", and a missing count is shown as 0.
  const {checked, currentStage: doneCount, required: requiredCount, title, type} = item;
  // These colours are for the task's icon. The card gets its own from `styles.checked`.
  const [color, fill] = checked ? [Green[600], Green[100]] : [Blue[600], Blue[100]];
  return (
    <TouchableOpacity
      onPress={() => onPress(item)}
      style={[styles.card, checked && styles.checked]}
      testID={`onboarding_checklist_${index}`}
    >
      <Icon name={tasks.get(type)?.icon ?? 'ChecklistMenu'} width={40} height={40} color={color} fill={fill} />
      <AppText style={styles.title}>
        {`${(isThaiLocale() ? title?.thai : title?.english) ?? ''} `}
        {!checked && (
          <AppText color={Blue[600]} fontWeight="Medium">
            {`(${doneCount ?? 0}/${requiredCount ?? 0})`}
          </AppText>
        )}
      </AppText>
      {checked ? (
        <Icon name="CheckCircle" width={24} height={24} color={Green[600]} />
      ) : (
        <Icon name="RightArrow" width={20} height={20} />
      )}
    </TouchableOpacity>
  );
}

/**
 * `checked` follows `card` in the style array, so its border and background replace those of the
 * card.
 */
const styles = StyleSheet.create({
  card: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 72,
    padding: Space.S12,
    backgroundColor: Gray.white,
  },
  checked: {borderColor: Green[10], backgroundColor: Green[10]},
  title: {flex: 1},
});

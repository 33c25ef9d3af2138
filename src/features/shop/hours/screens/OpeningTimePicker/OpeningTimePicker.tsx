/*
 * Lets staff edit a week of opening hours and hands the result to the `onSave` function from the
 * route params. `TimePicker` keeps the week on display and reports changes to `edited`, which
 * stays undefined until the first one. So that one value tells both what to save and whether
 * leaving needs a confirmation.
 */
import {type Ref, useState} from 'react';
import {StyleSheet} from 'react-native';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import type {EditedSlot} from '@/shared/workingHours/editedSlots';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {TimePicker} from './TimePicker';

type Params = {
  times?: EditedSlot[];
  /** Called with the whole week. */
  onSave: (times: EditedSlot[]) => unknown;
  /** With this ref, the caller closes the screen once the week is saved. */
  confirmBack?: Ref<BackGuardHandle>;
};

/** Edits the opening hours of a week. The caller saves them. */
const OpeningTimePicker: Screen<Params> = ({route}) => {
  // A deep link brings no params, so `onSave` can be missing in spite of its type.
  const {times = [], onSave, confirmBack: guard} = route.params ?? {};
  const hasSaveHandler = typeof onSave === 'function';
  useLeaveUnless(hasSaveHandler);
  const [edited, setEdited] = useState<EditedSlot[]>();
  // Without a change, `edited` is undefined and the week from the params is saved as it came.
  const [save, isSaving] = useOneAtATime(async () => hasSaveHandler && onSave(edited ?? times));
  // This return has to stay below the hooks, since React needs the same hooks in each render.
  if (!hasSaveHandler) return null;

  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <TimePicker time={times} onChange={setEdited} />
      </ScrollView>
      <ButtonBar onPress={() => save()} testID="timePicker_save" />
      <BackConfirmGuard ref={guard} enabled={edited !== undefined} />
      <Saving visible={isSaving} />
    </CustomSafeAreaView>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, padding: Space.S12},
});

export default OpeningTimePicker;

/*
 * Shows a draggable list and turns on a back guard while its order differs from the one the page
 * opened with. The parent owns the order and passes it in as `data`.
 */
import {type ComponentProps, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {useOneAtATime} from '@/base/useOneAtATime';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {DraggableList} from '@/ui/DraggableList';
import {Saving} from '@/ui/Saving';
import {Column, Gray} from '@/ui/tokens';

type Props<Item> = ComponentProps<typeof DraggableList<Item>> & {
  /** Saves the order. Returns true if it is saved: then the page closes. */
  onSave: () => boolean | Promise<boolean>;
  saveText?: string;
};

/** A page to sort a list by dragging, with a save button. */
export function SortPage<Item>({onSave, saveText, ...listProps}: Props<Item>) {
  const guard = useRef<BackGuardHandle>(null);
  const {data} = listProps;
  // Stays at the rows of the first render. They are compared by identity and position, so dragging
  // a row away and back turns the guard off again, while a row rebuilt as a new object counts as a
  // change.
  const [openedData] = useState(data);
  const [save, isSaving] = useOneAtATime(async () => {
    // After false the page stays open, with the order as dragged.
    if (await onSave()) guard.current?.back();
  });
  return (
    <CustomSafeAreaView style={styles.page} testID="sortPage">
      <BackConfirmGuard ref={guard} enabled={data.some((row, index) => row !== openedData[index])} />
      <Saving visible={isSaving} />
      <View style={styles.list}>
        <DraggableList testID="sortPage_list" {...listProps} />
      </View>
      <ButtonBar onPress={save} text={saveText} testID="sortPage_save" />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray[25]},
  list: {...Column.Form, flex: 1},
});

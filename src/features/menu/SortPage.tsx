import type {ComponentProps} from 'react';
import {StyleSheet, View} from 'react-native';

import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {DraggableList} from '@/ui/DraggableList';
import {Column, Gray} from '@/ui/tokens';

type Props<Item> = ComponentProps<typeof DraggableList<Item>> & {onSave: () => void; saveText?: string};

/** Rows to put in order by dragging, and the button that keeps the order. */
export const SortPage = <Item,>({onSave, saveText, ...list}: Props<Item>) => (
  <CustomSafeAreaView style={styles.page} testID="sortPage">
    <View style={styles.list}>
      <DraggableList testID="sortPage_list" {...list} />
    </View>
    <ButtonBar onPress={onSave} text={saveText} testID="sortPage_save" />
  </CustomSafeAreaView>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray[25]},
  list: {...Column.Form, flex: 1},
});

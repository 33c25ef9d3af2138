import type {ComponentProps} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {DraggableList} from '@/ui/DraggableList';
import {Gray, Space} from '@/ui/tokens';

type Props<Item> = ComponentProps<typeof DraggableList<Item>> & {onSave: () => void; saveText?: string};

/** Rows to put in order by dragging, and the button that keeps the order. */
export const SortPage = <Item,>({onSave, saveText, ...list}: Props<Item>) => (
  <CustomSafeAreaView style={styles.page} testID="sortPage">
    <View style={styles.list}>
      <DraggableList testID="sortPage_list" {...list} />
    </View>
    <View style={styles.bar}>
      <AppButton onPress={onSave} text={saveText} testID="sortPage_save" />
    </View>
  </CustomSafeAreaView>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray[25]},
  list: {flex: 1, alignSelf: 'center', width: '100%', maxWidth: 640},
  bar: {
    padding: Space.S16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
    backgroundColor: Gray.white,
  },
});

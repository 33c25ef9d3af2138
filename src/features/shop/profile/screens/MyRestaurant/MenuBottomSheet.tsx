import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

type Item<Id> = {id: Id; label: string; iconLeft?: ReactNode};

type Props<Id> = {
  visible: boolean;
  items: Item<Id>[];
  onSelect: (item: Item<Id>, position: number) => void;
  onDismiss: () => void;
};

/** A sheet of rows that lead on. */
export const MenuBottomSheet = <Id extends string>({visible, items, onSelect, onDismiss}: Props<Id>) => (
  <ModalBottomSheet onDismiss={onDismiss} visible={visible}>
    {items.map((item, position) => (
      <TouchableOpacity
        key={item.id}
        onPress={() => onSelect(item, position)}
        style={styles.row}
        testID={`menuBottomSheet_${item.id}`}
      >
        {item.iconLeft}
        <AppText fontSize="S16" style={styles.label}>
          {item.label}
        </AppText>
        <RightArrow />
      </TouchableOpacity>
    ))}
  </ModalBottomSheet>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    paddingVertical: Space.S16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Gray[150],
  },
  label: {flex: 1},
});

/*
 * Turns a list of items into pressable rows in a bottom sheet. It keeps no state: a press only
 * reports the item and its zero-based position, so the caller controls `visible`. Ids must be
 * unique, as they serve as React keys and in the test ids.
 */
import type {ReactNode} from 'react';

import {LinkRow} from '@/ui/LinkRow';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';

type Item<Id> = {id: Id; label: string; iconLeft?: ReactNode};

type Props<Id> = {
  visible: boolean;
  items: Item<Id>[];
  onSelect: (item: Item<Id>, position: number) => void;
  onDismiss: () => void;
};

/** A sheet with a list of links. */
export const MenuBottomSheet = <Id extends string>({visible, items, onSelect, onDismiss}: Props<Id>) => (
  <ModalBottomSheet onDismiss={onDismiss} visible={visible}>
    {items.map((item, position) => (
      <LinkRow
        key={item.id}
        icon={item.iconLeft}
        onPress={() => onSelect(item, position)}
        testID={`menuBottomSheet_${item.id}`}
        text={item.label}
      />
    ))}
  </ModalBottomSheet>
);

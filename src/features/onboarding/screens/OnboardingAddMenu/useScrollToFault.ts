/*
 * Gives a page the refs to attach and a function that scrolls to the top for a fault in any input
 * but the groups, or else to the groups' title.
 */
import {useRef} from 'react';
import type {View} from 'react-native';

import type {MenuGroup} from '@/shared/menu/state/menu';
import type {FlatList} from '@/ui/FlatList';
import type {Faults} from './firstItem';

/** Scrolls to an invalid input. The menu groups are far below the other inputs. */
export function useScrollToFault() {
  const list = useRef<FlatList<MenuGroup>>(null);
  const formTop = useRef<View>(null);
  const groupsTitle = useRef<View>(null);
  const scrollToFault = ({menuGroup, ...others}: Faults) => {
    const scrollTo = (offset: number) => list.current?.scrollToOffset({offset});
    // `y` counts from `formTop`, so that must be at the list's top.
    if (Object.values(others).includes(true)) scrollTo(0);
    else if (menuGroup && formTop.current) groupsTitle.current?.measureLayout(formTop.current, (_x, y) => scrollTo(y));
  };
  return {list, formTop, groupsTitle, scrollToFault};
}

import type {Ref} from 'react';
import {type FlatListProps, FlatList as PlainFlatList} from 'react-native';

import {ScrollView} from './ScrollView';

export type FlatList<Item> = PlainFlatList<Item>;

/** Scrolls as pages do. */
export const FlatList = <Item,>(props: FlatListProps<Item> & {ref?: Ref<PlainFlatList<Item>>}) => (
  <PlainFlatList renderScrollComponent={scroll => <ScrollView {...scroll} />} {...props} />
);

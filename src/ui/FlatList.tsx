import type {Ref} from 'react';
import {type FlatListProps, FlatList as PlainFlatList} from 'react-native';

import {ScrollView} from './ScrollView';
import {useRowsInPlace} from './useRowsInPlace';

export type FlatList<Item> = PlainFlatList<Item>;

/** Scrolls as pages do. */
export const FlatList = <Item,>({renderItem, ...props}: FlatListProps<Item> & {ref?: Ref<PlainFlatList<Item>>}) => (
  <PlainFlatList
    renderScrollComponent={scroll => <ScrollView {...scroll} />}
    renderItem={useRowsInPlace(renderItem)}
    {...props}
  />
);

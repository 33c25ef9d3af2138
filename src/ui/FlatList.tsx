import type {Ref} from 'react';
import {type FlatListProps, FlatList as PlainFlatList, StyleSheet} from 'react-native';

import {ScrollView} from './ScrollView';
import {useSafeRenderItem} from './useSafeRenderItem';

export type FlatList<Item> = PlainFlatList<Item>;

/**
 * React Native's `FlatList` for pages: one broken row doesn't break the others, and the end has room for notices.
 * `ListEmptyComponent` gets the full height.
 */
export const FlatList = <Item,>({
  contentContainerStyle,
  renderItem,
  ...props
}: FlatListProps<Item> & {ref?: Ref<PlainFlatList<Item>>}) => (
  <PlainFlatList
    contentContainerStyle={[styles.content, contentContainerStyle]}
    renderScrollComponent={scroll => <ScrollView {...scroll} />}
    renderItem={useSafeRenderItem(renderItem)}
    {...props}
  />
);

const styles = StyleSheet.create({content: {flexGrow: 1}});

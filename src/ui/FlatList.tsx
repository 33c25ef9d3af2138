import {type Ref, useCallback} from 'react';
import {type FlatListProps, type ListRenderItemInfo, FlatList as PlainFlatList} from 'react-native';

import {ScrollView} from './ScrollView';
import {PressSubject} from './useAimedPress';

export type FlatList<Item> = PlainFlatList<Item>;

/** Scrolls as pages do. A row that has moved under the finger takes no press. */
export function FlatList<Item>({renderItem, ...props}: FlatListProps<Item> & {ref?: Ref<PlainFlatList<Item>>}) {
  const renderRow = useCallback(
    (row: ListRenderItemInfo<Item>) => <PressSubject value={row.index}>{renderItem?.(row)}</PressSubject>,
    [renderItem],
  );
  return (
    <PlainFlatList renderScrollComponent={scroll => <ScrollView {...scroll} />} renderItem={renderRow} {...props} />
  );
}

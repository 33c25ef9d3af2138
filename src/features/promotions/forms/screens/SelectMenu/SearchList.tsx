import {useSearchListProps} from '@/shared/menu/useSearchListProps';
import {useAppSelector} from '@/store/hooks';
import {LongList} from '@/ui/LongList';
import {type PickerItem, useItemFilter} from './filters';
import {MenuItem, type PickerListProps} from './MenuItem';

type Props = PickerListProps & {isSearching: boolean};

const noItems: PickerItem[] = [];

/** The results of the search on the server. */
export function SearchList({restaurantId, isSearching, ...rowProps}: Props) {
  const {data, ...list} = useSearchListProps({restaurantId, isSearching});
  const hasMore = useAppSelector(({searchMenuItems}) => Boolean(searchMenuItems.nextGroup));
  const toShownItem = useItemFilter(rowProps);
  return (
    <LongList
      {...list}
      // If the filters hide all results, pass an empty list, so that the page says that nothing was found.
      // - Wait for the last page of results, since an empty list loads no further pages.
      // - Always pass the same array, since `LongList` would load again with a new one.
      data={hasMore || data.some(toShownItem) ? data : noItems}
      keyExtractor={(_, index) => String(index)}
      renderItem={({item}) => <MenuItem {...rowProps} data={item} />}
      testID="selectMenu_results"
    />
  );
}

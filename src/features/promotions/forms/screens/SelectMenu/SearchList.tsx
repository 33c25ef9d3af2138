import {useSearchListProps} from '@/shared/menu/useSearchListProps';
import {useAppSelector} from '@/store/hooks';
import {LongList} from '@/ui/LongList';
import {type PickedItem, useItemFilter} from './filters';
import {type ListProps, MenuItem} from './MenuItem';

type Props = ListProps & {isSearching: boolean};

const noItems: PickedItem[] = [];

/** What the server finds for the text. */
export function SearchList({restaurantId, isSearching, ...row}: Props) {
  const {data, ...list} = useSearchListProps({restaurantId, isSearching});
  const hasMore = useAppSelector(({searchMenuItems}) => Boolean(searchMenuItems.nextGroup));
  const itemFilter = useItemFilter(row);
  return (
    <LongList
      {...list}
      // Where all are left out it says that there is nothing, but not before the last page: an empty list asks for none.
      // With another array at each drawing it would ask for its next page without end.
      data={hasMore || data.some(itemFilter) ? data : noItems}
      keyExtractor={(_, index) => String(index)}
      renderItem={({item}) => <MenuItem {...row} data={item} />}
      testID="selectMenu_results"
    />
  );
}

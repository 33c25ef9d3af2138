import {useSearchResults} from '@/shared/menu/useSearchResults';
import {LongList} from '@/ui/LongList';
import {type ListProps, MenuItem} from './MenuItem';

type Props = ListProps & {isSearching: boolean};

/** What the server finds for the text. */
export function SearchList({restaurantId, isSearching, ...row}: Props) {
  return (
    <LongList
      {...useSearchResults({restaurantId, isSearching})}
      keyExtractor={(_, index) => String(index)}
      renderItem={({item}) => <MenuItem {...row} data={item} />}
      testID="selectMenu_results"
    />
  );
}

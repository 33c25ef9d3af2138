/*
 * Lists the shop's categories from the store, sorted by popularity or name, and reports what the
 * user chooses. The choice lives in local state and reaches the caller only through `onChange`,
 * which the route must supply. A press either ends the screen with one id or adds to or removes
 * from the chosen ids, up to a limit. Nothing is loaded or saved here: the caller may pass
 * `reload`, which the empty list offers as a retry.
 */
import {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {CATEGORIES_MAX} from '@/base/constants/limits';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {Icon} from '@/ui/Icon';
import {Radio} from '@/ui/Radio';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Orange, Radius, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {WaitingPage} from '@/ui/WaitingPage';

import {type BusinessCategories, categoryName} from '../../state/categories';

/** With `single`, the picker closes after one choice. Otherwise, `onChange` gets all chosen ids after every press. */
type Params = {categoryIds?: number[]; reload?: () => void} & (
  | {single: true; onChange: (id: number) => void}
  | {single?: false; onChange: (ids: number[]) => void}
);

type Category = BusinessCategories[number];
type SortOrder = 'popular' | 'name';

/**
 * A negative result puts `one` first. For counts of 5 and 9, `popular` gives 9 - 5 = 4, so the
 * category with 9 comes first. A missing count is treated as 0 and goes to the end.
 */
const comparisons: Record<SortOrder, (one: Category, other: Category) => number> = {
  popular: (one, other) => (other.count ?? 0) - (one.count ?? 0),
  name: (one, other) => (categoryName(one) < categoryName(other) ? -1 : 1),
};

type RowProps = {category: Category; isChosen: boolean; onPress: () => void};

/**
 * Categories without an icon address get a fork and spoon instead. The check mark shows the
 * choice, and `aria-selected` tells it to screen readers.
 */
const CategoryRow = ({category, isChosen, onPress}: RowProps) => (
  <TouchableOpacity
    aria-selected={isChosen}
    onPress={onPress}
    style={styles.row}
    testID={`categoryPicker_${category.id}`}
  >
    <View style={styles.picture}>
      {category.icon ? (
        <Image source={{uri: category.icon}} style={styles.image} />
      ) : (
        <Icon name="SpoonFork" width={24} height={24} color={Gray[400]} />
      )}
    </View>
    <AppText fontSize="S16" style={styles.name}>
      {categoryName(category)}
    </AppText>
    {isChosen && <Icon name="CheckCircle" width={24} height={24} color={Orange[600]} />}
  </TouchableOpacity>
);

/** Chooses categories for the shop. The caller loads the list, and saves the choice. */
const CategoryPicker: Screen<Params> = ({route: {params}}) => {
  // A deep link can open the screen without a function in its params, so the type of `params` does
  // not guarantee one.
  const hasChangeHandler = typeof params?.onChange === 'function';
  useLeaveUnless(hasChangeHandler);
  const leave = useLeaveScreen();
  const {value: categories, isFetching} = useAppSelector(state => state.categories);
  const [sortOrder, setSortOrder] = useState<SortOrder>('popular');
  // The ids from the route are only the starting value. Later changes to the params do not alter
  // the choice.
  const [chosen, setChosen] = useState(params?.categoryIds ?? []);
  // Has to stay below the hooks, because React needs the same hooks in the same order on every
  // render. The screen stays blank until it is left.
  if (!hasChangeHandler) return null;

  const press = (id: number) => {
    if (params.single) {
      // Leaves first, so a screen that the caller opens in `onChange` is not the one that gets
      // closed.
      leave();
      params.onChange(id);
      return;
    }
    const isChosen = chosen.includes(id);
    // The limit blocks only additions, so a chosen category can always be removed. With a limit of
    // two and [1, 2] chosen, a press on 3 does nothing, a press on 1 gives [2], and then 3 gives
    // [2, 3].
    if (!isChosen && chosen.length >= CATEGORIES_MAX) return;
    const next = isChosen ? chosen.filter(one => one !== id) : [...chosen, id];
    setChosen(next);
    // Passes `next`, since `chosen` keeps its old value until the next render.
    params.onChange(next);
  };

  // `sort` works in place, so the list is copied first to leave the array in the store unchanged.
  // `extraData` makes the list draw its rows again when only the choice has changed.
  return (
    <CustomSafeAreaView style={styles.screen}>
      <FlatList
        contentContainerStyle={styles.page}
        data={[...categories].sort(comparisons[sortOrder])}
        extraData={chosen}
        keyExtractor={({id}) => String(id)}
        // The platform always has categories. An empty list means that loading has failed.
        ListEmptyComponent={<WaitingPage hasFailed={!isFetching} retry={params.reload} />}
        ListHeaderComponent={
          <View role="radiogroup" style={styles.sorting}>
            <Radio
              active={sortOrder === 'popular'}
              onActive={() => setSortOrder('popular')}
              style={styles.sortOption}
              testID="categoryPicker_popular"
              text={t('my_restaurant.sort_popularity')}
            />
            <Radio
              active={sortOrder === 'name'}
              onActive={() => setSortOrder('name')}
              style={styles.sortOption}
              testID="categoryPicker_name"
              text={t('my_restaurant.sort_name')}
            />
          </View>
        }
        renderItem={({item}) => (
          <CategoryRow category={item} isChosen={chosen.includes(item.id)} onPress={() => press(item.id)} />
        )}
      />
    </CustomSafeAreaView>
  );
};

/**
 * `image` needs its own size, because React Native does not take the size of a remote picture from
 * the file. It matches the 44 of `picture`, whose hidden overflow rounds the corners.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, paddingHorizontal: Space.S16},
  sorting: {flexDirection: 'row', gap: Space.S16, paddingVertical: Space.S16},
  sortOption: {flex: 1},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    paddingVertical: Space.S8,
    borderTopWidth: 1,
    borderTopColor: Gray[75],
  },
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderRadius: Radius.R8,
    overflow: 'hidden',
    backgroundColor: Gray[25],
  },
  image: {width: 44, height: 44},
  name: {flex: 1},
});

export default CategoryPicker;

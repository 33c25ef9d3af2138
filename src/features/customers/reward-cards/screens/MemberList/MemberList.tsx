/*
 * Lists the members of the managed shop, with a search field that slides away while scrolling.
 * Pages of members are loaded into the `crmMember` state, and `useMemberSearch` filters them on
 * the device, so the list shows `found` rather than all the loaded cards. Scrolling and searching
 * load further pages through the same `onEndReached`. A change of shop mounts everything anew,
 * which clears the state and starts a new load.
 */
import {useLayoutEffect} from 'react';
import {Animated, StyleSheet, View} from 'react-native';

import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {SearchField} from '@/ui/SearchField';
import {Column, Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {WaitingPage} from '@/ui/WaitingPage';

import {actionsCRMMember} from '../../operations/crmMember';
import {EmptyCardPicture} from '../../pictures';
import {eventCrmMember} from '../../state/crmMember';
import {ColumnTitles, MemberRow} from './MemberRow';
import {useHidingBar} from './useHidingBar';
import {useMemberSearch} from './useMemberSearch';

function Members({businessId}: {businessId?: string}) {
  const dispatch = useAppDispatch();
  const {member: cards, crmMemberFetching: isFetching, nextMember} = useAppSelector(({crmMember}) => crmMember.value);
  // True when no request is running and no further page is known. Until then, a search without a
  // match may still find someone on a later page.
  const areAllLoaded = !isFetching && !nextMember;
  const {translateY, onScroll} = useHidingBar();

  // Has no dependency on `businessId`, since the key on `Members` already causes a new mount, and
  // thus a new load, when the id changes.
  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (businessId) await dispatch(actionsCRMMember.getMembers(businessId));
  });
  // Clears the members of the last visit, which may belong to another shop. A layout effect runs before the effect of
  // `useLoad`.
  useLayoutEffect(() => {
    // The rows and the value for the next page are reset together, so that no further page of the
    // old list can be added to the new one.
    dispatch(eventCrmMember.getMember([]));
    dispatch(eventCrmMember.setNextMember());
  }, [dispatch]);
  const nextPageProps = useNextPageProps(cards, async () => {
    if (businessId) await dispatch(actionsCRMMember.loadMoreMembers(businessId));
  });

  const {found, searchText, setSearchText} = useMemberSearch(cards, nextPageProps.onEndReached);

  // Tests the loaded cards and not the search results. Otherwise a search without a match would
  // remove the search field, and the text could not be corrected.
  if (cards.length === 0) {
    // Without an id nothing is requested, so an empty list doesn't mean that the shop has no
    // members. The page waits instead.
    if (isLoading || !businessId) return <WaitingPage />;
    if (hasFailed) return <WaitingPage hasFailed retry={load} />;
    return <EmptyList picture={<EmptyCardPicture />} text={t('member.nomember')} />;
  }
  // The bar comes after the list, so it is drawn on top of it. The index 0 in
  // `stickyHeaderIndices` is the header with the column titles, which stays in view while the rows
  // scroll.
  return (
    <View style={styles.page}>
      <FlatList
        contentContainerStyle={styles.list}
        data={found}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({gid}) => gid}
        ListEmptyComponent={
          areAllLoaded ? <EmptyList picture={<EmptyCardPicture />} text={t('member.nomember')} /> : null
        }
        ListHeaderComponent={ColumnTitles}
        onScroll={onScroll}
        renderItem={({item, index}) => <MemberRow card={item} isEven={index % 2 === 0} />}
        scrollEventThrottle={16}
        stickyHeaderIndices={[0]}
        testID="memberList_list"
        windowSize={5}
        {...nextPageProps}
      />
      <Animated.View style={[styles.bar, {transform: [{translateY}]}]}>
        <SearchField
          onChangeText={setSearchText}
          placeholder={t('member.placeholder')}
          testID="memberList_search"
          value={searchText}
        />
      </Animated.View>
    </View>
  );
}

/**
 * The key also resets the search text and the position of the bar when the shop changes.
 */
export default function MemberList() {
  const businessId = useShopIfManaged()?.businessInformation.publicId;
  return (
    <CustomSafeAreaView style={styles.screen}>
      <Members key={businessId} businessId={businessId} />
    </CustomSafeAreaView>
  );
}

/**
 * Height of the search bar. The list starts with a padding of 60 - 2 = 58, so its top lies 2
 * pixels under the bar. `useHidingBar` moves the bar up by 70, which must stay at least this
 * height to hide it completely.
 */
const BAR = 60;

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.List, flex: 1, overflow: 'hidden'},
  list: {paddingTop: BAR - 2},
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: BAR,
    paddingHorizontal: Space.S16,
    paddingTop: Space.S8,
    backgroundColor: Gray.white,
  },
});

import {useEffect, useEffectEvent, useLayoutEffect, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {RightArrow} from '@/ui/RightArrow';
import {SearchField} from '@/ui/SearchField';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {WaitingPage} from '@/ui/WaitingPage';

import {actionsCRMMember} from '../../operations/crmMember';
import {EmptyCardPicture} from '../../pictures';
import {eventCrmMember} from '../../state/crmMember';
import {filterMembers} from './filterMembers';
import {useHidingBar} from './useHidingBar';

/** A search loads more members until it has found this many: more than fit on any screen. */
const SCREENFUL = 30;

const ColumnTitles = () => (
  <View style={[styles.row, styles.titles]}>
    <AppText fontWeight="Bold" style={styles.phone}>
      {t('member.phone')}
    </AppText>
    <AppText fontWeight="Bold" style={styles.name}>
      {t('member.name')}
    </AppText>
    <AppText fontWeight="Bold">{t('member.point')}</AppText>
    <View style={styles.arrow} />
  </View>
);

const Member = ({card, isEven}: {card: CrmCardFieldsFragment; isEven: boolean}) => (
  <TouchableOpacity
    onPress={() => navigate('memberDetail', {memberDetail: card})}
    style={[styles.row, isEven && styles.even]}
    testID={`member_${card.gid}`}
  >
    <AppText style={styles.phone}>{formatPhoneNumberDisplay(card.phoneNumber.number)}</AppText>
    <AppText numberOfLines={1} style={styles.name}>
      {card.member?.name}
    </AppText>
    <AppText>{formatNumber(card.point, '0,0')}</AppText>
    <View style={styles.arrow}>
      <RightArrow />
    </View>
  </TouchableOpacity>
);

function Members({businessId}: {businessId?: string}) {
  const dispatch = useAppDispatch();
  const {member: cards, crmMemberFetching: isFetching} = useAppSelector(({crmMember}) => crmMember.value);
  const [searchText, setSearchText] = useState('');
  const {translateY, onScroll} = useHidingBar();

  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (businessId) await dispatch(actionsCRMMember.getMembers(businessId));
  });
  // Clears the members of the last visit, which may belong to another shop.
  useLayoutEffect(() => {
    dispatch(eventCrmMember.getMember([]));
    dispatch(eventCrmMember.setNextMember());
  }, [dispatch]);
  const nextPageProps = useNextPageProps(cards, async () => {
    if (businessId) await dispatch(actionsCRMMember.loadMoreMembers(businessId));
  });

  const found = filterMembers(cards, searchText);
  const loadMoreForSearch = useEffectEvent(() => {
    if (searchText && found.length < SCREENFUL) nextPageProps.onEndReached();
  });
  // The list only loads more when its height changes. A page without a match doesn't change it, so the search continues
  // here.
  useEffect(() => loadMoreForSearch(), [cards, searchText]);

  if (cards.length === 0) {
    if (isLoading || !businessId) return <WaitingPage />;
    if (hasFailed) return <WaitingPage hasFailed retry={load} />;
    return <EmptyList picture={<EmptyCardPicture />} text={t('member.nomember')} />;
  }
  return (
    <View style={styles.page}>
      <FlatList
        contentContainerStyle={styles.list}
        data={found}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({gid}) => gid}
        ListEmptyComponent={
          isFetching ? null : <EmptyList picture={<EmptyCardPicture />} text={t('member.nomember')} />
        }
        ListHeaderComponent={ColumnTitles}
        onScroll={onScroll}
        renderItem={({item, index}) => <Member card={item} isEven={index % 2 === 0} />}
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

export default function MemberList() {
  const businessId = useShopIfManaged()?.businessInformation.publicId;
  return (
    <CustomSafeAreaView style={styles.screen}>
      <Members key={businessId} businessId={businessId} />
    </CustomSafeAreaView>
  );
}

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
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 48,
    paddingHorizontal: Space.S16,
    backgroundColor: Gray.white,
  },
  titles: {borderBottomWidth: 1, borderColor: Gray[100]},
  even: {backgroundColor: Gray[25]},
  phone: {width: 110},
  name: {flex: 1},
  arrow: {alignItems: 'flex-end', width: 12},
});

/*
 * Shows one member's card and, below it, a list of point changes that grows page by page. The card
 * arrives complete in the route's params, while the history is loaded into the `crmMember` state
 * and read back from there. That state outlives the page, so it is emptied on mount, before the
 * first load fills it. Without a card in the params, nothing is rendered and `useLeaveUnless` gets
 * false.
 */
import {useLayoutEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {CrmCardFieldsFragment, CrmPointHistoryFieldsFragment} from '@/services/graphql/types.generated';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {EmptyList} from '@/ui/EmptyList';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {Column, Gray, Green, Red, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {actionsCRMMember} from '../../operations/crmMember';
import {EmptyCardPicture} from '../../pictures';
import {eventCrmMember} from '../../state/crmMember';
import {MemberHeader} from './MemberHeader';

/**
 * The kind `UNKNOWN` is shown as it is, without a translation. Any other kind falls back to its
 * raw name if it has no translated text.
 */
const kindText = (kind: CrmPointHistoryFieldsFragment['pointHistoryType']) =>
  kind === 'UNKNOWN' ? kind : t(`member.crmPointHistoryType.${kind}`, {defaultValue: kind});

/**
 * A change of 0 points counts as a gain and is green. Only negative numbers are red.
 */
const Entry = ({entry, isEven}: {entry: CrmPointHistoryFieldsFragment; isEven: boolean}) => (
  <View style={[styles.entry, isEven && styles.even]}>
    <AppText>{dateLib(entry.creationTime).format('DD/MM/YYYY HH:mm')}</AppText>
    <AppText style={styles.kind}>{kindText(entry.pointHistoryType)}</AppText>
    <AppText color={entry.point >= 0 ? Green[700] : Red[600]}>{formatNumber(entry.point, '0,0')}</AppText>
  </View>
);

function Member({card}: {card: CrmCardFieldsFragment}) {
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.businessInformation.publicId;
  const {memberHistory} = useAppSelector(({crmMember}) => crmMember.value);
  const {number} = card.phoneNumber;

  // Without a `businessId` the load ends at once and requests nothing. The id is a dependency, so
  // that the history is loaded for the current shop. The same `load` serves the retry button and
  // pulling down to refresh.
  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (businessId) await dispatch(actionsCRMMember.getMemberHistory(businessId, number));
  }, [businessId]);
  // Clears the history of the last member. A layout effect runs before the effect of `useLoad`.
  useLayoutEffect(() => {
    // Both parts must be reset together: the rows, and the value that is kept for the next page,
    // which would otherwise still belong to the last member.
    dispatch(eventCrmMember.getMemberHistory([]));
    dispatch(eventCrmMember.setNextMemberHistory());
  }, [dispatch]);
  const nextPageProps = useNextPageProps(memberHistory, async () => {
    if (businessId) await dispatch(actionsCRMMember.loadHistoryMore(businessId, number));
  });

  // The card is the header of the list, so it scrolls with the history and stays visible while
  // there are no rows. Entries are keyed by their position, which works because a row keeps no
  // state of its own.
  return (
    <FlatList
      contentContainerStyle={styles.list}
      data={memberHistory}
      keyExtractor={(_, index) => String(index)}
      ListEmptyComponent={
        <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
          <EmptyList picture={<EmptyCardPicture />} text={t('member.nohistory')} />
        </NoRows>
      }
      ListHeaderComponent={<MemberHeader card={card} />}
      refreshControl={<FocusAwareRefreshControl onRefresh={load} />}
      renderItem={({item, index}) => <Entry entry={item} isEven={index % 2 === 0} />}
      testID="memberDetail_history"
      windowSize={5}
      {...nextPageProps}
    />
  );
}

/** A member's card, with the history of its points. */
const MemberDetail: Screen<{memberDetail?: CrmCardFieldsFragment} | undefined> = ({route: {params}}) => {
  // The params may hold something other than the declared type, for example text if the page is
  // opened by a link. A null passes the `typeof` test, but is caught by the truth checks below.
  const card = typeof params?.memberDetail === 'object' ? params.memberDetail : undefined;
  useLeaveUnless(Boolean(card));
  // The key mounts `Member` anew for another card. Its layout effect runs on mount, so without the
  // key the history of the previous member would not be cleared.
  return <CustomSafeAreaView style={styles.screen}>{card && <Member key={card.gid} card={card} />}</CustomSafeAreaView>;
};

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  list: Column.Form,
  kind: {flex: 1},
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 44,
    paddingHorizontal: Space.S16,
  },
  even: {backgroundColor: Gray[25]},
});

export default MemberDetail;

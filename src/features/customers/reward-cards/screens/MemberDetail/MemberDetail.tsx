import {useLayoutEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {formatPhoneNumberDisplay} from '@/base/phone';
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

import {Points} from '../../components/Points';
import {actionsCRMMember} from '../../operations/crmMember';
import {EmptyCardPicture} from '../../pictures';
import {eventCrmMember} from '../../state/crmMember';

const dateText = (date?: string | number | null) => (date ? dateLib(date).format('DD/MM/YYYY') : '-');

const genderText = (gender?: string | null) =>
  t(`member.gender_enum.${gender === 'MALE' || gender === 'FEMALE' ? gender : 'UNKNOWN'}`);

const Profile = ({card: {member, phoneNumber, point}}: {card: CrmCardFieldsFragment}) => (
  <View>
    <AppText fontSize="S18" fontWeight="Bold">
      {member?.name || '-'}
      <AppText color={Gray[550]} fontSize="S16">{` (${formatPhoneNumberDisplay(phoneNumber.number)})`}</AppText>
    </AppText>
    <AppText color={Gray[550]}>
      {t('member.detail.birthdate', {date: dateText(member?.birthDate)}) + genderText(member?.gender)}
    </AppText>
    <Points point={point} />
  </View>
);

const Fact = ({name, text}: {name: string; text: string}) => (
  <View style={styles.fact}>
    <AppText color={Gray[550]} style={styles.grows}>
      {name}
    </AppText>
    <AppText>{text}</AppText>
  </View>
);

const Header = ({card}: {card: CrmCardFieldsFragment}) => (
  <View style={styles.header}>
    <Profile card={card} />
    <View>
      <Fact name={t('member.detail.since')} text={dateText(card.creationTime)} />
      <Fact name={t('member.detail.lastVisit')} text={dateText(card.latestVisitTime)} />
    </View>
    <AppText fontSize="S16" fontWeight="Bold" role="heading">
      {t('member.detail.history')}
    </AppText>
  </View>
);

const kindText = (kind: CrmPointHistoryFieldsFragment['pointHistoryType']) =>
  kind === 'UNKNOWN' ? kind : t(`member.crmPointHistoryType.${kind}`, {defaultValue: kind});

const Entry = ({entry, isEven}: {entry: CrmPointHistoryFieldsFragment; isEven: boolean}) => (
  <View style={[styles.entry, isEven && styles.even]}>
    <AppText>{dateLib(entry.creationTime).format('DD/MM/YYYY HH:mm')}</AppText>
    <AppText style={styles.grows}>{kindText(entry.pointHistoryType)}</AppText>
    <AppText color={entry.point >= 0 ? Green[700] : Red[600]}>{formatNumber(entry.point, '0,0')}</AppText>
  </View>
);

function Member({card}: {card: CrmCardFieldsFragment}) {
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.businessInformation.publicId;
  const {memberHistory} = useAppSelector(({crmMember}) => crmMember.value);
  const {number} = card.phoneNumber;

  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (businessId) await dispatch(actionsCRMMember.getMemberHistory(businessId, number));
  }, [businessId]);
  // Clears the history of the last member.
  useLayoutEffect(() => {
    dispatch(eventCrmMember.getMemberHistory([]));
    dispatch(eventCrmMember.setNextMemberHistory());
  }, [dispatch]);
  const nextPageProps = useNextPageProps(memberHistory, async () => {
    if (businessId) await dispatch(actionsCRMMember.loadHistoryMore(businessId, number));
  });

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
      ListHeaderComponent={<Header card={card} />}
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
  const card = typeof params?.memberDetail === 'object' ? params.memberDetail : undefined;
  useLeaveUnless(Boolean(card));
  return <CustomSafeAreaView style={styles.screen}>{card && <Member key={card.gid} card={card} />}</CustomSafeAreaView>;
};

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  list: Column.Form,
  header: {gap: Space.S16, padding: Space.S16},
  fact: {flexDirection: 'row', gap: Space.S8},
  grows: {flex: 1},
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

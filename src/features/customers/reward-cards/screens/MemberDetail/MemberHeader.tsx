/*
 * Renders the top of the member page from the card alone, without reading the store or loading
 * anything. Missing data is expected: the small text helpers turn absent dates and genders into a
 * placeholder or a general text, so the layout stays the same for a member without a profile.
 */
import {StyleSheet, View} from 'react-native';

import {formatPhoneNumberDisplay} from '@/base/phone';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {Points} from '../../components/Points';

/**
 * Null, undefined, an empty text and 0 all give "-", so a timestamp of 0 is not shown as a date.
 */
const dateText = (date?: string | number | null) => (date ? dateLib(date).format('DD/MM/YYYY') : '-');

/**
 * Only the two listed values have their own text. Null, a missing gender and any other value use
 * the text for `UNKNOWN`, so no translation key is built from an unexpected value.
 */
const genderText = (gender?: string | null) =>
  t(`member.gender_enum.${gender === 'MALE' || gender === 'FEMALE' ? gender : 'UNKNOWN'}`);

/** The member's profile and visits, and the title of the point history below. */
export const MemberHeader = ({card}: {card: CrmCardFieldsFragment}) => (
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

/**
 * `member` can be missing while the phone number and the points belong to the card itself, so
 * these are shown in any case. An empty name also becomes "-".
 */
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

/**
 * The name takes all the free width, which pushes the text to the right edge.
 */
const Fact = ({name, text}: {name: string; text: string}) => (
  <View style={styles.fact}>
    <AppText color={Gray[550]} style={styles.grows}>
      {name}
    </AppText>
    <AppText>{text}</AppText>
  </View>
);

const styles = StyleSheet.create({
  header: {gap: Space.S16, padding: Space.S16},
  fact: {flexDirection: 'row', gap: Space.S8},
  grows: {flex: 1},
});

/*
 * Draws the table of members: a line of column titles and one pressable line for each member. Both
 * use the same column styles, so a width changed there moves the titles and the values together.
 * Pressing a member opens the detail page.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {AppText} from '@/ui/AppText';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

/**
 * The empty view at the end takes the place of the arrow in the member rows and keeps the columns
 * aligned.
 */
export const ColumnTitles = () => (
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

/**
 * Passes the whole card to the detail page, which shows it without loading it again. A member
 * without a name leaves the column empty, but its width remains.
 */
export const MemberRow = ({card, isEven}: {card: CrmCardFieldsFragment; isEven: boolean}) => (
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

/**
 * The white background matters for the titles: they stick to the top, and rows passing beneath
 * would show through.
 */
const styles = StyleSheet.create({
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

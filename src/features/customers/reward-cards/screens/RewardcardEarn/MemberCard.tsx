/*
 * Draws a pressable summary of one reward card: the member's name, the phone number with the
 * sign-up date, and the points. Everything comes from the `card` prop, and a press hands that same
 * object to the `memberDetail` route. The component keeps no state and fetches nothing, so it is
 * only as fresh as the card it is given.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {formatPhoneNumberDisplay} from '@/base/phone';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {CrmCardFieldsFragment} from '@/services/graphql/types.generated';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {Points} from '../../components/Points';

/**
 * Brings its own leading separator, so a card without `creationTime` adds nothing and the line
 * ends at the phone number. A card made on 5 March 2024 adds the label and "05/03/2024".
 */
const sinceText = ({creationTime}: CrmCardFieldsFragment) =>
  creationTime ? ` | ${t('rewardCard.member_since')} ${dateLib(creationTime).format('DD/MM/YYYY')}` : '';

/** The member at the counter. A press opens the history of the card. */
export const MemberCard = ({card}: {card: CrmCardFieldsFragment}) => (
  <TouchableOpacity
    onPress={() => navigate('memberDetail', {memberDetail: card})}
    style={styles.card}
    testID="rewardcardEarn_member"
  >
    <View style={styles.texts}>
      <View style={styles.name}>
        <AppText fontSize="S18" fontWeight="Bold" style={styles.shrinks}>
          {card.member?.name || '-'}
        </AppText>
        <RightArrow />
      </View>
      <AppText color={Gray[550]}>{formatPhoneNumberDisplay(card.phoneNumber.number) + sinceText(card)}</AppText>
      <Points point={card.point} />
    </View>
    <Icon name="Gift" color={Orange[300]} width={56} height={56} />
  </TouchableOpacity>
);

/**
 * `flexShrink` is 0 by default in React Native. Without `shrinks`, a long name would push the
 * arrow out of the row.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S16,
    borderWidth: 1,
    borderColor: Orange[100],
    borderRadius: Radius.R12,
    backgroundColor: Orange[10],
  },
  texts: {flex: 1, gap: Space.S4},
  name: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  shrinks: {flexShrink: 1},
});

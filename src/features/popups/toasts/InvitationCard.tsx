/*
 * Lays out the card that the campaign and QR box invitations share. The caller supplies the texts,
 * the picture and both answers. The card holds no state and doesn't hide itself after a press, so
 * an `onPress` has to change whatever makes the caller render it.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {preventTapThrough} from '@/ui/guardUncovered';
import {noticeCard} from '@/ui/noticeCard';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

type Answer = {text: string; onPress: () => void};
type Props = {
  picture: ReactNode;
  title: string;
  description: string;
  descriptionLines?: number;
  later: Answer;
  accept: Answer;
  testID: string;
};

/**
 * Wraps the handler in `preventTapThrough` here, so callers pass plain functions. Only the text
 * colour sets the main answer apart.
 */
const Button = ({text, onPress, isMain = false}: Answer & {isMain?: boolean}) => (
  <TouchableOpacity onPress={preventTapThrough(onPress)} style={styles.button}>
    <AppText color={isMain ? Orange[600] : Gray[550]} fontWeight="Medium">
      {text}
    </AppText>
  </TouchableOpacity>
);

/** An offer with a picture and two buttons. On narrow screens, the buttons are below the text. */
export const InvitationCard = ({picture, title, description, descriptionLines = 1, later, accept, testID}: Props) => (
  <View style={[noticeCard, styles.card]} testID={testID}>
    <View style={styles.offer}>
      {picture}
      <View style={styles.texts}>
        <AppText fontWeight="Medium" numberOfLines={2}>
          {title}
        </AppText>
        <AppText color={Gray[550]} fontSize="S12" numberOfLines={descriptionLines}>
          {description}
        </AppText>
      </View>
    </View>
    <View style={styles.answers}>
      <Button {...later} />
      <Button {...accept} isMain />
    </View>
  </View>
);

/**
 * Wrapping comes from the flex layout alone, without measuring the screen. With buttons 140 wide,
 * the offer's basis of 280 already needs 420 before gap and padding, so on a card 400 wide the
 * buttons move down. There, `marginLeft: 'auto'` keeps them at the right edge.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: Space.S16,
    paddingTop: Space.S12,
    paddingHorizontal: Space.S12,
    borderWidth: 1,
    borderColor: Gray[100],
    backgroundColor: Gray.white,
  },
  // Must not shrink. Otherwise phones shrink the text instead of moving the buttons to the next line.
  offer: {
    flexDirection: 'row',
    flexGrow: 1,
    flexBasis: 280,
    gap: Space.S12,
    maxWidth: '100%',
    marginBottom: Space.S8,
  },
  texts: {flex: 1},
  answers: {flexDirection: 'row', alignItems: 'center', gap: Space.S24, marginLeft: 'auto'},
  button: {justifyContent: 'center', minHeight: 44},
});

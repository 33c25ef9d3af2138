/*
 * Renders one home pin as a button with an icon, a label of up to two lines and a mark in the
 * corner. The pin's record supplies the content and the action, while the remote badge is looked
 * up by the pin's id. That id also marks the badge as seen on a press, so both uses must keep the
 * same id.
 */
import {Image, StyleSheet, View, type ViewStyle} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Space} from '@/ui/tokens';

import {RemoteBadge} from '../badges/RemoteBadge';
import {markBadgeSeen, useRemoteBadge} from '../badges/remoteBadge';
import {useMaxFontSizeMultiplier} from '../fontScale';
import {cellWidth} from '../iconGrid';
import type {HomePinRecord} from './useHomePins';

/**
 * The fixed width keeps the columns aligned whatever the length of a label.
 */
export const pinCell: ViewStyle = {
  width: cellWidth,
  alignItems: 'center',
  gap: Space.S4,
  paddingHorizontal: Space.S2,
};

export function PinButton({pin}: {pin: HomePinRecord}) {
  const dispatch = useAppDispatch();
  const {id, icon, testID, text, onPress, warning, badge} = pin;
  const remoteBadge = useRemoteBadge(id);
  // Caps how far the system's font setting can enlarge the label, which has just two lines in a
  // cell of fixed width.
  const maxFontSizeMultiplier = useMaxFontSizeMultiplier();

  // Marking the badge runs in the background, and onPress follows at once.
  const open = () => {
    fireAndForget(dispatch(markBadgeSeen(id)));
    onPress();
  };
  // A warning hides both badges, and a remote badge hides the pin's own.
  return (
    <TouchableOpacity onPress={open} style={pinCell} testID={testID}>
      <View style={styles.disc}>
        {typeof icon === 'string' ? icon !== '' && <Image source={{uri: icon}} style={styles.picture} /> : icon}
      </View>
      <AppText
        fontSize="S12"
        color={Gray[550]}
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        numberOfLines={2}
        textAlign="center"
        testID={`${testID}_text`}
      >
        {text}
      </AppText>
      <View style={styles.corner}>
        {warning ||
          (remoteBadge ? (
            <RemoteBadge badge={remoteBadge} color={Green[500]} testID={`homepin_newBadge_${id}`} />
          ) : (
            badge
          ))}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  disc: {padding: Space.S6, borderRadius: 30, backgroundColor: Gray[25]},
  picture: {width: 48, height: 48},
  // The limit keeps the badge near the icon in the wide cells of a tablet.
  corner: {position: 'absolute', top: -Space.S4, alignItems: 'flex-end', width: '100%', maxWidth: 96},
});

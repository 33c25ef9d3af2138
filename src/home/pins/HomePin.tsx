/*
 * Draws the home's pins as a wrapping grid and refreshes the marketplace access when the home
 * gains focus. The records from useHomePins decide each cell: one with an onPress becomes a
 * button, and one without it becomes a blank cell that keeps the following pins in their columns.
 * Tooltips are rendered row by row, ahead of the pins they belong to. Pressing a pin marks its
 * remote badge as seen and then runs the pin's own action.
 */
import {useFocusEffect} from '@react-navigation/native';
import {Fragment, useCallback} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {actionsMarketplace} from '@/shared/marketplace/operations/marketplace';
import {usePermissions, useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Space} from '@/ui/tokens';

import {RemoteBadge} from '../badges/RemoteBadge';
import {markBadgeSeen, useRemoteBadge} from '../badges/remoteBadge';
import {cellWidth, columns} from '../iconGrid';
import {type HomePinRecord, useHomePins} from './useHomePins';

/** The ways from the home into the areas of the app. */
export function HomePin() {
  const pins = useHomePins();
  useFreshMarketplace();
  // A row starts where the index divides evenly by the number of columns. If there were 4 columns,
  // index 4 would start the second row, and its hints would get the pins 4 to 7. The last slice is
  // shorter when the row isn't full.
  return (
    <View style={styles.grid}>
      {pins.map((pin, index) => (
        <Fragment key={pin.id}>
          {index % columns === 0 && <RowHints pins={pins.slice(index, index + columns)} />}
          {'onPress' in pin ? <RowItem pin={pin} /> : <View style={styles.cell} />}
        </Fragment>
      ))}
    </View>
  );
}

/** Asks whether the shop may use the marketplace whenever the home comes to the front. */
function useFreshMarketplace() {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  // Reduced to a boolean, so that a new permission list with the same answer doesn't run the focus
  // effect again.
  const mayEnter = usePermissions().currentData.includes('MARKETPLACE_MARKETPLACE');
  // The callback has to be memoized: useFocusEffect runs again whenever it gets a new function
  // while the screen is focused, so an inline one would send a request on every render. With these
  // dependencies, a change of shop or permission also asks again.
  useFocusEffect(
    useCallback(() => {
      if (publicId && mayEnter) fireAndForget(dispatch(actionsMarketplace.showMarketplace()));
    }, [dispatch, publicId, mayEnter]),
  );
}

/** They stand above the row of their pins, and cover none of another. */
const RowHints = ({pins}: {pins: ReturnType<typeof useHomePins>}) =>
  pins.map((pin, column) => 'ToolTip' in pin && pin.ToolTip && <pin.ToolTip key={pin.id} column={column} />);

/**
 * One pressable cell. An icon given as a string is used as an image address, and an empty one
 * leaves the disc bare; other icons are rendered as they are. The corner holds one mark at most: a
 * warning comes first, then the remote badge, then the pin's own badge.
 */
function RowItem({pin}: {pin: HomePinRecord}) {
  const dispatch = useAppDispatch();
  const {id, icon, testID, text, onPress, warning, badge} = pin;
  const news = useRemoteBadge(id);

  const open = () => {
    // Not awaited, so the page opens without waiting for the badge to be marked.
    fireAndForget(dispatch(markBadgeSeen(id)));
    onPress();
  };
  return (
    <TouchableOpacity onPress={open} style={styles.cell} testID={testID}>
      <View style={styles.disc}>
        {typeof icon === 'string' ? icon !== '' && <Image source={{uri: icon}} style={styles.picture} /> : icon}
      </View>
      <AppText fontSize="S12" color={Gray[550]} numberOfLines={2} textAlign="center" testID={`${testID}_text`}>
        {text}
      </AppText>
      <View style={styles.corner}>
        {warning || (news ? <RemoteBadge badge={news} color={Green[500]} testID={`homepin_newBadge_${id}`} /> : badge)}
      </View>
    </TouchableOpacity>
  );
}

/**
 * The corner is positioned absolutely, so a badge that appears or goes doesn't move the icon or
 * the text.
 */
const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap', rowGap: Space.S16},
  cell: {width: cellWidth, alignItems: 'center', gap: Space.S4, paddingHorizontal: Space.S2},
  disc: {padding: Space.S6, borderRadius: 30, backgroundColor: Gray[25]},
  picture: {width: 48, height: 48},
  // Beside the icon, also in the wide cells of a tablet.
  corner: {position: 'absolute', top: -Space.S4, alignItems: 'flex-end', width: '100%', maxWidth: 96},
});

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
import {useMaxFontSizeMultiplier} from '../fontScale';
import {cellWidth, columns} from '../iconGrid';
import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {type HomePinRecord, useHomePins} from './useHomePins';

type Pins = ReturnType<typeof useHomePins>;

/** Returns the rows of pins as sections for `SteadyColumn`, and above each row its hints. */
export function useHomePinRows() {
  const pins = useHomePins();
  useMarketplaceLoad();
  // One more, so that a pin that loads late can begin a new row.
  const rowCount = Math.ceil(pins.length / columns) + 1;
  const rows = Array.from({length: rowCount}, (_, row) => pins.slice(row * columns, (row + 1) * columns));
  return rows.flatMap((pinsInRow, row) => [
    <PinHints key={`hints${row}`} isPassing pins={pinsInRow} />,
    <PinRow key={`pins${row}`} pins={pinsInRow} />,
  ]);
}

/** A row of its own, so that no hint covers a pin. `isPassing`: leaves no gap when the hints are gone. */
const PinHints = ({pins}: {pins: Pins; isPassing: true}) =>
  pins.map((pin, column) => 'ToolTip' in pin && pin.ToolTip && <pin.ToolTip key={pin.id} column={column} />);

const PinRow = ({pins}: {pins: Pins}) =>
  pins.length > 0 && (
    <View style={styles.row}>
      {pins.map(pin => ('onPress' in pin ? <Pin key={pin.id} pin={pin} /> : <View key={pin.id} style={styles.cell} />))}
    </View>
  );

/** Loads whether the shop can use the marketplace. */
function useMarketplaceLoad() {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const hasPermission = usePermissions().currentData.includes('MARKETPLACE_MARKETPLACE');
  useRefetchOnFocus(
    async () => publicId && hasPermission && dispatch(actionsMarketplace.showMarketplace()),
    [publicId, hasPermission],
  );
}

function Pin({pin}: {pin: HomePinRecord}) {
  const dispatch = useAppDispatch();
  const {id, icon, testID, text, onPress, warning, badge} = pin;
  const remoteBadge = useRemoteBadge(id);
  const maxFontSizeMultiplier = useMaxFontSizeMultiplier();

  const open = () => {
    fireAndForget(dispatch(markBadgeSeen(id)));
    onPress();
  };
  return (
    <TouchableOpacity onPress={open} style={styles.cell} testID={testID}>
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
  row: {flexDirection: 'row'},
  cell: {width: cellWidth, alignItems: 'center', gap: Space.S4, paddingHorizontal: Space.S2},
  disc: {padding: Space.S6, borderRadius: 30, backgroundColor: Gray[25]},
  picture: {width: 48, height: 48},
  // The limit keeps the badge near the icon in the wide cells of a tablet.
  corner: {position: 'absolute', top: -Space.S4, alignItems: 'flex-end', width: '100%', maxWidth: 96},
});

import {StyleSheet, View} from 'react-native';

import {actionsMarketplace} from '@/shared/marketplace/operations/marketplace';
import {usePermissions, useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';

import {columns} from '../iconGrid';
import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {PinButton, pinCell} from './PinButton';
import {useHomePins} from './useHomePins';

type Pins = ReturnType<typeof useHomePins>;

/** Returns the rows of pins as sections for `SteadyColumn`, and above each row its hints. */
export function useHomePinRows() {
  const pins = useHomePins();
  useMarketplaceLoad();
  // The last row is empty. Pins that load late can fill it.
  const rowCount = Math.ceil(pins.length / columns) + 1;
  const rows = Array.from({length: rowCount}, (_, row) => pins.slice(row * columns, (row + 1) * columns));
  return rows.flatMap((pinsInRow, row) => [
    <PinHints key={`hints${row}`} isPassing pins={pinsInRow} />,
    <PinRow key={`pins${row}`} pins={pinsInRow} />,
  ]);
}

/**
 * A row of its own, so that no hint covers a pin. `SteadyColumn` reads `isPassing`, and leaves no gap when the hints
 * are gone.
 */
const PinHints = ({pins}: {pins: Pins; isPassing: true}) =>
  pins.map((pin, column) => 'ToolTip' in pin && pin.ToolTip && <pin.ToolTip key={pin.id} column={column} />);

const PinRow = ({pins}: {pins: Pins}) =>
  pins.length > 0 && (
    <View style={styles.row}>
      {pins.map(pin =>
        'onPress' in pin ? <PinButton key={pin.id} pin={pin} /> : <View key={pin.id} style={pinCell} />,
      )}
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

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
});

import {ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

import {failIfPageChanges} from '@/base/failIfPageChanges';
import {useOneAtATime} from '@/base/useOneAtATime';
import {enableLocationServices} from '@/device/locationServices';
import {currentPosition} from '@/device/position';
import type {Coordinate} from '@/device/position/types';
import {t} from '@/i18n/i18n';
import {AppIcon} from '@/ui/AppIcon';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {AppPermission, requestPermissionWithAlert} from '@/ui/appPermission';
import {Path, Svg} from '@/ui/svg';
import {Gray, Orange, Radius} from '@/ui/tokens';

const CrossHairs = () => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" stroke={Gray[700]} strokeWidth={1.5} aria-hidden>
    <Path
      d="M12 5.25a6.75 6.75 0 1 0 0 13.5 6.75 6.75 0 0 0 0-13.5zM12 2.5v2.75M12 18.75v2.75M2.5 12h2.75M18.75 12h2.75"
      strokeLinecap="round"
    />
    <Path d="M12 9.5a2.5 2.5 0 1 0 0 5 2.5 2.5 0 0 0 0-5z" fill={Gray[700]} />
  </Svg>
);

type Props = {onFound: (position: Coordinate) => void; style: StyleProp<ViewStyle>; testID: string};

async function findPosition() {
  await enableLocationServices();
  return currentPosition();
}

/** Finds the device's position for a map, unless staff leave the page meanwhile. */
export function CurrentLocationButton({onFound, style, testID}: Props) {
  const [locate, isSearching] = useOneAtATime(async () => {
    if (!(await requestPermissionWithAlert(AppPermission.Location))) return;
    const [position] = await alertIfDeviceFails(failIfPageChanges(findPosition));
    if (position) onFound(position);
  });
  return (
    <AppIcon
      accessibilityLabel={t('common.permissionMessage.ACCESS_FINE_LOCATION')}
      disabled={isSearching}
      icon={isSearching ? <ActivityIndicator color={Orange[600]} style={styles.icon} /> : <CrossHairs />}
      onPress={locate}
      style={[styles.button, style]}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({
  icon: {width: 24, height: 24},
  button: {
    padding: 10,
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
  },
});

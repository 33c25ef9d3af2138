import {Children, isValidElement, type ReactNode, useState} from 'react';
import {View} from 'react-native';

import {useRestaurantId} from '@/store/useRestaurant';
import {Space} from '@/ui/tokens';
import {PressSubject} from '@/ui/useMispressGuard';

import {useRememberedHomeLayout} from './useRememberedHomeLayout';

type Heights = Record<string, number>;
/** How high each section is, and was at its highest, in the order in which they came. */
type Seen = {shopId?: number; most: Heights; now: Heights};

const measured =
  (key: string, height: number) =>
  ({most, now, ...rest}: Seen): Seen => ({
    ...rest,
    most: height > 0 ? {...most, [key]: Math.max(height, most[key] ?? 0)} : most,
    now: {...now, [key]: height},
  });

/**
 * The sections of the home, each with a key. One that comes late finds its place, as high as it was at the last visit. One
 * that had none comes in below the others for this time. What is there only at times, such as a hint, says `isPassing`: it
 * stands where it is written, and leaves no place behind.
 */
export function SteadyColumn({gap = Space.S16, children}: {gap?: number; children: ReactNode}) {
  const shopId = useRestaurantId();
  const [seen, setSeen] = useState<Seen>({shopId, most: {}, now: {}});
  // `now` stays: a section that is as high for the next shop reports no new height.
  if (seen.shopId !== shopId) setSeen({shopId, most: {}, now: seen.now});
  // What comes in passing moves all that stands below it.
  const [passingHeight, setPassingHeight] = useState(0);
  const last = useRememberedHomeLayout('homeHeights', seen.now);
  const come = Object.keys(seen.most);

  const sections = Children.toArray(children).map(section => {
    const key = typeof section === 'object' && 'key' in section ? String(section.key) : '';
    if (isValidElement<{isPassing?: boolean}>(section) && section.props.isPassing) return {key, section, place: -1};
    const height = last && (last[key] ?? 0);
    const place = come.includes(key) ? come.indexOf(key) : come.length;
    const isRoomNeeded = height && (seen.most[key] ?? 0) < height;
    return {key, section, place: height === 0 ? place : -1, room: isRoomNeeded ? height : 0};
  });
  const inOrder = sections
    .sort((one, other) => one.place - other.place)
    .map(({key, section, room}) =>
      room === undefined ? (
        <View key={key} onLayout={({nativeEvent}) => setPassingHeight(nativeEvent.layout.height)}>
          {section}
        </View>
      ) : (
        <View key={key} style={{minHeight: room}}>
          <View onLayout={({nativeEvent}) => setSeen(measured(key, nativeEvent.layout.height))} style={{gap}}>
            {section}
            {/* The gap below, where there is something at all. */}
            <View />
          </View>
        </View>
      ),
    );
  return <PressSubject value={passingHeight}>{inOrder}</PressSubject>;
}

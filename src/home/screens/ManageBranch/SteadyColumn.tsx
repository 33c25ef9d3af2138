import {Children, type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {useRestaurantId} from '@/store/useRestaurant';
import {Space} from '@/ui/tokens';

import {useLastVisit} from '../../useLastVisit';

type Heights = Record<string, number>;
/** How high each section was at first, at its highest, and now. */
type Seen = {shopId?: number; first: Heights; most: Heights; now: Heights};

const measured =
  (key: string, height: number) =>
  ({first, most, now, ...rest}: Seen): Seen => ({
    ...rest,
    first: {[key]: height, ...first},
    most: {...most, [key]: Math.max(height, most[key] ?? 0)},
    now: {...now, [key]: height},
  });

/**
 * The sections of the home, each with a key. One that comes late finds its place, as high as it was at the last visit. One
 * that had none comes in below the others for this time.
 */
export function SteadyColumn({children}: {children: ReactNode}) {
  const shopId = useRestaurantId();
  const nothing: Seen = {shopId, first: {}, most: {}, now: {}};
  const [seen, setSeen] = useState(nothing);
  if (seen.shopId !== shopId) setSeen(nothing);
  const last = useLastVisit('homeHeights', seen.now) ?? seen.first;

  const sections = Children.toArray(children).map(section => {
    const key = typeof section === 'object' && 'key' in section ? String(section.key) : '';
    const height = last[key] ?? 0;
    return {key, section, isNew: last[key] === 0, room: (seen.most[key] ?? 0) < height ? height : 0};
  });
  const inOrder = [...sections.filter(({isNew}) => !isNew), ...sections.filter(({isNew}) => isNew)];
  return inOrder.map(({key, section, room}) => (
    <View key={key} style={{minHeight: room}}>
      <View onLayout={({nativeEvent}) => setSeen(measured(key, nativeEvent.layout.height))} style={styles.section}>
        {section}
        {/* The gap below, where there is something at all. */}
        <View />
      </View>
    </View>
  ));
}

const styles = StyleSheet.create({section: {gap: Space.S16}});

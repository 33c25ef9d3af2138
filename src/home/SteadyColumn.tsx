import {Children, isValidElement, type ReactNode, useState} from 'react';
import {View} from 'react-native';

import {useRestaurantId} from '@/store/useRestaurant';
import {Space} from '@/ui/tokens';
import {PressSubject} from '@/ui/useMispressGuard';

import {useRememberedHomeLayout} from './useRememberedHomeLayout';

/** By the key of the section. */
type Heights = Record<string, number>;

/** `highest`: the greatest height of each section so far, in the order in which the sections appeared. */
type Measured = {shopId?: number; highest: Heights; current: Heights};

const addHeight = ({shopId, highest, current}: Measured, key: string, height: number): Measured => ({
  shopId,
  highest: height > 0 ? {...highest, [key]: Math.max(height, highest[key] ?? 0)} : highest,
  current: {...current, [key]: height},
});

/** Sort rank of the sections that keep their order in `children`. New sections have higher ranks. */
const AS_WRITTEN = -1;

/**
 * Shows the sections of the home, and keeps them from moving while others load:
 * - A section that was there at the last visit has its place from the start, as high as it was then.
 * - A section that wasn't there comes last when it appears. At the next visit it stands where `children` has it.
 * - A section with `isPassing`, such as a hint, stands where `children` has it. No space is kept for it.
 *
 * Each section needs a `key`.
 */
export function SteadyColumn({gap = Space.S16, children}: {gap?: number; children: ReactNode}) {
  const shopId = useRestaurantId();
  const [measured, setMeasured] = useState<Measured>({shopId, highest: {}, current: {}});
  // Keep `current`: a section with the same height for the next shop doesn't report it again.
  if (measured.shopId !== shopId) setMeasured({shopId, highest: {}, current: measured.current});
  // A passing section moves the sections below. Then their buttons ignore presses for a moment.
  const [passingHeight, setPassingHeight] = useState(0);
  const lastHeights = useRememberedHomeLayout('homeHeights', measured.current);
  const appearedKeys = Object.keys(measured.highest);

  const rankOf = (key: string) => {
    const isNew = lastHeights && !lastHeights[key];
    if (!isNew) return AS_WRITTEN;
    return appearedKeys.includes(key) ? appearedKeys.indexOf(key) : appearedKeys.length;
  };
  /** Returns 0 once the section has reached its last height: then it may shrink, as when staff close a notice. */
  const reservedHeightOf = (key: string) => {
    const lastHeight = lastHeights?.[key] ?? 0;
    return (measured.highest[key] ?? 0) < lastHeight ? lastHeight : 0;
  };

  const sections = Children.toArray(children).map(section => {
    const key = typeof section === 'object' && 'key' in section ? String(section.key) : '';
    const isPassing = isValidElement<{isPassing?: boolean}>(section) && section.props.isPassing;
    return {key, section, isPassing, rank: isPassing ? AS_WRITTEN : rankOf(key)};
  });
  const inOrder = sections
    .sort((one, other) => one.rank - other.rank)
    .map(({key, section, isPassing}) =>
      isPassing ? (
        <View key={key} onLayout={({nativeEvent}) => setPassingHeight(nativeEvent.layout.height)}>
          {section}
        </View>
      ) : (
        <View key={key} style={{minHeight: reservedHeightOf(key)}}>
          <View
            onLayout={({nativeEvent: {layout}}) => setMeasured(before => addHeight(before, key, layout.height))}
            style={{gap}}
          >
            {section}
            {/* A second child, so that `gap` adds space below the section, but not if the section is empty. */}
            <View />
          </View>
        </View>
      ),
    );
  return <PressSubject value={passingHeight}>{inOrder}</PressSubject>;
}

import {Children, isValidElement, type ReactNode, useState} from 'react';
import {View} from 'react-native';

import {useRestaurantId} from '@/store/useRestaurant';
import {Space} from '@/ui/tokens';
import {PressGuard} from '@/ui/useMispressGuard';

import {useRememberedHomeLayout} from './useRememberedHomeLayout';

/** Heights of sections in points, by the section's `key`. */
type Heights = Record<string, number>;

type Measured = {
  shopId?: number;
  /** The heights now. 0 for sections that have nothing to show. */
  current: Heights;
  /** The greatest height of each section during this visit, in the order in which the sections appeared. */
  greatest: Heights;
};

const addHeight = ({shopId, greatest, current}: Measured, key: string, height: number): Measured => ({
  shopId,
  greatest: height > 0 ? {...greatest, [key]: Math.max(height, greatest[key] ?? 0)} : greatest,
  current: {...current, [key]: height},
});

/** Sort rank of the sections that keep their order in `children`. New sections have higher ranks. */
const KEEPS_PLACE = -1;

/** Measures the sections during a visit, and returns where each section stands. */
function useSteadyLayout() {
  const shopId = useRestaurantId();
  const [measured, setMeasured] = useState<Measured>({shopId, greatest: {}, current: {}});
  // Keep `current`: if a section is equally high for the next shop, `onLayout` doesn't report its height again.
  if (measured.shopId !== shopId) setMeasured({shopId, greatest: {}, current: measured.current});
  const heightsAtLastVisit = useRememberedHomeLayout('homeHeights', measured.current);
  const appearedKeys = Object.keys(measured.greatest);

  const rankOf = (key: string) => {
    const isNew = heightsAtLastVisit && !heightsAtLastVisit[key];
    if (!isNew) return KEEPS_PLACE;
    return appearedKeys.includes(key) ? appearedKeys.indexOf(key) : appearedKeys.length;
  };
  /**
   * Returns the space to keep for a section: its height at the last visit. Once it has been as high again, returns 0:
   * it may shrink, as when staff close a notice.
   */
  const reservedHeightOf = (key: string) => {
    const heightAtLastVisit = heightsAtLastVisit?.[key] ?? 0;
    const isStillLower = (measured.greatest[key] ?? 0) < heightAtLastVisit;
    return isStillLower ? heightAtLastVisit : 0;
  };
  const saveHeight = (key: string, height: number) => setMeasured(before => addHeight(before, key, height));
  return {rankOf, reservedHeightOf, saveHeight};
}

/**
 * Shows the sections of the home, and keeps them from moving while others load:
 * - A section that was there at the last visit has its place from the start, as high as it was then.
 * - A section that wasn't there comes last when it appears. At the next visit it stands where `children` has it.
 * - A section with `isPassing`, such as a hint, only shows for a short time. It stands where `children` has it, and no
 *   space is kept for it.
 *
 * Each section needs a `key`.
 */
export function SteadyColumn({gap = Space.S16, children}: {gap?: number; children: ReactNode}) {
  const {rankOf, reservedHeightOf, saveHeight} = useSteadyLayout();
  // When a passing section comes or goes, the buttons below move. `PressGuard` lets them ignore presses for a moment.
  const [passingHeight, setPassingHeight] = useState(0);

  const sections = Children.toArray(children).map(section => {
    const key = typeof section === 'object' && 'key' in section ? String(section.key) : '';
    const isPassing = isValidElement<{isPassing?: boolean}>(section) && section.props.isPassing;
    return {key, section, isPassing, rank: isPassing ? KEEPS_PLACE : rankOf(key)};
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
          <View onLayout={({nativeEvent}) => saveHeight(key, nativeEvent.layout.height)} style={{gap}}>
            {section}
            {/* A second child, so that `gap` adds space below the section, but not if the section is empty. */}
            <View />
          </View>
        </View>
      ),
    );
  return <PressGuard value={passingHeight}>{inOrder}</PressGuard>;
}

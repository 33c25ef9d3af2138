import type {View} from 'react-native';

/** Phones have no keys that reach what lies under a cover. */
export const disableSiblingsBelow = (_cover: View | null) => () => {};

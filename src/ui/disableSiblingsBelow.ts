import type {View} from 'react-native';

/** Does nothing: only in browsers the keyboard reaches views behind a cover. */
export const disableSiblingsBelow = (_cover: View | null) => () => {};

import {type ReactNode, useCallback} from 'react';

import {PressSubject} from './useAimedPress';

/** Draws the rows of a list so that one that has moved under the finger takes no press. */
export const useRowsInPlace = <Row extends {index: number}>(renderItem: ((row: Row) => ReactNode) | null | undefined) =>
  useCallback((row: Row) => <PressSubject value={row.index}>{renderItem?.(row)}</PressSubject>, [renderItem]);

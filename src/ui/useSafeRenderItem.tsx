import {type ReactNode, useCallback} from 'react';

import {ListRow} from './ListRow';

/** Draws the rows of a list, each on its own. */
export const useSafeRenderItem = <Row extends {index: number; item: unknown}>(
  renderItem: ((row: Row) => ReactNode) | null | undefined,
) => useCallback((row: Row) => <ListRow row={row} position={row.index} renderItem={renderItem} />, [renderItem]);

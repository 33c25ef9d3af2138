import {type ReactNode, useCallback} from 'react';

import {ListRow} from './ListRow';

/** Draws each row of a list in a `ListRow`: one broken row doesn't break the others. */
export const useSafeRenderItem = <Row extends {index: number; item: unknown}>(
  renderItem: ((row: Row) => ReactNode) | null | undefined,
) => useCallback((row: Row) => <ListRow row={row} position={row.index} renderItem={renderItem} />, [renderItem]);

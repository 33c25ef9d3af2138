import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppText} from './AppText';
import {ErrorBoundary} from './ErrorBoundary';
import {Gray, Space} from './tokens';
import {PressGuard} from './useMispressGuard';

type Props<Row> = {
  row: Row;
  /** The index in the whole list, over all sections. */
  position: number;
  renderItem: ((row: Row) => ReactNode) | null | undefined;
};

/** A component of its own, so that the `ErrorBoundary` catches what `renderItem` throws. */
const RowContent = <Row,>({row, renderItem}: Omit<Props<Row>, 'position'>) => renderItem?.(row);

const Unreadable = () => (
  <AppText color={Gray[550]} style={styles.unreadable}>
    {t('common.errorFallback.title')}
  </AppText>
);

/**
 * If a row can't be drawn, only this row shows an error. After a row has moved, it ignores presses for a moment.
 */
export const ListRow = <Row extends {item: unknown}>({row, position, renderItem}: Props<Row>) => (
  <PressGuard value={position}>
    <ErrorBoundary drawnData={row.item} fallback={<Unreadable />}>
      <RowContent row={row} renderItem={renderItem} />
    </ErrorBoundary>
  </PressGuard>
);

const styles = StyleSheet.create({
  unreadable: {padding: Space.S16},
});

import {t} from '@/i18n/i18n';
import {EmptyList} from '@/ui/EmptyList';

import {NoOrders} from './ListEmpty';
import {type ClosedSections, type OrderSection, UNPAID_SECTION} from './sections';

type Props = {dropdown: ClosedSections; status: string; section: Pick<OrderSection, 'index' | 'data'>};

/** The footer of a section that is open and has no orders. */
export function RenderSectionEmpty({dropdown, status, section: {index, data}}: Props) {
  const isClosed = dropdown[index];
  if (isClosed || data.length > 0) return null;
  return index === UNPAID_SECTION ? <EmptyList text={t('order.empty_PAYMENT')} /> : <NoOrders status={status} />;
}

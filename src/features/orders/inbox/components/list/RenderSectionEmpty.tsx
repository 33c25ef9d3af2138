import {t} from '@/i18n/i18n';
import {EmptyList} from '@/ui/EmptyList';

import {NoOrders} from './ListEmpty';
import type {Dropdown, OrderSection} from './sections';

type Props = {dropdown: Dropdown; status: string; section: Pick<OrderSection, 'index' | 'data'>};

/** The footer of a section that is open and has no orders. */
export function RenderSectionEmpty({dropdown, status, section: {index, data}}: Props) {
  if (dropdown[index] || data.length > 0) return null;
  return index === 1 ? <EmptyList text={t('order.empty_PAYMENT')} /> : <NoOrders status={status} />;
}

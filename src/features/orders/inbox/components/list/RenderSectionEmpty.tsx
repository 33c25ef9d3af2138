import {t} from '@/i18n/i18n';
import {EmptyList} from '@/ui/EmptyList';

import {AutoAcceptPanel} from './AutoAcceptPanel';
import {emptyText} from './ListEmpty';
import type {Dropdown, OrderSection} from './sections';

type Props = {dropdown: Dropdown; status: string; isAutoAccept: boolean; section: Pick<OrderSection, 'index' | 'data'>};

/** The footer of a section that is open and has no orders. */
export function RenderSectionEmpty({dropdown, status, isAutoAccept, section: {index, data}}: Props) {
  if (dropdown[index] || data.length > 0) return null;
  if (index === 1) return <EmptyList text={t('order.empty_PAYMENT')} />;
  return isAutoAccept ? <AutoAcceptPanel /> : <EmptyList text={emptyText(status)} />;
}

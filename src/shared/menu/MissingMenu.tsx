import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {EmptyList} from '@/ui/EmptyList';
import {WaitingPage} from '@/ui/WaitingPage';

import {actionsMenu} from './operations/menu';
import {isPseudoGroupId} from './pseudoGroups';

type Props = {
  businessId: number | undefined;
  /** Called by "Try again". Loads the groups by default. */
  reload?: () => void;
};

/** Shown in place of missing menu groups: a spinner, "Try again", or a text that there are none. */
export function MissingMenu({businessId, reload}: Props) {
  const dispatch = useAppDispatch();
  const hasNoGroups = useAppSelector(({menu}) => menu.value.groups.every(({id}) => isPseudoGroupId(id)));
  const isFetching = useAppSelector(({menu}) => menu.isFetching);
  const hasFailed = useAppSelector(({menu}) => menu.hasFailed);
  /** After the last page, `nextGroup` is null. */
  const isLoaded = useAppSelector(({menu}) => menu.nextGroup !== undefined);
  if (!hasNoGroups || businessId === undefined) return null;
  const loadGroups = () => fireAndForget(dispatch(actionsMenu.getMenuGroup(businessId)));
  if (isFetching || hasFailed) return <WaitingPage hasFailed={!isFetching} retry={reload ?? loadGroups} />;
  return isLoaded && <EmptyList text={t('menu.nogroup')} />;
}

import {execPromise} from '@/base/execPromise';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {WaitingPage} from '@/ui/WaitingPage';

import {actionsMenu} from './operations/menu';
import {isPseudoGroupId} from './pseudoGroups';

/** Stands where the groups of a menu would: asks for them again when they didn't come. */
export function MissingMenu({businessId}: {businessId: number | undefined}) {
  const dispatch = useAppDispatch();
  const isMissing = useAppSelector(
    ({menu}) => menu.hasFailed && !menu.isFetching && menu.value.groups.every(({id}) => isPseudoGroupId(id)),
  );
  if (!isMissing || businessId === undefined) return null;
  return <WaitingPage hasFailed retry={() => void execPromise(dispatch(actionsMenu.getMenuGroup(businessId)))} />;
}

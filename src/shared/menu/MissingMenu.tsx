import {execPromise} from '@/base/execPromise';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {WaitingPage} from '@/ui/WaitingPage';

import {actionsMenu} from './operations/menu';
import {isPseudoGroupId} from './pseudoGroups';

type Props = {
  businessId: number | undefined;
  /** For lists that have more than the groups. */
  reload?: () => void;
};

/** Stands where the groups of a menu would: asks for them again when they didn't come. */
export function MissingMenu({businessId, reload}: Props) {
  const dispatch = useAppDispatch();
  const isMissing = useAppSelector(
    ({menu}) => menu.hasFailed && !menu.isFetching && menu.value.groups.every(({id}) => isPseudoGroupId(id)),
  );
  if (!isMissing || businessId === undefined) return null;
  const loadGroups = () => void execPromise(dispatch(actionsMenu.getMenuGroup(businessId)));
  return <WaitingPage hasFailed retry={reload ?? loadGroups} />;
}

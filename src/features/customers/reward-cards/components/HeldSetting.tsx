import {type ReactNode, useState} from 'react';

import {loadCrmSetting} from '@/shared/reward-cards/operations/crm';
import type {CrmSetting} from '@/shared/reward-cards/state/crm';
import type {Business} from '@/store/business';
import {useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import type {Permission} from '@/store/permission';
import {useLoadEachVisit} from '@/store/useEnsureLoaded';
import {PermissionRoute} from '@/ui/PermissionRoute';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {WaitingPage} from '@/ui/WaitingPage';

export type HeldCard = {shop: Business; setting: CrmSetting};

function Held({children}: {children: (card: HeldCard) => ReactNode}) {
  const leave = useLeaveScreen();
  const shop = useShopIfManaged();
  const setting = useAppSelector(({crm}) => crm.value.setting);
  const [card, setCard] = useState<HeldCard>();
  if (shop && setting && setting !== card?.setting) setCard({shop, setting});

  const [load, hasFailed] = useLoadEachVisit(Boolean(card), ({businessInformation: {publicId}}) => async dispatch => {
    if (!(await dispatch(loadCrmSetting(publicId))) && !card) leave();
  });

  return card ? children(card) : <WaitingPage hasFailed={hasFailed} retry={load} />;
}

type Props = {
  /** What its user must be allowed to do; nothing unless given. */
  scope?: Permission;
  children: (card: HeldCard) => ReactNode;
};

/**
 * For a page that shows, counts or changes by the terms of a reward card: it stays with the shop for which it was opened, and
 * asks for what others have changed on its card whenever somebody looks at it: the server takes the points as the app counts
 * them. A link opens it before the card is loaded; without a card it closes.
 */
export function HeldSetting({scope, children}: Props) {
  const page = <Held>{children}</Held>;
  return scope ? <PermissionRoute scope={scope}>{page}</PermissionRoute> : page;
}

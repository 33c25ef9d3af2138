import {type ReactNode, useState} from 'react';

import {loadCrmSetting} from '@/shared/reward-cards/operations/crm';
import type {CrmSetting} from '@/shared/reward-cards/state/crm';
import type {Business} from '@/store/business';
import {useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import type {Permission} from '@/store/permission';
import {useLoadEachVisit} from '@/store/useEnsureLoaded';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {WaitingPage} from '@/ui/WaitingPage';

/** The reward card that a shop offers, not the card of a member. */
export type ShopCard = {shop: Business; setting: CrmSetting};

function Loader({children}: {children: (card: ShopCard) => ReactNode}) {
  const leave = useLeaveScreen();
  const shop = useShopIfManaged();
  const setting = useAppSelector(({crm}) => crm.value.setting);
  const [card, setCard] = useState<ShopCard>();
  // Keeps the card while another shop is managed, since the store only has the card of the managed shop.
  const hasChanged = setting !== card?.setting;
  if (shop && setting && hasChanged) setCard({shop, setting});

  const isLoaded = card !== undefined;
  const [load, hasFailed] = useLoadEachVisit(isLoaded, ({businessInformation: {publicId}}) => async dispatch => {
    const loadedSetting = await dispatch(loadCrmSetting(publicId));
    if (!loadedSetting && !isLoaded) leave();
  });

  return isLoaded ? children(card) : <WaitingPage hasFailed={hasFailed} retry={load} />;
}

type Props = {
  /** The permission that the page needs. None by default. */
  scope?: Permission;
  children: (card: ShopCard) => ReactNode;
};

/**
 * Loads the shop's reward card for a page, also when a link has opened it. Closes the page if the shop has no card.
 * Reloads the card at each visit: the app calculates points with its settings, and other devices may have changed them.
 */
export function RewardCardLoader({scope, children}: Props) {
  const page = <Loader>{children}</Loader>;
  return scope ? <PermissionGuard scope={scope}>{page}</PermissionGuard> : page;
}

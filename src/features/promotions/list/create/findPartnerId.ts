import {execPromise} from '@/base/execPromise';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import {getStore} from '@/store/current';
import {selectUserId} from '@/store/selectUserId';

/** Returns the id of a partner brand. Loads the brands if the promotion list hasn't loaded them. */
export async function findPartnerId(name: PartnerComboConfig['partnerName']) {
  const {dispatch, getState} = getStore();
  const readId = () => getState().partnerMenu.value.find(partner => partner.name === name)?.id;
  const userId = selectUserId(getState());
  const businessId = getState().restaurant.value?.id;
  const loadedId = readId();
  if (loadedId || !userId || !businessId) return loadedId;
  return failIfPageChanges(async () => {
    const [, failure] = await execPromise(dispatch(actionsPartnerMenu.getPartners({userId, businessId})));
    // `getPartners` also loads quick menus. If only they have failed, the id is there.
    const id = readId();
    if (failure && !id) throw failure;
    return id;
  });
}

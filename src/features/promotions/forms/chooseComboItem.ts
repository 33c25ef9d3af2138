import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate, openOver} from '@/base/navigate';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {getStore} from '@/store/current';

/**
 * Has the shop's own item of a combo picked, and leads to the combo's form. That may be open over the picker with which it was
 * begun: whoever changes their mind comes back to it.
 */
export function chooseComboItem(businessId: number) {
  const {dispatch, getState} = getStore();
  openOver('selectMenu', {
    restaurant: {id: businessId},
    noPartnerItem: true,
    onlyDelivery: true,
    onSelectMenu: async ({id}) => {
      const menu = await failIfPageChanges(() => dispatch(actionsMenu.getSingleMenuItemById(id, businessId)));
      const {error} = getState().ui.comboPromotionPage;
      dispatch(actionsComboPromotionPage.setComboPromotionPage({menu, error: {...error, errNoMenu: false}}));
      navigate('comboPromotionForm');
    },
  });
}

import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate, openOver} from '@/base/navigate';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {getStore} from '@/store/current';

/**
 * Lets staff choose the item to combine with items of a partner brand, then opens the combo's form. If the form is open
 * already, the picker opens above it, so that "back" leads to the form.
 */
export function chooseComboItem(businessId: number) {
  const {dispatch, getState} = getStore();
  openOver('selectMenu', {
    restaurant: {id: businessId},
    noPartnerItem: true,
    onlyDelivery: true,
    onSelectMenu: async ({id}) => {
      const item = await failIfPageChanges(() => dispatch(actionsMenu.getSingleMenuItemById(id, businessId)));
      const {error} = getState().ui.comboPromotionPage;
      dispatch(actionsComboPromotionPage.setComboPromotionPage({menu: item, error: {...error, errNoMenu: false}}));
      navigate('comboPromotionForm');
    },
  });
}

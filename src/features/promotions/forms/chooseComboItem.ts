import {forPage} from '@/base/forPage';
import {navigate} from '@/base/navigate';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsComboPromotionPage} from '@/shared/promotions/state/comboPromotionPage';
import {getStore} from '@/store/current';

/** Has the shop's own item of a combo picked, and leads to the combo's form. */
export function chooseComboItem(businessId: number, fromPage?: 'comboPromotionForm') {
  const {dispatch, getState} = getStore();
  navigate('selectMenu', {
    restaurant: {id: businessId},
    noPartnerItem: true,
    onlyDelivery: true,
    fromPage,
    onSelectMenu: async ({id}) => {
      const menu = await forPage(() => dispatch(actionsMenu.getSingleMenuItemById(id, businessId)));
      const {error} = getState().ui.comboPromotionPage;
      dispatch(actionsComboPromotionPage.setComboPromotionPage({menu, error: {...error, errNoMenu: false}}));
      navigate('comboPromotionForm');
    },
  });
}

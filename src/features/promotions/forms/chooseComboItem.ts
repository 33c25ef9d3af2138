import {execPromise} from '@/base/execPromise';
import {getCurrentRoute, navigate} from '@/base/navigate';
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
      const [menu] = await execPromise(dispatch(actionsMenu.getSingleMenuItemById(id, businessId)));
      // A failure has been shown. Who has left the picker meanwhile stays where they are.
      if (!menu || getCurrentRoute() !== 'selectMenu') return;
      const {error} = getState().ui.comboPromotionPage;
      dispatch(actionsComboPromotionPage.setComboPromotionPage({menu, error: {...error, errNoMenu: false}}));
      navigate('comboPromotionForm');
    },
  });
}

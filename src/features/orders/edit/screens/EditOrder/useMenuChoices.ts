import {failIfPageChanges} from '@/base/failIfPageChanges';
import {navigate, openOver} from '@/base/navigate';
import {actionsMenu} from '@/shared/menu/operations/menu';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {required} from '@/store/serverAnswer';
import {animateNextLayout} from '@/ui/animation';

import type {PromotionItem, StructuredItem} from '../../cart';
import {addItem, addStructuredItem, changeOptions, changePromotionOptions} from '../../cartChanges';
import {trackAddMenuItemPress, trackEditOptionPress} from '../../editTracker';
import {isOffered, toOrderItem, toOrderOptions, toStructuredOrderItem, withPricesFor} from '../../menuItems';
import type {EditedCart} from './useCart';

/**
 * Returns functions that open the screens for dishes and options. After a choice, `returnToEditor` closes these
 * screens.
 */
export function useMenuChoices(
  order: OrderDetail,
  restaurant: Business,
  {change, changeWithinLimit}: EditedCart,
  returnToEditor: () => void,
) {
  const dispatch = useAppDispatch();

  /** Loads an item of the menu with its options. Fails if staff leave the page meanwhile. */
  const loadMenuItem = async (id: string) => {
    const menuItem = await failIfPageChanges(() => dispatch(actionsMenu.getSingleMenuItemById(id, restaurant.id)));
    return withPricesFor(order.customerType, menuItem);
  };

  /** Adds a dish that staff have chosen on the menu. If it has options, staff choose them first. */
  const addFromMenu = async ({id}: {id: string}) => {
    const menuItem = await loadMenuItem(id);
    if (menuItem.properties.length === 0) {
      animateNextLayout();
      // If the price limit doesn't allow the dish, staff stay on the menu.
      if (changeWithinLimit(cart => addItem(cart, toOrderItem(menuItem)))) returnToEditor();
      return;
    }
    const item = toStructuredOrderItem(menuItem);
    navigate('editOrderOption', {
      item,
      menuItem,
      onChange: chosen => {
        animateNextLayout();
        // Even if the price limit doesn't allow the dish, staff return to the editor.
        changeWithinLimit(cart => addStructuredItem(cart, {...item, options: toOrderOptions(chosen)}));
        returnToEditor();
      },
    });
  };

  return {
    openMenu() {
      trackAddMenuItemPress();
      // Open a new menu page. Another one may be open below, where staff are choosing a dish for a promotion, and has
      // to stay as it is.
      openOver('selectMenu', {
        restaurant,
        customerType: order.customerType,
        checkDisplayMenu: item => (isOffered(item, order.customerType) ? item : undefined),
        onSelectMenu: addFromMenu,
      });
    },

    // The functions below don't check the price limit: a save does.

    async editOptions(item: StructuredItem, index: number) {
      trackEditOptionPress();
      const menuItem = item.menuItemGid && (await loadMenuItem(item.menuItemGid));
      if (!menuItem) return;
      navigate('editOrderOption', {
        item,
        menuItem,
        onChange: chosen => {
          change(cart => changeOptions(cart, index, toOrderOptions(chosen)));
          returnToEditor();
        },
      });
    },

    async editPromotionOptions({promotionId, options}: PromotionItem, index: number) {
      trackEditOptionPress();
      const {publicId} = restaurant.businessInformation;
      const allOptions = await failIfPageChanges(() =>
        dispatch(actionsPromotion.getRoamlyPromotionOptions(String(promotionId), publicId)),
      );
      navigate('editOrderPromotionOption', {
        selectedOptions: options,
        allOptions: required(allOptions),
        onUpdateOption: chosen => {
          change(cart => changePromotionOptions(cart, index, chosen));
          returnToEditor();
        },
      });
    },
  };
}

import {fireAndForget} from '@/base/fireAndForget';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import type {SoldOutSelection} from '../state/outOfStockPage';

/** Marks the selected items, choices and promotions as sold out. Doesn't wait: each request shows its own failure. */
export function markSoldOut(order: OrderDetail, restaurant: Business, selection: SoldOutSelection) {
  const {dispatch} = getStore();
  const {publicId} = restaurant.businessInformation;
  const {selected, choiceSelected, promotionIdSelected, promotionOptionSelected} = selection;
  const propertyValues = choiceSelected.map(id => ({id, outOfStock: true}));
  /** Names of the dishes whose request has failed. Each popup names all of them, since it replaces the last popup. */
  const failedDishes = new Set<string>();
  const markDish = (id: string) => {
    /** Only called if the request fails. */
    const getFailedNames = () => {
      const dish = [...order.items, ...order.structuredOrderItems].find(({menuItemGid}) => menuItemGid === id);
      failedDishes.add(dish?.name ?? id);
      return [...failedDishes].join(', ');
    };
    const input = {id, restaurantId: restaurant.id, status: 'SOLD_OUT_TODAY'} as const;
    return dispatch(actionsMenu.updateMenuStatus(input, getFailedNames));
  };
  const requests: Promise<unknown>[] = [
    ...selected.map(markDish),
    ...(choiceSelected.length > 0
      ? [dispatch(actionsMenuOption.setMenuPropertyValueOutOfStock({businessId: restaurant.id, propertyValues}))]
      : []),
    ...promotionIdSelected.map(promotionId =>
      dispatch(actionsPromotion.setRoamlyPromotionStatus(publicId, promotionId, 'OUT_OF_STOCK')),
    ),
    ...promotionOptionSelected.flatMap(({promotionId, choiceIds}) =>
      choiceIds.map(choiceId =>
        dispatch(
          actionsPromotion.qxPromotionOptionUpdateStatusOutOfStock({
            businessId: publicId,
            promotionId,
            choiceId,
            outOfStock: true,
          }),
        ),
      ),
    ),
  ];
  for (const request of requests) fireAndForget(request);
}

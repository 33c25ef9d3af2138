import {fireAndForget} from '@/base/fireAndForget';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import type {OutOfStockPage} from '../state/outOfStockPage';

/** Marks the selected items, choices and promotions as sold out. Doesn't wait: each request shows its own failure. */
export function markSoldOut(order: OrderDetail, restaurant: Business, selection: OutOfStockPage) {
  const {dispatch} = getStore();
  const businessId = restaurant.businessInformation.publicId;
  const {selected, choiceSelected, promotionIdSelected, promotionOptionSelected} = selection;
  const propertyValues = choiceSelected.map(id => ({id, outOfStock: true}));
  /** Names of the dishes whose request has failed. Each popup names all of them, since it replaces the last popup. */
  const failedDishes = new Set<string>();
  const addFailedDish = (id: string): string => {
    const dish = [...order.items, ...order.structuredOrderItems].find(({menuItemGid}) => menuItemGid === id);
    failedDishes.add(dish?.name ?? id);
    return [...failedDishes].join(', ');
  };
  const requests: Promise<unknown>[] = [
    ...selected.map(id =>
      dispatch(
        actionsMenu.updateMenuStatus({id, restaurantId: restaurant.id, status: 'SOLD_OUT_TODAY'}, () =>
          addFailedDish(id),
        ),
      ),
    ),
    ...(choiceSelected.length > 0
      ? [dispatch(actionsMenuOption.setMenuPropertyValueOutOfStock({businessId: restaurant.id, propertyValues}))]
      : []),
    ...promotionIdSelected.map(promotionId =>
      dispatch(actionsPromotion.setRoamlyPromotionStatus(businessId, promotionId, 'OUT_OF_STOCK')),
    ),
    ...promotionOptionSelected.flatMap(({promotionId, choiceIds}) =>
      choiceIds.map(choiceId =>
        dispatch(
          actionsPromotion.qxPromotionOptionUpdateStatusOutOfStock({
            businessId,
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

import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {Business} from '@/store/business';
import type {OutOfStockPage} from '../state/outOfStockPage';

/** Marks what was ticked as sold out for today. Nobody waits for it: each request tells its own failure. */
export function markSoldOut(restaurant: Business, selection: OutOfStockPage) {
  const sdk = getGraphqlSdk();
  const businessId = restaurant.businessInformation.publicId;
  const {selected, choiceSelected, promotionIdSelected, promotionOptionSelected} = selection;
  const requests: Promise<unknown>[] = [
    ...selected.map(id => sdk.menuItemUpdateStatus({in: {id, restaurantId: restaurant.id, status: 'SOLD_OUT_TODAY'}})),
    ...(choiceSelected.length > 0
      ? [sdk.menuPropertyValueSetStockAvailabilities({in: choiceSelected.map(id => ({id, outOfStock: true}))})]
      : []),
    ...promotionIdSelected.map(promotionId =>
      sdk.setRoamlyPromotionOutOfStock({in: {businessId, promotionId, outOfStock: true}}),
    ),
    ...promotionOptionSelected.flatMap(({promotionId, choiceIds}) =>
      choiceIds.map(choiceId =>
        sdk.qxPromotionOptionUpdateStatusOutOfStock({in: {businessId, promotionId, choiceId, outOfStock: true}}),
      ),
    ),
  ];
  for (const request of requests) void execPromise(request);
}

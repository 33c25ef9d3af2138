import {useId, useState} from 'react';

import type {Screen} from '@/base/screen';
import {
  type SuggestedBundle,
  useCreatePromotionBundleManuallyMutation,
  useCreatePromotionBundleMutation,
} from '@/shared/promotions/promotionBundleApi';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {PermissionRoute} from '@/ui/PermissionRoute';

import {toSummary} from '../../bundle/figures';
import {mapCreateBundleStateToManualCreateBundleInput, mapCreateBundleUIToRequestBody} from '../../bundle/requests';
import {joinNames} from '../../bundle/useFormatBundleName';
import {GiveWay} from '../../components/GiveWay';
import {makeDiscountedItem} from '../../menuDiscount/makeDiscountedItem';
import type {PickedItem} from '../SelectMenu/filters';
import {PromotionBundleCreateLayout} from './PromotionBundleCreateLayout';

type Params = {
  /** The set's items, as the shop has picked them … */
  initialItems?: PickedItem[];
  /** … or those that the platform suggests. */
  bundle?: SuggestedBundle;
  /** The shop for which it was begun: the managed one unless given. */
  restaurantId?: number;
};

type ManualProps = {items: PickedItem[]; restaurantId: number};

function ManualPromotionBundleCreate({items, restaurantId}: ManualProps) {
  const dispatch = useAppDispatch();
  const form = useId();
  const [createBundle] = useCreatePromotionBundleManuallyMutation();
  const ids = items.map(({id}) => id);
  return (
    <PromotionBundleCreateLayout
      bundleName={joinNames(items)}
      menuItems={items.map(toSummary)}
      onCreateBundle={state => {
        const input = mapCreateBundleStateToManualCreateBundleInput(restaurantId, ids, state);
        return dispatch(makeDiscountedItem(form, restaurantId, input, () => createBundle({in: input}).unwrap()));
      }}
      restaurantId={restaurantId}
    />
  );
}

type SuggestedProps = {bundle: SuggestedBundle; restaurantId: number};

function SuggestedPromotionBundleCreate({bundle, restaurantId}: SuggestedProps) {
  const dispatch = useAppDispatch();
  const form = useId();
  const [createBundle] = useCreatePromotionBundleMutation();
  const {bundleId, bundleName, suggestionDiscountPrice, items} = bundle;
  return (
    <PromotionBundleCreateLayout
      {...{bundleId, restaurantId}}
      bundleName={bundleName ?? ''}
      menuItems={items.map(toSummary)}
      onCreateBundle={state => {
        const input = mapCreateBundleUIToRequestBody(restaurantId, state);
        return dispatch(makeDiscountedItem(form, restaurantId, input, () => createBundle({in: input}).unwrap()));
      }}
      suggestionDiscountPrice={suggestionDiscountPrice ?? 0}
    />
  );
}

/** The form stays with the set, and the shop, for which it was opened. */
function FormWithInitialParams(params: Params) {
  const managedId = useRestaurant()?.id;
  const [{initialItems: items, bundle, restaurantId}] = useState({
    ...params,
    restaurantId: params.restaurantId ?? managedId,
  });
  // A link brings texts at most.
  if (restaurantId && Array.isArray(items)) return <ManualPromotionBundleCreate {...{items, restaurantId}} />;
  if (restaurantId && Array.isArray(bundle?.items)) {
    return <SuggestedPromotionBundleCreate {...{bundle, restaurantId}} />;
  }
  return <GiveWay to="bundlePromotionList" />;
}

/** The last step to a set of menu items that are sold as one. */
const PromotionBundleCreate: Screen<Params> = ({route: {params}}) => (
  <PermissionRoute scope="PROMOTION_EDIT" refusal={<GiveWay to="noPermissionScreen" />}>
    <FormWithInitialParams {...params} />
  </PermissionRoute>
);

export default PromotionBundleCreate;

import {useId, useState} from 'react';

import type {Screen} from '@/base/screen';
import {findMenuItemById} from '@/shared/menu/menuLists';
import {
  type SuggestedBundle,
  useCreatePromotionBundleManuallyMutation,
  useCreatePromotionBundleMutation,
} from '@/shared/promotions/promotionBundleApi';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {PermissionRoute} from '@/ui/PermissionRoute';

import {toSummary} from '../../bundle/figures';
import {mapCreateBundleStateToManualCreateBundleInput, mapCreateBundleUIToRequestBody} from '../../bundle/requests';
import {joinNames} from '../../bundle/useBundleName';
import {GiveWay} from '../../components/GiveWay';
import {makeDiscountedItem} from '../../menuDiscount/makeDiscountedItem';
import {PromotionBundleCreateLayout} from './PromotionBundleCreateLayout';

type Params = {
  /** The set's items, as the shop has picked them … */
  initialMenuIds?: string[];
  /** … or those that the platform suggests. */
  bundle?: SuggestedBundle;
  /** The shop for which it was begun: the managed one unless given. */
  restaurantId?: number;
};

type ManualProps = {initialMenuIds: string[]; restaurantId: number};

function ManualPromotionBundleCreate({initialMenuIds, restaurantId}: ManualProps) {
  const dispatch = useAppDispatch();
  const form = useId();
  const [createBundle] = useCreatePromotionBundleManuallyMutation();
  // Other pickers empty the menu: what was picked stays as it was then.
  const [items] = useState(() => {
    const known = getStore().getState().menu.value.items;
    return initialMenuIds.flatMap(id => findMenuItemById(known, id) ?? []);
  });
  if (items.length === 0 || items.length < initialMenuIds.length) return <GiveWay to="bundlePromotionList" />;
  return (
    <PromotionBundleCreateLayout
      bundleName={joinNames(items)}
      menuItems={items.map(toSummary)}
      onCreateBundle={state => {
        const input = mapCreateBundleStateToManualCreateBundleInput(restaurantId, initialMenuIds, state);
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
function HeldForm(params: Params) {
  const managedId = useRestaurant()?.id;
  const [{initialMenuIds, bundle, restaurantId}] = useState({
    ...params,
    restaurantId: params.restaurantId ?? managedId,
  });
  // A link brings texts at most.
  if (restaurantId && Array.isArray(initialMenuIds)) {
    return <ManualPromotionBundleCreate {...{initialMenuIds, restaurantId}} />;
  }
  if (restaurantId && Array.isArray(bundle?.items)) {
    return <SuggestedPromotionBundleCreate {...{bundle, restaurantId}} />;
  }
  return <GiveWay to="bundlePromotionList" />;
}

/** The last step to a set of menu items that are sold as one. */
const PromotionBundleCreate: Screen<Params> = ({route: {params}}) => (
  <PermissionRoute scope="PROMOTION_EDIT" refusal={<GiveWay to="noPermissionScreen" />}>
    <HeldForm {...params} />
  </PermissionRoute>
);

export default PromotionBundleCreate;

import {useId, useState} from 'react';

import type {Screen} from '@/base/screen';
import {
  type SuggestedBundle,
  useCreatePromotionBundleManuallyMutation,
  useCreatePromotionBundleMutation,
} from '@/shared/promotions/promotionBundleApi';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {PermissionGuard} from '@/ui/PermissionGuard';

import {toBundleItem} from '../../bundle/figures';
import {mapCreateBundleStateToManualCreateBundleInput, mapCreateBundleUIToRequestBody} from '../../bundle/requests';
import {joinNames} from '../../bundle/useAddBundleKeyword';
import {Redirect} from '../../components/Redirect';
import {makeItemWithDiscount} from '../../makeItemWithDiscount';
import type {PickerItem} from '../SelectMenu/filters';
import {PromotionBundleCreateLayout} from './PromotionBundleCreateLayout';

type Params = {
  /** The items that staff have chosen for their own bundle. */
  initialItems?: PickerItem[];
  /** The suggested bundle, if staff haven't chosen the items themselves. */
  bundle?: SuggestedBundle;
  /** The shop for which staff began the bundle. By default the shop of the page. */
  restaurantId?: number;
};

type ManualProps = {items: PickerItem[]; restaurantId: number};

function ManualPromotionBundleCreate({items, restaurantId}: ManualProps) {
  const dispatch = useAppDispatch();
  const formId = useId();
  const [createBundle] = useCreatePromotionBundleManuallyMutation();
  const ids = items.map(({id}) => id);
  return (
    <PromotionBundleCreateLayout
      bundleName={joinNames(items)}
      menuItems={items.map(toBundleItem)}
      onCreateBundle={form => {
        const input = mapCreateBundleStateToManualCreateBundleInput(restaurantId, ids, form);
        return dispatch(makeItemWithDiscount(formId, restaurantId, input, () => createBundle({in: input}).unwrap()));
      }}
      restaurantId={restaurantId}
    />
  );
}

type SuggestedProps = {bundle: SuggestedBundle; restaurantId: number};

function SuggestedPromotionBundleCreate({bundle, restaurantId}: SuggestedProps) {
  const dispatch = useAppDispatch();
  const formId = useId();
  const [createBundle] = useCreatePromotionBundleMutation();
  const {bundleId, bundleName, suggestionDiscountPrice, items} = bundle;
  return (
    <PromotionBundleCreateLayout
      {...{bundleId, restaurantId}}
      bundleName={bundleName ?? ''}
      menuItems={items.map(toBundleItem)}
      onCreateBundle={form => {
        const input = mapCreateBundleUIToRequestBody(restaurantId, form);
        return dispatch(makeItemWithDiscount(formId, restaurantId, input, () => createBundle({in: input}).unwrap()));
      }}
      suggestionDiscountPrice={suggestionDiscountPrice ?? 0}
    />
  );
}

/** The form keeps the bundle and the shop with which it was opened. */
function FormWithInitialParams(params: Params) {
  const managedId = useRestaurant()?.id;
  const [{initialItems: items, bundle, restaurantId}] = useState({
    ...params,
    restaurantId: params.restaurantId ?? managedId,
  });
  // A deep link passes texts instead of records. The page then closes.
  if (restaurantId && Array.isArray(items)) return <ManualPromotionBundleCreate {...{items, restaurantId}} />;
  if (restaurantId && Array.isArray(bundle?.items)) {
    return <SuggestedPromotionBundleCreate {...{bundle, restaurantId}} />;
  }
  return <Redirect to="bundlePromotionList" />;
}

/** The last page of a new bundle: its photo, discount and period. */
const PromotionBundleCreate: Screen<Params> = ({route: {params}}) => (
  <PermissionGuard scope="PROMOTION_EDIT" refusal={<Redirect to="noPermissionScreen" />}>
    <FormWithInitialParams {...params} />
  </PermissionGuard>
);

export default PromotionBundleCreate;

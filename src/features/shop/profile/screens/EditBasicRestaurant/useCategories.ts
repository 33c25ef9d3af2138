import {navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import type {Business, BusinessUiMode} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {actionsCategories} from '../../operations/categories';
import type {BasicForm} from './basicForm';

/** Returns all categories of the platform, and functions that let the user choose those of the shop. */
export function useCategories(shop: Business, form: BasicForm, change: (edit: Partial<BasicForm>) => void) {
  const dispatch = useAppDispatch();
  const categories = useAppSelector(state => state.categories.value);
  // The store drops the categories when staff open another shop. Load them again when staff come back.
  const isManaged = useShopIfManaged() !== undefined;
  const [loadCategories] = useLoad(async () => {
    const uiMode = shop.businessInformation.uiMode as BusinessUiMode;
    if (isManaged) await dispatch(actionsCategories.getCategories(uiMode));
  }, [isManaged]);

  const addMainCategory = () => {
    navigate('categoryPicker', {
      title: t('my_restaurant.category_main'),
      reload: loadCategories,
      onChange: (mainCategoryId: number) => change({mainCategoryId}),
      single: true,
    });
  };
  const addSubCategories = () => {
    navigate('categoryPicker', {
      title: t('my_restaurant.category_sub'),
      reload: loadCategories,
      categoryIds: form.subCategoryIds,
      onChange: (subCategoryIds: number[]) => change({subCategoryIds}),
    });
  };
  return {categories, addMainCategory, addSubCategories};
}

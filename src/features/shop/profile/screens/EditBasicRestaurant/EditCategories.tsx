/*
 * Shows the chosen categories by name and offers buttons to change them. It gets ids and looks up
 * their names, first in the loaded categories, then in the shop's record. The choice itself stays
 * with the parent, which receives each press through a callback.
 */
import {CATEGORIES_MAX} from '@/base/constants/limits';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Orange} from '@/ui/tokens';
import {EditText} from '../../components/EditText';
import {type BusinessCategories, categoryName} from '../../state/categories';

type Props = {
  /** All categories of the platform. Empty until they are loaded. */
  categories: BusinessCategories;
  /**
   * Serves only as the second source of category names.
   */
  shop: Business;
  /**
   * Undefined for a shop without a main category; its field is then shown empty.
   */
  mainCategoryId?: number;
  subCategoryIds: number[];
  addMainCategory: () => void;
  addSubCategories: () => void;
  deleteCategory: (id: number) => void;
  editable?: boolean;
};

/** The main category of the shop, and further ones. */
export function EditCategories({
  categories,
  shop,
  mainCategoryId,
  subCategoryIds,
  addMainCategory,
  addSubCategories,
  deleteCategory,
  editable = true,
}: Props) {
  /** Returns the category's name. Until `categories` are loaded, the shop's own record has it. */
  const getCategoryFromID = (id?: number) => {
    // Number(undefined) is NaN, which equals nothing, so a missing id matches no category and ends
    // as an empty text.
    const hasThisId = (category?: {id: number} | null) => category?.id === Number(id);
    const category = categories.find(hasThisId);
    return category
      ? categoryName(category)
      : (shop.businessInformation.categories?.all?.find(hasThisId)?.name?.primary ?? '');
  };
  // A shop that can't be edited shows the second heading only if it has further categories. The
  // button to add some disappears when their number reaches CATEGORIES_MAX; the main category
  // isn't counted.
  return (
    <>
      <Heading text={t('my_restaurant.category_main')} />
      <EditText
        text
        icon={editable && <AppText color={Orange[600]}>{t('my_restaurant.edit')}</AppText>}
        iconPress={addMainCategory}
        testID="editBasic_mainCategory"
        value={getCategoryFromID(mainCategoryId)}
      />
      {(editable || subCategoryIds.length > 0) && <Heading text={t('my_restaurant.category_sub')} />}
      {subCategoryIds.map(id => (
        <EditText
          key={id}
          text
          icon={editable && <Icon name="CloseCircle" width={20} height={20} color={Gray[500]} />}
          iconLabel={`${t('common.delete')} ${getCategoryFromID(id)}`}
          iconPress={() => deleteCategory(id)}
          testID={`editBasic_category${id}`}
          value={getCategoryFromID(id)}
        />
      ))}
      {editable && subCategoryIds.length < CATEGORIES_MAX && (
        <AppButton
          mode="secondary"
          size="medium"
          onPress={addSubCategories}
          startIcon={<Icon name="Add" width={20} height={20} color={Orange[600]} />}
          testID="editBasic_addCategories"
          text={t('my_restaurant.add_categories')}
        />
      )}
    </>
  );
}

const Heading = ({text}: {text: string}) => (
  <AppText fontSize="S16" fontWeight="Bold" role="heading">
    {text}
  </AppText>
);

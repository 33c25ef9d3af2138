/*
 * Draws a category's icon and name as a small badge; without a category, its text is empty.
 */
import {Badge} from '@/ui/Badge';
import {Gray} from '@/ui/tokens';

import {categoryName} from '../category';
import {IconCategory} from './IconCategory';

export const CategoryBadge = ({category}: {category?: string | null}) => (
  <Badge
    backgroundColor={Gray[25]}
    look="flagged"
    startIcon={<IconCategory category={category} size={12} />}
    text={categoryName(category)}
    textColor={Gray[550]}
  />
);

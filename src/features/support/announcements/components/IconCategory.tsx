/*
 * Looks up a category's icon and draws it as a square, or draws nothing if the category has none.
 */
import {Icon} from '@/ui/Icon';

import {categoryIcons} from '../category';

type Props = {category?: string | null; size?: number};

export function IconCategory({category, size = 24}: Props) {
  const icon = categoryIcons.get(category);
  // The size follows the spread, so it wins over a width or height in the entry.
  return icon ? <Icon {...icon} width={size} height={size} /> : null;
}

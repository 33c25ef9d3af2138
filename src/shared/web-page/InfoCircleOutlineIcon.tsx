/*
 * Draws a round info icon, whose default size also applies to an undefined `size`.
 */
import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';

export const InfoCircleOutlineIcon = ({size = 18, color = Gray[700]}: {size?: number; color?: string}) => (
  <Icon color={color} height={size} name="InfoCircle" testID="info-circle-outline-icon" width={size} />
);

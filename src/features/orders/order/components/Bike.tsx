import {Icon} from '@/ui/Icon';
import type {SvgProps} from '@/ui/svgProps';

/** A rider on a scooter. */
export const Bike = (props: SvgProps) => <Icon name="BikeDelivery" width={14} height={14} {...props} />;

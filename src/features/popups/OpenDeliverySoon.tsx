import {Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Building, Shop} from '@/ui/pictures/places';
import {Green, Orange} from '@/ui/tokens';

/** A picture of a shop and a clock: delivery opens soon in the shop's area. */
export const OpenDeliverySoon = () => (
  <Scene width={216} height={157} ground={Orange[10]}>
    <Building x={36} y={67} tall={70} />
    <Building x={172} y={83} tall={54} />
    <Tree x={18} y={101} />
    <Shop x={72} y={61} />
    <Sign x={146} y={38} scale={1.5} d={signs.clock} color={Green[500]} />
  </Scene>
);

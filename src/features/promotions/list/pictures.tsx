import {Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Dish} from '@/ui/pictures/places';
import type {SvgProps} from '@/ui/svgProps';
import {Green, Orange, Yellow} from '@/ui/tokens';

/** An illustration of two dishes that are sold as one. `isDone`: with a check mark. */
export const BundlePicture = ({isDone = false, ...props}: SvgProps & {isDone?: boolean}) => (
  <Scene width={240} height={160} {...props}>
    <Tree x={22} y={101} />
    <Dish x={44} y={54} />
    <Dish x={122} y={54} color={Yellow[500]} />
    <Sign x={109} y={80} d={signs.plus} color={Orange[600]} />
    {isDone && <Sign x={168} y={28} scale={1.4} d={signs.check} color={Green[500]} />}
  </Scene>
);

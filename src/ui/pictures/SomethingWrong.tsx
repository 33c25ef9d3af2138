import type {ComponentProps} from 'react';

import {Orange} from '../tokens';
import {Receipt, Scene, Sign, signs, Tree} from './parts';

/** The picture above error messages. */
export const SomethingWrong = (props: Partial<ComponentProps<typeof Scene>>) => (
  <Scene width={240} height={160} {...props}>
    <Tree x={40} y={101} />
    <Receipt x={84} y={44} />
    <Sign x={136} y={102} scale={1.3} d={signs.warning} color={Orange[600]} />
  </Scene>
);

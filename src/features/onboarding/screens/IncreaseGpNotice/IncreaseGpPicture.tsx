/*
 * Draws the notice's picture from shared parts, each placed by its coordinates in a scene of fixed
 * height.
 */
import {Receipt, Scene, Sign, signs, Tree} from '@/ui/pictures/parts';
import {Shop} from '@/ui/pictures/places';
import {Orange} from '@/ui/tokens';

export const IncreaseGpPicture = () => (
  <Scene width="100%" height={160}>
    <Tree x={20} y={101} />
    <Shop x={42} y={61} />
    <Receipt x={142} y={44} />
    <Sign x={196} y={102} scale={1.2} d={signs.clock} color={Orange[600]} />
  </Scene>
);

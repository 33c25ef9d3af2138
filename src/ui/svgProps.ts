import type {ComponentProps} from 'react';
import type Svg from 'react-native-svg';

/** Props of a drawing. react-native-svg exports this type only for phones. */
export type SvgProps = ComponentProps<typeof Svg>;

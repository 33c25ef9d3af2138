import type {ComponentProps} from 'react';
import type Svg from 'react-native-svg';

/** What a drawing takes. The library names this type for phones only. */
export type SvgProps = ComponentProps<typeof Svg>;

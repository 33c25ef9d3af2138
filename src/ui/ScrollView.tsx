import type {Ref} from 'react';
import {ScrollView as PlainScrollView, type ScrollViewProps} from 'react-native';

import {PageEnd} from './OverScreens';

export type ScrollView = PlainScrollView;

/** The scrolling part of a page. It ends with room for what stands over the screens. */
export const ScrollView = ({children, ...rest}: ScrollViewProps & {ref?: Ref<PlainScrollView>}) => (
  <PlainScrollView {...rest}>
    {children}
    <PageEnd />
  </PlainScrollView>
);

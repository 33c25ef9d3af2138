import {type Ref, useImperativeHandle, useRef} from 'react';
import {ScrollView as PlainScrollView, type ScrollViewProps} from 'react-native';

import {PageEnd} from './OverScreens';
import {PageSteadyFrom, useSteadyFrom} from './useMispressGuard';

export type ScrollView = PlainScrollView;

/** The scrolling part of a page. It ends with room for what stands over the screens. */
export function ScrollView({
  children,
  onContentSizeChange,
  onLayout,
  ref,
  ...rest
}: ScrollViewProps & {ref?: Ref<PlainScrollView>}) {
  const scrollView = useRef<PlainScrollView>(null);
  useImperativeHandle<PlainScrollView | null, PlainScrollView | null>(ref, () => scrollView.current, []);
  const [isSteadyFrom, follow] = useSteadyFrom(scrollView);
  return (
    <PageSteadyFrom value={isSteadyFrom}>
      <PlainScrollView
        {...rest}
        ref={scrollView}
        onContentSizeChange={(width, height) => {
          follow();
          onContentSizeChange?.(width, height);
        }}
        onLayout={event => {
          follow();
          onLayout?.(event);
        }}
      >
        {children}
        <PageEnd />
      </PlainScrollView>
    </PageSteadyFrom>
  );
}

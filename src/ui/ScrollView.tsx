/*
 * Wraps React Native's scroll view and hands two things down to its children by context: the ref
 * of the view and the `pressableFrom` value. Both layout callbacks report a possible movement to
 * the same hook before they call the caller's handler. `PageEnd` comes after the children, so it
 * scrolls with them.
 */
import {type Ref, useImperativeHandle, useRef} from 'react';
import {ScrollView as PlainScrollView, type ScrollViewProps} from 'react-native';

import {ScrollViewContext} from './FormErrors';
import {PageEnd} from './PageEnd';
import {PagePressableFrom, usePagePressableFrom} from './usePagePressableFrom';

export type ScrollView = PlainScrollView;

/**
 * React Native's `ScrollView` for pages: the end has room for notices, and buttons that have just moved ignore presses.
 */
export function ScrollView({
  children,
  onContentSizeChange,
  onLayout,
  ref,
  ...rest
}: ScrollViewProps & {ref?: Ref<PlainScrollView>}) {
  const scrollView = useRef<PlainScrollView>(null);
  // The code here needs a ref of its own, so the caller's `ref` is filled from it once the view is
  // mounted.
  useImperativeHandle<PlainScrollView | null, PlainScrollView | null>(ref, () => scrollView.current, []);
  const {pressableFrom, checkMovement} = usePagePressableFrom(scrollView);
  return (
    <ScrollViewContext value={scrollView}>
      <PagePressableFrom value={pressableFrom}>
        <PlainScrollView
          {...rest}
          ref={scrollView}
          onContentSizeChange={(width, height) => {
            // Runs before the caller's handler, so an error thrown there can't skip the check.
            checkMovement();
            onContentSizeChange?.(width, height);
          }}
          onLayout={event => {
            checkMovement();
            onLayout?.(event);
          }}
        >
          {children}
          <PageEnd />
        </PlainScrollView>
      </PagePressableFrom>
    </ScrollViewContext>
  );
}

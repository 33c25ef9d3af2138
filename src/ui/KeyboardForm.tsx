/*
 * Wraps a form's content in a scroll view that follows the focused field, and tells the
 * surrounding screen through context that the form handles the keyboard. One ref to the scroll
 * view serves both the caller and, through `ScrollViewContext`, the error fields inside.
 */
import {type Ref, use, useImperativeHandle, useLayoutEffect, useRef} from 'react';
import type {ScrollView, ScrollViewProps} from 'react-native';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
  KeyboardProvider,
} from 'react-native-keyboard-controller';

import {FormKeyboardContext} from './CustomSafeAreaView';
import {ScrollViewContext} from './FormErrors';
import {PageEnd} from './PageEnd';

/** The scrolling part of a form. The focused field stays visible above the keyboard. */
export function KeyboardForm({ref, children, ...rest}: ScrollViewProps & {ref?: Ref<ScrollView>}) {
  const setFormHandlesKeyboard = use(FormKeyboardContext);
  // A layout effect, so the screen knows before the first paint. The cleanup hands the keyboard
  // back when the form unmounts.
  useLayoutEffect(() => {
    setFormHandlesKeyboard(true);
    return () => setFormHandlesKeyboard(false);
  }, [setFormHandlesKeyboard]);

  const scrollView = useRef<ScrollView>(null);
  // React attaches `scrollView` before this runs, so the caller gets the real scroll view and not
  // null.
  useImperativeHandle<ScrollView | null, ScrollView | null>(ref, () => scrollView.current, []);

  return (
    // Preloading the keyboard would take the focus away from a field with `autoFocus`.
    <KeyboardProvider preload={false}>
      <KeyboardAwareScrollView
        bottomOffset={40}
        disableScrollOnKeyboardHide
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        {...rest}
        ref={scrollView as Ref<KeyboardAwareScrollViewRef>}
      >
        <ScrollViewContext value={scrollView}>{children}</ScrollViewContext>
        <PageEnd />
      </KeyboardAwareScrollView>
    </KeyboardProvider>
  );
}

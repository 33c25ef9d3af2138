import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppButton, type AppButtonProps} from './AppButton';
import {Foot} from './Foot';
import {FormButtons} from './FormErrors';
import {Column, Gray, Space} from './tokens';

/** A bar at the bottom of a page, below the scrolling part. Notices appear higher up, so they don't cover the bar. */
export const FootBar = ({children}: {children: ReactNode}) => (
  <Foot style={styles.bar}>
    <FormButtons>
      <View style={styles.content}>{children}</View>
    </FormButtons>
  </Foot>
);

/** A `FootBar` with a button, such as "Save". `children` are drawn above the button. */
export const ButtonBar = ({children, ...button}: AppButtonProps & {children?: ReactNode}) => (
  <FootBar>
    {children}
    <AppButton {...button} />
  </FootBar>
);

const styles = StyleSheet.create({
  bar: {borderTopWidth: StyleSheet.hairlineWidth, borderColor: Gray[100], backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S12, padding: Space.S16},
});

/*
 * Passes the state of loading to `NoRows`, and gives it the picture, the text and the button of an
 * empty list as its content.
 */
import {StyleSheet} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {EmptyList} from '@/ui/EmptyList';
import {NoRows} from '@/ui/NoRows';
import type {FirstPage} from '@/ui/useNextPageProps';

import {NoEmployees} from './pictures';

/**
 * These fields go to `NoRows` unchanged, so a parent can hand over the state of its first page as
 * it is.
 */
export type StaffLoad = FirstPage & {isFetching: boolean};

type Props = StaffLoad & {
  text: string;
  button: string;
  onPress: () => void;
  testID: string;
  /**
   * If false, the picture and the text remain, but the button is left out.
   */
  mayAdd: boolean;
};

/** In place of an empty staff list, with a button to add the first entry. */
export const EmptyStaffList = ({hasFailed, isFetching, retry, text, button, onPress, testID, mayAdd}: Props) => (
  <NoRows {...{hasFailed, isFetching, retry}}>
    <EmptyList picture={<NoEmployees width={210} height={140} />} text={text}>
      {mayAdd && <AppButton onPress={onPress} style={styles.button} testID={testID} text={button} />}
    </EmptyList>
  </NoRows>
);

const styles = StyleSheet.create({button: {alignSelf: 'stretch'}});

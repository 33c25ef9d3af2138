/*
 * Draws the steps as a column of boxes with an arrow before each box but the first, so three steps
 * get two arrows. The caller sets the order and says for each step whether it is reached. Nothing
 * is worked out from a step's position.
 */
import {Fragment} from 'react';
import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';

/**
 * `key` must be unique in the list, since React and the test IDs both use it. `date` is printed as
 * it comes, so the caller has to format it.
 */
export type Step = {key: string; text: string; isReached: boolean; date?: string};

/** The steps of an application, from top to bottom. */
export const Steps = ({steps}: {steps: Step[]}) =>
  steps.map(({key, text, isReached, date}, index) => (
    <Fragment key={key}>
      {index > 0 && <Icon name="DownArrow" color={Gray[300]} style={[styles.arrow]} />}
      <View accessible style={[styles.box, isReached && styles.reached]} testID={`step_${key}`}>
        {isReached ? (
          <Icon name="CheckCircle" color={Orange[600]} testID={`step_${key}_reached`} />
        ) : (
          <Icon name="RadioInactive" color={Gray[100]} />
        )}
        <AppText style={styles.text}>{text}</AppText>
        <AppText color={Gray[550]}>{date}</AppText>
      </View>
    </Fragment>
  ));

const styles = StyleSheet.create({
  arrow: {alignSelf: 'center'},
  box: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 52,
    padding: Space.S12,
    backgroundColor: Gray.white,
  },
  reached: {borderColor: Orange[100], backgroundColor: Orange[100]},
  text: {flex: 1},
});

/*
 * Holds the shared look of a branch card: a bordered row at least 80 high, whose text column fills
 * the width left over.
 */
import {StyleSheet} from 'react-native';

import {Gray, Radius, Space} from '@/ui/tokens';

export const branchCardStyles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 80,
    marginBottom: Space.S12,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S12,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
  },
  texts: {flex: 1},
});

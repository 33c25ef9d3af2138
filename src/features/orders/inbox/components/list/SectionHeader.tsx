/*
 * Draws the title band of a section, which a press opens or closes. It holds no state: the parent
 * passes the closed sections and the function that makes the handler.
 */
import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import type {ClosedSections, OrderSection} from './sections';

type Props = {
  /**
   * A section without an entry counts as open, so `{}` means that all sections are open.
   */
  dropdown: ClosedSections;
  /** Returns the function that opens or closes the section. */
  toggleExpandeSection: (index: number) => () => void;
  section: Pick<OrderSection, 'index' | 'title'>;
};

/**
 * `toggleExpandeSection(index)` runs during the render and returns the handler; the press then
 * calls that handler.
 */
export function SectionHeader({dropdown, toggleExpandeSection, section: {index, title}}: Props) {
  const isClosed = dropdown[index];
  return (
    <TouchableOpacity
      aria-expanded={!isClosed}
      onPress={toggleExpandeSection(index)}
      style={styles.band}
      testID={`orderList_section${index}`}
    >
      <Icon name={isClosed ? 'UpArrow' : 'DownArrow'} width={24} height={24} color={Gray[550]} />
      <AppText fontWeight="Bold" fontSize="S16">
        {title}
      </AppText>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 44,
    paddingHorizontal: Space.S16,
    borderBottomWidth: 1,
    borderBottomColor: Gray[100],
    backgroundColor: Gray[50],
  },
});

import {StyleSheet} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import type {Dropdown, OrderSection} from './sections';

type Props = {
  dropdown: Dropdown;
  toggleExpandeSection: (index: number) => () => void;
  section: Pick<OrderSection, 'index' | 'title'>;
};

export const SectionHeader = ({dropdown, toggleExpandeSection, section: {index, title}}: Props) => (
  <TouchableOpacity
    aria-expanded={!dropdown[index]}
    onPress={toggleExpandeSection(index)}
    style={styles.band}
    testID={`orderList_section${index}`}
  >
    <Icon name={dropdown[index] ? 'UpArrow' : 'DownArrow'} width={24} height={24} color={Gray[550]} />
    <AppText fontWeight="Bold" fontSize="S16">
      {title}
    </AppText>
  </TouchableOpacity>
);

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

/*
 * Renders the rows of all sections through `ListRow` and scrolls them in the `ScrollView` of this
 * folder.
 */
import {type Ref, useCallback} from 'react';
import {
  SectionList as PlainSectionList,
  type SectionListData,
  type SectionListProps,
  type SectionListRenderItemInfo,
} from 'react-native';

import {ListRow} from './ListRow';
import {ScrollView} from './ScrollView';

export type SectionList<Item, Section> = PlainSectionList<Item, Section>;

type Props<Item, Section> = SectionListProps<Item, Section> & {ref?: Ref<PlainSectionList<Item, Section>>};

/**
 * Counts the rows in the sections before this one and adds the row's own index. With sections of 3
 * and 2 rows, index 1 in the third section gives 3 + 2 + 1 = 6. Sections are compared by identity.
 */
const indexInList = <Item, Section>(
  {index, section}: SectionListRenderItemInfo<Item, Section>,
  sections: readonly SectionListData<Item, Section>[],
) => sections.slice(0, sections.indexOf(section)).reduce((count, {data}) => count + data.length, index);

/**
 * React Native's `SectionList` for pages: one broken row doesn't break the others, and the end has room for notices.
 */
export function SectionList<Item, Section>({renderItem, ...props}: Props<Item, Section>) {
  const {sections} = props;
  const renderRow = useCallback(
    (row: SectionListRenderItemInfo<Item, Section>) => (
      <ListRow row={row} position={indexInList(row, sections)} renderItem={renderItem} />
    ),
    [renderItem, sections],
  );
  // `props` comes last, so a caller can replace the scroll component, but not `renderItem`, which
  // was taken out above.
  return (
    <PlainSectionList renderScrollComponent={scroll => <ScrollView {...scroll} />} renderItem={renderRow} {...props} />
  );
}

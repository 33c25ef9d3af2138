import {type Ref, useCallback} from 'react';
import {
  SectionList as PlainSectionList,
  type SectionListData,
  type SectionListProps,
  type SectionListRenderItemInfo,
} from 'react-native';

import {ScrollView} from './ScrollView';
import {PressSubject} from './useAimedPress';

export type SectionList<Item, Section> = PlainSectionList<Item, Section>;

type Props<Item, Section> = SectionListProps<Item, Section> & {ref?: Ref<PlainSectionList<Item, Section>>};

/** How many rows stand above it, in all sections. */
const placeOf = <Item, Section>(
  {index, section}: SectionListRenderItemInfo<Item, Section>,
  sections: readonly SectionListData<Item, Section>[],
) => sections.slice(0, sections.indexOf(section)).reduce((count, {data}) => count + data.length, index);

/** Scrolls as pages do. A row that has moved under the finger takes no press. */
export function SectionList<Item, Section>({renderItem, ...props}: Props<Item, Section>) {
  const {sections} = props;
  const renderRow = useCallback(
    (row: SectionListRenderItemInfo<Item, Section>) => (
      <PressSubject value={placeOf(row, sections)}>{renderItem?.(row)}</PressSubject>
    ),
    [renderItem, sections],
  );
  return (
    <PlainSectionList renderScrollComponent={scroll => <ScrollView {...scroll} />} renderItem={renderRow} {...props} />
  );
}

import type {Ref} from 'react';
import {SectionList as PlainSectionList, type SectionListProps} from 'react-native';

import {ScrollView} from './ScrollView';

export type SectionList<Item, Section> = PlainSectionList<Item, Section>;

type Props<Item, Section> = SectionListProps<Item, Section> & {ref?: Ref<PlainSectionList<Item, Section>>};

/** Scrolls as pages do. */
export const SectionList = <Item, Section>(props: Props<Item, Section>) => (
  <PlainSectionList renderScrollComponent={scroll => <ScrollView {...scroll} />} {...props} />
);

/*
 * Shows the small frames as a row of tabs that scrolls sideways and marks the one whose index
 * equals the current one. The selection belongs to the parent, which also replaces an index
 * without a template by 0.
 */
import {FlatList, StyleSheet} from 'react-native';

import {Space} from '@/ui/tokens';

import type {ShareTemplates} from '../../state/share';
import {TemplateItem} from './TemplateItem';

type Props = {
  templates: ShareTemplates;
  image: string;
  name: string;
  /** The index of the chosen template. */
  currentTemplate: number;
  selectTemplate: (index: number) => void;
};

/**
 * The photo, the name and the selection are not part of the data, so extraData tells the list that
 * its rows depend on them too.
 */
export const TemplateList = ({templates, image, name, currentTemplate, selectTemplate}: Props) => (
  <FlatList
    role="tablist"
    horizontal
    bounces={false}
    showsHorizontalScrollIndicator={false}
    data={templates}
    extraData={[image, name, currentTemplate]}
    keyExtractor={(_, index) => String(index)}
    renderItem={({item, index}) => (
      <TemplateItem
        item={item}
        index={index}
        image={image}
        name={name}
        isSelected={index === currentTemplate}
        selectTemplate={selectTemplate}
      />
    )}
    contentContainerStyle={styles.content}
  />
);

const styles = StyleSheet.create({
  content: {flexGrow: 1, justifyContent: 'center', paddingTop: Space.S16, paddingRight: Space.S8},
});

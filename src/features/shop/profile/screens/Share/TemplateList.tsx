/*
 * Shows the frames in a row that scrolls sideways. Choosing one tracks its name and opens the next
 * page with the index alone, so the order of the templates passed in here must match the order
 * that page reads from the store.
 */
import {FlatList, StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';

import {trackChooseTemplate} from '../../share/shareTracker';
import type {ShareTemplates} from '../../state/share';
import {TemplateItem} from './TemplateItem';

type Props = {templates: ShareTemplates; image: string; name: string};

export function TemplateList({templates, image, name}: Props) {
  const goToTemplate = (templateIndex: number) => {
    trackChooseTemplate(templates[templateIndex]?.name);
    navigate('shareTemplate', {templateIndex});
  };
  return (
    <FlatList
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      data={templates}
      keyExtractor={(_, index) => String(index)}
      renderItem={({item, index}) => (
        <TemplateItem item={item} index={index} image={image} name={name} goToTemplate={goToTemplate} />
      )}
      contentContainerStyle={styles.content}
    />
  );
}

/**
 * Growing to the full width lets a few frames stand in the centre; otherwise they would stay at
 * the start of the row.
 */
const styles = StyleSheet.create({content: {flexGrow: 1, justifyContent: 'center'}});

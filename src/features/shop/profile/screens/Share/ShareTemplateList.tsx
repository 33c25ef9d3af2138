/*
 * Draws a title, a description and a picture over a background image, with the row of frames below
 * them. It keeps no state: the templates, the photo and the name go on unchanged to the list,
 * which handles the choice of a frame.
 */
import {Image, ImageBackground, StyleSheet, useWindowDimensions, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Orange, Radius, Space} from '@/ui/tokens';

import type {ShareTemplates} from '../../state/share';
import {TemplateList} from './TemplateList';

type Props = {templates: ShareTemplates; defaultPhotoUrl: string; name: string};

/** A card with the frames for pictures to share. */
export function ShareTemplateList({templates, defaultPhotoUrl, name}: Props) {
  // A font scale above 1, such as 1.3, means that the user has enlarged the system's text. The
  // texts then give up their vertical padding to gain room for the taller lines.
  const {fontScale} = useWindowDimensions();
  return (
    <ImageBackground
      source={require('../../../../../../assets/share/shareBackground.webp')}
      imageStyle={styles.ground}
      style={styles.card}
    >
      <View style={styles.row}>
        <View style={[styles.texts, fontScale > 1 && styles.lessPadding]}>
          <AppText fontWeight="Bold" fontSize="S18" color={Orange[600]} role="heading">
            {t('share.promote.title')}
          </AppText>
          <AppText>{t('share.promote.description')}</AppText>
        </View>
        <View style={styles.bear}>
          <Image source={require('../../../../../../assets/share/kelvra_bear.webp')} style={styles.bearPicture} />
        </View>
      </View>
      <TemplateList templates={templates} image={defaultPhotoUrl} name={name} />
    </ImageBackground>
  );
}

/**
 * The flex values 2 and 1 give the texts two thirds of the row and the bear one third.
 */
const styles = StyleSheet.create({
  card: {paddingBottom: Space.S16},
  ground: {width: 'auto', height: 'auto', borderRadius: Radius.R12},
  row: {flexDirection: 'row'},
  texts: {flex: 2, padding: Space.S16},
  lessPadding: {paddingVertical: 0},
  // The templates cover the lower part of the bear.
  bear: {flex: 1, alignItems: 'center', justifyContent: 'flex-end', marginBottom: -Space.S24},
  bearPicture: {width: 100, height: 85},
});

/*
 * Renders three tips, each as a picture, a title and a text. The caller supplies the pictures,
 * while the texts come from the translations.
 */
import {Fragment} from 'react';
import {Image, type ImageSourcePropType, StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray, Radius, Space} from '@/ui/tokens';

export type TipPictures = {focus: ImageSourcePropType; clutter: ImageSourcePropType; light: ImageSourcePropType};

/** Three tips for good photos, each with a picture. */
export function PhotoTips({pictures}: {pictures: TipPictures}) {
  // Built on each render, not once for the module, so that `t` is not called before a language is
  // set.
  const tips = [
    {
      picture: pictures.focus,
      title: t('my_restaurant.coverPhotoGrading.howTo.subtitle1'),
      text: t('my_restaurant.coverPhotoGrading.howTo.description1'),
    },
    {
      picture: pictures.clutter,
      title: t('my_restaurant.coverPhotoGrading.howTo.subtitle2'),
      text: t('my_restaurant.coverPhotoGrading.howTo.description2'),
    },
    {
      picture: pictures.light,
      title: t('my_restaurant.coverPhotoGrading.howTo.subtitle3'),
      text: t('my_restaurant.coverPhotoGrading.howTo.description3'),
    },
  ];
  // The fragments add no view, so the parts are laid out directly in the caller's container.
  // Titles serve as keys and must differ in every language.
  return tips.map(({picture, title, text}) => (
    <Fragment key={title}>
      <Image source={picture} style={styles.picture} />
      <AppText fontSize="S16" color={Gray[700]} style={styles.title}>
        {title}
      </AppText>
      <AppText color={Gray[550]} style={styles.text}>
        {text}
      </AppText>
    </Fragment>
  ));
}

/**
 * The height follows from the width: a picture 320 wide is 180 high.
 */
const styles = StyleSheet.create({
  picture: {width: '100%', height: 'auto', aspectRatio: 16 / 9, borderRadius: Radius.R8},
  title: {marginTop: Space.S12, marginBottom: Space.S4},
  text: {marginBottom: Space.S24},
});

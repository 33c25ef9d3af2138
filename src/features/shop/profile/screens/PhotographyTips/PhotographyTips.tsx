/*
 * A page with a heading and a scrollable list of photo tips. It has no state of its own:
 * `PhotoTips` draws the tips, and this page hands it the pictures.
 */
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';

import {PhotoTips, type TipPictures} from '../../photos/PhotoTips';

/**
 * The paths have to be literal strings, because the bundler resolves `require` for assets at build
 * time.
 */
const pictures: TipPictures = {
  focus: require('../../../../../../assets/goodFocus2.webp'),
  clutter: require('../../../../../../assets/goodMinimize2.webp'),
  light: require('../../../../../../assets/goodLighting2.webp'),
};

export default function PhotographyTips() {
  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
        <AppText fontWeight="Bold" fontSize="S16" color={Gray[700]} role="heading" style={styles.heading}>
          {t('my_restaurant.coverPhotoGrading.photography')}
        </AppText>
        <PhotoTips pictures={pictures} />
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/**
 * `Column.Form` is spread first, so the paddings written after it win over any it may contain.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, padding: Space.S16, paddingBottom: Space.S32},
  heading: {marginBottom: Space.S16},
});

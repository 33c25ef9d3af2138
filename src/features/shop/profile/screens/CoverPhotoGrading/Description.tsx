/*
 * Shows the grade of a cover photo as an icon, a heading and an explanation, with the single flag
 * nicePhoto choosing the variant of each. For a photo with a bad grade it adds a line and the tips
 * of HowToTakePhoto below. It keeps no state, so a new grade changes icon, texts and tips in the
 * same render.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Column, Gray, Space} from '@/ui/tokens';

import {HowToTakePhoto} from '../../photos/HowToTakePhoto';

/** The grade in words. After a bad grade, also tips for a better photo. */
export const Description = ({nicePhoto}: {nicePhoto: boolean}) => (
  <>
    <View style={styles.grade}>
      <AppText fontSize="S16">{t('my_restaurant.coverPhotoGrading.thisOneLooks')}</AppText>
      <Icon name={nicePhoto ? 'VerySatisfiedActive' : 'UnsatisfiedActive'} width={48} height={48} />
      <AppText fontWeight="Bold" fontSize="S20" role="heading">
        {t(nicePhoto ? 'my_restaurant.coverPhotoGrading.superb' : 'my_restaurant.coverPhotoGrading.notSoGreat')}
      </AppText>
      <AppText fontSize="S16" textAlign="center">
        {t(
          nicePhoto
            ? 'my_restaurant.coverPhotoGrading.superbDescription'
            : 'my_restaurant.coverPhotoGrading.notSoGreatDescription',
        )}
      </AppText>
    </View>
    {!nicePhoto && (
      <>
        <View style={styles.line} />
        <View style={styles.tips}>
          <AppText fontWeight="Bold" fontSize="S16" color={Gray[700]} role="heading">
            {t('my_restaurant.coverPhotoGrading.howTo.title')}
          </AppText>
          <HowToTakePhoto />
        </View>
      </>
    )}
  </>
);

/**
 * The gap of tips stands after the spread of Column.Form, so it wins over a gap that Column.Form
 * may bring.
 */
const styles = StyleSheet.create({
  grade: {alignItems: 'center', gap: Space.S16, marginTop: Space.S16},
  line: {height: 1, marginVertical: Space.S24, backgroundColor: Gray[250]},
  tips: {...Column.Form, gap: Space.S16},
});

/*
 * Renders a modal with one block for each kind of access: a picture, a title and a description. It
 * keeps no state, so the parent decides when it is visible, and the back button, the backdrop and
 * the close button all lead to the same `close`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {EmployeeAllApp, EmployeePos} from './pictures';

/**
 * `Picture` needs its capital letter, because JSX takes a lowercase tag for a built-in element.
 * The titles serve as React keys, so they must differ.
 */
const kinds = [
  {
    Picture: EmployeeAllApp,
    title: 'addEmployee.accessiblePopup.all',
    description: 'addEmployee.accessiblePopup.allDescription',
  },
  {
    Picture: EmployeePos,
    title: 'addEmployee.accessiblePopup.pos',
    description: 'addEmployee.accessiblePopup.posDescription',
  },
] as const;

/** Explains the two kinds of access for employees. */
export const AccessibleInfoModal = ({isVisible, close}: {isVisible: boolean; close: () => void}) => (
  <AppModal isVisible={isVisible} onBackButtonPress={close} onBackdropPress={close} onCloseButtonPress={close}>
    <View style={styles.content}>
      <AppText fontSize="S18" fontWeight="Bold" role="heading" textAlign="center">
        {t('addEmployee.accessiblePopup.title')}
      </AppText>
      {kinds.map(({Picture, title, description}) => (
        <View key={title} style={styles.kind}>
          <View style={styles.picture}>
            <Picture width={300} height={150} />
          </View>
          <AppText fontSize="S16" fontWeight="Bold">
            {t(title)}
          </AppText>
          <AppText color={Gray[550]}>{t(description)}</AppText>
        </View>
      ))}
    </View>
  </AppModal>
);

const styles = StyleSheet.create({
  content: {gap: Space.S16, padding: Space.S8},
  kind: {gap: Space.S4},
  picture: {alignItems: 'center'},
});

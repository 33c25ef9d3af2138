/*
 * Lays out a titled block with a line below it, and an optional edit link beside the title.
 * Callers control the link by passing or leaving out `onEdit`, so permission checks stay with
 * them.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {EditLink} from '../../components/EditLink';

type Props = {
  title: string;
  /** Without it, there is no edit link. */
  onEdit?: () => void;
  /**
   * Also the base for the id of the link: `editEmployee_role` gives `editEmployee_role_edit`.
   */
  testID: string;
  children: ReactNode;
};

/** A section about an employee, with a link to edit it. */
export const Section = ({title, onEdit, testID, children}: Props) => (
  <View style={styles.section} testID={testID}>
    <View style={styles.heading}>
      <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.title}>
        {title}
      </AppText>
      {onEdit && <EditLink onPress={onEdit} testID={`${testID}_edit`} text={t('editEmployee.edit')} />}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: {
    gap: Space.S4,
    paddingBottom: Space.S16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
  },
  heading: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  title: {flex: 1},
});

/*
 * Renders what stands below the shops of one group: the role, the button that loads more shops,
 * and a way out of an empty group. `NamespaceItem` puts the leave button on the first shop, so a
 * group without shops has no row to carry it, and the footer supplies the same `LeaveButton`
 * itself. The button for more shops needs a non-empty group with a `nextPage`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {useAppSelector} from '@/store/hooks';
import type {Namespace} from '@/store/state/namespace';
import {AppText} from '@/ui/AppText';
import {ShowMore} from '@/ui/ShowMore';
import {Gray, Space} from '@/ui/tokens';
import {LeaveButton} from './NamespaceItem';

type Props = {
  section: Namespace;
  /** The user is leaving the group, or is asked about it. */
  isFetching: boolean;
  loadMoreBusiness: () => Promise<unknown>;
  /** Asks whether to leave the group. */
  onSelectNamespace: () => void;
};

/** The user's role in a group of shops, and a button that loads more of its shops. */
export function SectionFooter({section, isFetching, loadMoreBusiness, onSelectNamespace}: Props) {
  const role = section.employee?.roleName;
  // This flag belongs to the whole list of groups, so footers of several groups look busy
  // together.
  const isLoading = useAppSelector(({namespace}) => namespace.namespaceList.isFetching);
  // Missing `businesses` count as empty too, just like a list of length 0.
  const isEmpty = !section.businesses?.data.length;
  return (
    <View style={styles.footer}>
      {isEmpty && (
        <View style={styles.row}>
          <AppText color={Gray[300]} fontSize="S16">
            {t('namespace.noName')}
          </AppText>
          <LeaveButton isFetching={isFetching} onPress={onSelectNamespace} />
        </View>
      )}
      {role && <AppText color={Gray[550]}>{t('namespace.role', {value: mapEmployeeRole(role)})}</AppText>}
      {!isEmpty && section.businesses?.nextPage && (
        <ShowMore isBusy={isLoading} load={loadMoreBusiness} testID="namespace_more" text={t('employee.showMore')} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    marginBottom: Space.S16,
    paddingBottom: Space.S16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
  },
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 40},
});

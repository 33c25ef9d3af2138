import {View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray} from '@/ui/tokens';

import {ALL_BRANCHES, type BranchEntry} from '../branches';

/** The chosen shops. Shops of a chain often share their name, so the branch follows. */
export const BranchNames = ({chosen, hasAll}: {chosen: BranchEntry[]; hasAll: boolean}) =>
  hasAll ? (
    <AppText>{t('addEmployee.chain.all')}</AppText>
  ) : (
    chosen
      .filter(({id}) => id !== ALL_BRANCHES)
      .map(({id, name, branch}) => (
        <View key={id}>
          <AppText>{name}</AppText>
          <AppText color={Gray[550]}>{branch}</AppText>
        </View>
      ))
  );

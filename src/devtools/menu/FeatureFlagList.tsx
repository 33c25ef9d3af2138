/*
 * Turns the version flags of the loaded config into a table with two columns, and colours a row by
 * what isVersionAllowed says of its version. It only reads the store, so a config fetched from
 * another server redraws the table by itself.
 */
import {StyleSheet, View} from 'react-native';

import {isVersionAllowed} from '@/base/version';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Gray, Green, Red, Space} from '@/ui/tokens';

/** Server features with their first app version. Green: this app may use them. */
export function FeatureFlagList() {
  // Before a config has arrived this is undefined. The fallback to an empty object then leaves the
  // heading with no rows.
  const firstVersions = useAppSelector(({config}) => config.value?.dpqConfig.omxMigrateFeatureFlag);
  return (
    <View>
      <AppText fontSize="S18" fontWeight="Bold" role="heading">
        Feature flag lists
      </AppText>
      {Object.entries(firstVersions ?? {}).map(([name, version]) => (
        <View key={name} style={[styles.row, {backgroundColor: isVersionAllowed(version) ? Green[300] : Red[300]}]}>
          <AppText fontSize="S18" style={styles.name}>
            {name}
          </AppText>
          <AppText fontSize="S18" style={styles.version} textAlign="center">
            {version}
          </AppText>
        </View>
      ))}
    </View>
  );
}

/**
 * The widths add up to 100%, which keeps the line between the columns straight from row to row.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: Gray.white},
  name: {width: '66%', padding: Space.S8},
  version: {width: '34%', paddingVertical: Space.S8, borderLeftWidth: 1, borderLeftColor: Gray.white},
});

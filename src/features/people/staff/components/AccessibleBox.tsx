/*
 * Shows two radio boxes for the access of a new employee and a button that opens an explanation of
 * them. The selected mode lives in the store's form and is read and changed through
 * `useAccessMode`, while only the visibility of the explanation is local. The choice appears once
 * the shops are known and one of them has a terminal. Until the shops are known, a placeholder
 * that can load them takes its place.
 */
import {StyleSheet, View} from 'react-native';

import {EmployeeAccessibleMode} from '@/base/constants/businesses';
import {fireAndForget} from '@/base/fireAndForget';
import {useToggle} from '@/base/useToggle';
import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {NoRows} from '@/ui/NoRows';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';

import {areBusinessesKnown, hasPosBusiness} from '../posBusinesses';
import {AccessibleInfoModal} from './AccessibleInfoModal';
import {SelectCircle} from './SelectCircle';
import {useAccessMode} from './useAccessMode';

/**
 * The boxes appear in this order. `mode` is the value passed to `choose`, the React key and the
 * end of the `testID`, so each entry needs its own.
 */
const modes = [
  {
    mode: EmployeeAccessibleMode.ALL,
    title: 'addEmployee.posEnabled.all.title',
    description: 'addEmployee.posEnabled.all.description',
  },
  {
    mode: EmployeeAccessibleMode.POS,
    title: 'addEmployee.posEnabled.onlyPos.title',
    description: 'addEmployee.posEnabled.onlyPos.description',
  },
] as const;

/** Chooses the access of a new employee: a login for all apps, or only a PIN for the point-of-sale terminals. */
export function AccessibleBox() {
  const [chosen, choose] = useAccessMode();
  const isKnown = useAppSelector(areBusinessesKnown);
  const hasPos = useAppSelector(hasPosBusiness);
  // The info button and the modal's `close` share this one function, which flips the flag: the
  // first call opens the explanation, the next one closes it.
  const [isExplaining, toggle] = useToggle();
  // Must stay below all hooks, since React needs the same hooks on each render. It also comes
  // before the check for terminals, so that shops that aren't loaded yet don't pass for shops
  // without terminals.
  if (!isKnown) return <BusinessesNotLoaded />;
  if (!hasPos) return null;

  return (
    <View style={styles.section}>
      <AppText fontSize="S16" fontWeight="Bold" role="heading">
        {t('addEmployee.posEnabled.select')}
      </AppText>
      <View style={styles.more}>
        <AppText color={Gray[550]}>{t('addEmployee.posEnabled.learnMore')}</AppText>
        <AppIcon
          accessibilityLabel={t('addEmployee.posEnabled.learnMore')}
          icon={<Icon name="InfoCircle" width={20} height={20} color={Gray[550]} />}
          onPress={toggle}
          style={styles.info}
          testID="addEmployee_explainAccess"
        />
      </View>
      <View role="radiogroup" style={styles.boxes}>
        {modes.map(({mode, title, description}) => (
          <TouchableOpacity
            key={mode}
            accessibilityRole="radio"
            aria-checked={mode === chosen}
            onPress={() => choose(mode)}
            style={[styles.box, mode === chosen && styles.chosen]}
            testID={`addEmployee_mode${mode}`}
          >
            <View style={styles.texts}>
              <AppText fontSize="S16" fontWeight="Medium">
                {t(title)}
              </AppText>
              <AppText color={Gray[550]}>{t(description)}</AppText>
            </View>
            <SelectCircle isActive={mode === chosen} />
          </TouchableOpacity>
        ))}
      </View>
      <AccessibleInfoModal close={toggle} isVisible={isExplaining} />
    </View>
  );
}

/** Replaces the choice of access until the shops are loaded, with a button to load them. */
function BusinessesNotLoaded() {
  const dispatch = useAppDispatch();
  const id = useAppSelector(({namespace}) => namespace.namespaceList.current?.id);
  // The staff list may be loading the shops already. The list of namespaces then counts as loading, too.
  const isFetching = useAppSelector(
    ({namespace: {namespaceList, posBusinessList}}) => namespaceList.isFetching || posBusinessList.isFetching,
  );
  // Without a current namespace there is no id, and a press does nothing. The result isn't used
  // here: once the store knows the shops, `AccessibleBox` renders the choice instead of this
  // placeholder.
  const load = () => id && fireAndForget(dispatch(actionsNamespace.getAllBusinessInNamespace(id)));
  return (
    <NoRows hasFailed isFetching={isFetching} retry={load}>
      {null}
    </NoRows>
  );
}

/**
 * `info` has padding to enlarge the area to press, and a negative margin that takes back part of
 * the space this costs. `chosen` follows `box` in the style array, so its colors win.
 */
const styles = StyleSheet.create({
  section: {gap: Space.S4},
  more: {flexDirection: 'row', alignItems: 'center'},
  info: {padding: Space.S12, margin: -Space.S4},
  boxes: {gap: Space.S12},
  box: {...Frame, flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 90, padding: Space.S12},
  chosen: {borderColor: Orange[600], backgroundColor: Orange[10]},
  texts: {flex: 1},
});

/*
 * Renders a fixed list of examples in a bottom sheet: for each one a drawing, with a title and a
 * few lines beside it. The list holds translation keys, not texts; `t` runs while rendering, so
 * the sheet uses the language of that moment.
 */
import {ScrollView, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {SheetTitle} from '@/ui/SheetTitle';
import {Space} from '@/ui/tokens';
import {CoffeePack, EggPack, WaterPack} from './packs';

/**
 * The common start of the translation keys. Together with `as const` below, the joined keys keep
 * their exact literal types instead of becoming plain strings.
 */
const texts = 'menu.addProductUnit.subItemModal';

/**
 * A line is an optional plain part followed by an emphasized part. Nothing is put between the two,
 * so any space has to be in the translations. `emphasized` is also the React key of its line, and
 * `title` that of its example, so neither may repeat among its siblings.
 */
const examples = [
  {
    drawing: <CoffeePack />,
    title: `${texts}.egCoffee.title`,
    lines: [
      {plain: `${texts}.egCoffee.line1Part1`, emphasized: `${texts}.egCoffee.line1Part2`},
      {plain: undefined, emphasized: `${texts}.egCoffee.line2Part1`},
      {plain: `${texts}.egCoffee.line3Part1`, emphasized: `${texts}.egCoffee.line3Part2`},
    ],
  },
  {
    drawing: <WaterPack />,
    title: `${texts}.egWater.title`,
    lines: [
      {plain: `${texts}.egWater.line1Part1`, emphasized: `${texts}.egWater.line1Part2`},
      {plain: undefined, emphasized: `${texts}.egWater.line2Part1`},
      {plain: `${texts}.egWater.line3Part1`, emphasized: `${texts}.egWater.line3Part2`},
    ],
  },
  {
    drawing: <EggPack />,
    title: `${texts}.egEggs.title`,
    lines: [
      {plain: `${texts}.egEggs.line1Part1`, emphasized: `${texts}.egEggs.line1Part2`},
      {plain: `${texts}.egEggs.line2Part1`, emphasized: `${texts}.egEggs.line2Part2`},
      {plain: `${texts}.egEggs.line3Part1`, emphasized: `${texts}.egEggs.line3Part2`},
    ],
  },
] as const;

/** Explains with examples what a subitem is: a piece in a pack. */
export const SubItemSheet = ({visible, onDismiss}: {visible: boolean; onDismiss: () => void}) => (
  <ModalBottomSheet scrollsInside visible={visible} onDismiss={onDismiss} testID="addMartProductUnit_subItems">
    <SheetTitle onClose={onDismiss} testID="addMartProductUnit_subItems" text={t(`${texts}.title`)} />
    <ScrollView contentContainerStyle={styles.content}>
      <AppText>{t(`${texts}.description`)}</AppText>
      <AppText fontWeight="Medium">{t(`${texts}.forExample`)}</AppText>
      {examples.map(({drawing, title, lines}) => (
        <View key={title} style={styles.example}>
          {drawing}
          <View style={styles.text}>
            <AppText fontWeight="Bold">{t(title)}</AppText>
            {lines.map(({plain, emphasized}) => (
              <AppText key={emphasized}>
                {plain && t(plain)}
                <AppText fontWeight="Medium">{t(emphasized)}</AppText>
              </AppText>
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  </ModalBottomSheet>
);

/**
 * `flex: 1` limits the texts to the width left beside the drawing, so long lines wrap instead of
 * running off the sheet.
 */
const styles = StyleSheet.create({
  content: {gap: Space.S16},
  example: {flexDirection: 'row', gap: Space.S12},
  text: {flex: 1},
});

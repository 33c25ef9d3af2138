/*
 * Draws a fixed list of questions as foldable rows and remembers the index of the open one. Each
 * word in `questions` is both a row's key and a part of its translation keys, so the list and the
 * translations have to change together.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {FoldHeader} from '@/ui/FoldHeader';
import {Gray, Radius, Space} from '@/ui/tokens';

/**
 * The order here is the order on the page, and the position ends up in the test id. A new word
 * needs a `title` and a `subTitle` under `coLending.onboarding.faq`.
 */
const questions = ['first', 'second', 'third', 'fourth', 'fifth', 'sixth', 'seventh'] as const;

/** Frequently asked questions about the loan. Only one answer is open at a time. */
export function ColendingFaq() {
  // `undefined` means that all answers are closed, as at the start. The first row has index 0, so
  // compare with the index instead of testing for a truthy value.
  const [open, setOpen] = useState<number>();
  return (
    <View>
      <AppText color={Gray[700]} fontSize="S16" fontWeight="Bold" role="heading">
        {t('coLending.onboarding.detail.faq')}
      </AppText>
      {questions.map((question, index) => {
        // With row 2 open, a press on row 4 stores 4, which also closes row 2; another press on
        // row 4 stores `undefined`.
        const isOpen = open === index;
        return (
          <View key={question}>
            <FoldHeader
              isOpen={isOpen}
              onPress={() => setOpen(isOpen ? undefined : index)}
              style={styles.question}
              testID={`faq-expandable-card-${index}`}
            >
              <AppText fontSize="S16" style={styles.text}>
                {t(`coLending.onboarding.faq.${question}.title`)}
              </AppText>
            </FoldHeader>
            {isOpen && (
              <View style={styles.answer}>
                <AppText color={Gray[700]}>{t(`coLending.onboarding.faq.${question}.subTitle`)}</AppText>
              </View>
            )}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  question: {paddingHorizontal: 0},
  text: {flex: 1},
  answer: {padding: Space.S16, borderRadius: Radius.R8, backgroundColor: Gray[50]},
});

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray, Orange} from '@/ui/tokens';

type Text = string | null | undefined;

/** What the customer wrote about a dish, with its translation before it when there is one. */
export function ItemMemo({memo, original, translated}: {memo?: Text; original?: Text; translated?: Text}) {
  if (original && translated) {
    return (
      <>
        <AppText fontSize="S16" color={Orange[600]}>
          {`*${translated} `}
          <AppText fontSize="S12" color={Gray[550]}>{`(${t('order.expat.autoTranslate')})`}</AppText>
        </AppText>
        <AppText color={Gray[550]}>{original}</AppText>
      </>
    );
  }
  return memo ? (
    <AppText fontSize="S16" color={Orange[600]}>
      {`*${memo}`}
    </AppText>
  ) : null;
}

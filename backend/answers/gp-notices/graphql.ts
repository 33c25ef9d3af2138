/*
 * Shows notices about a changed GP fee as popups, and removes a notice once the user has acted on
 * it. `popup` picks the notices for the requested shops, and the app sends a notice's `popupId`
 * back to `recordPopupAction`.
 */
import {type GpNotice, gpNoticesOf} from '../../world/gpNotices';
import {businessesOf} from '../access';
import type {Context, GraphqlAnswers} from '../types';

interface Wanted {
  in: {businessIds: number[]};
}

/**
 * The content is a JSON string inside the answer. Its date is in seconds, so 1,700,000,000,000 ms
 * becomes 1,700,000,000.
 */
const contentOf = ({oldPercent, newPercent, effectiveTime}: GpNotice, topContent: string, question: string) =>
  JSON.stringify({
    topContent: `<p>${topContent}</p>`,
    bottomContent: `<p><a href="dpq://salesforceChat">${question}</a></p>`,
    oldGPPercent: oldPercent,
    newGPPercent: newPercent,
    effectiveDate: Math.round(effectiveTime / 1000),
  });

const answers: GraphqlAnswers = {
  My: {
    popup: (_: unknown, {in: {businessIds}}: Wanted, context: Context) => {
      const own = businessesOf(context).map(({businessInformation}) => businessInformation.id);
      // Ids outside the user's own shops are ignored rather than refused.
      const asked = businessIds.filter(id => own.includes(id));
      return {
        popups: gpNoticesOf(context.world)
          .filter(notice => notice.businessIds.some(id => asked.includes(id)))
          .map(notice => ({
            popupId: notice.id,
            titleThai: 'แจ้งปรับค่าบริการ GP',
            titleEnglish: 'The GP service fee changes',
            contentThai: contentOf(notice, 'ค่าบริการ GP ของร้านคุณจะเปลี่ยนไป', 'สอบถามเพิ่มเติม'),
            contentEnglish: contentOf(notice, "Your shop's GP service fee is about to change.", 'Ask support'),
            gpContractId: `gp-${notice.id}`,
            businessIds: notice.businessIds,
          })),
      };
    },
  },
  Mutation: {
    // Whatever the user did, the notice is done.
    recordPopupAction: (_: unknown, {in: {popupId}}: {in: {popupId: string}}, {world}: Context) => {
      const notices = gpNoticesOf(world);
      const index = notices.findIndex(({id}) => id === popupId);
      // This check must come before the removal: `splice(-1, 1)` would delete the last notice.
      if (index < 0) {
        return {isSuccess: false, errorMessages: ['No such notice']};
      }
      // Removes the notice in place, which relies on `gpNoticesOf` returning the world's own list.
      notices.splice(index, 1);
      return {isSuccess: true};
    },
  },
};

export default answers;

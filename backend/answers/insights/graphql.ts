/*
 * Answers the query for a shop's popup hint: it checks the shop with `businessFor`, looks up its
 * insight, and adds fixed Thai texts, a picture and two buttons.
 */
import {insightOf} from '../../world/insights';
import {picture} from '../../world/picture';
import {businessFor} from '../access';
import type {Context, GraphqlAnswers} from '../types';

const answers: GraphqlAnswers = {
  My: {
    // A hint for the shop, shown as a popup.
    insightAlertPopup: (_: unknown, {in: {businessId}}: {in: {businessId: number}}, context: Context) => {
      const insight = insightOf(context.world, businessFor(context, businessId).id);
      // The insight is spread first, so the fixed fields win over fields of the same name. Without
      // an insight the answer is null.
      return insight
        ? {
            ...insight,
            businessId,
            title: 'ร้านใกล้คุณขายดีช่วงบ่าย',
            description: 'ลองเปิดร้านถึงหกโมงเย็น ร้านในย่านนี้ได้ออเดอร์เพิ่มวันละ 12 รายการ',
            imageUrl: picture('🍛'),
            primaryAction: {label: 'ดูเวลาเปิดร้าน', actionType: 'DEEPLINK', survey: true, url: 'dpq://workingHour'},
            secondaryAction: {label: 'เตือนพรุ่งนี้', actionType: 'REMIND_TOMORROW'},
            tracking: {name: insight.id, custom: {type: 'afternoon'}},
          }
        : null;
    },
  },
};

export default answers;

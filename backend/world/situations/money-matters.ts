/*
 * Sets up contracts, ads, loans and subscriptions. Two shops get the full set, and three branches
 * each show a single other step, such as a rejected contract or a loan in process. Most changes
 * are merged into the existing records, so fields that aren't named stay. The full-morning
 * situation calls this `arrange` too, so a change here also shows there.
 */
import {announceCampaigns, register} from '../campaigns';
import {bankOffer, loansOf, platformOffer} from '../loans';
import {contract, moneyOf} from '../money';
import {findBusiness} from '../orders';
import {subscribeToPos} from '../posSubscriptions';
import type {Situation} from '../world';

const WEEK = 7 * 86_400_000;

const situation: Situation = {
  title: 'Money: contracts, ads, campaigns, and loans at every step in the branches of the chain',
  arrange(world) {
    // Comes before the loop, in which both shops register under '902'.
    announceCampaigns(world);
    // Two shops that have everything. Shop 1001 may postpone the new terms, 2001 must accept them.
    for (const id of [1001, 2001]) {
      Object.assign(moneyOf(world, id), {
        adCredit: 250,
        adStatus: 'ACTIVE',
        newTerms: {isMandatory: id === 2001},
        payLaterId: `later-${id}`,
        contracts: [
          contract(id, 'gp-contract', 'approved', {downloadPage: 'contract'}),
          contract(id, 'E_PAYMENT', 'waiting'),
        ],
      });
      // The debt was due a week ago, so it is overdue beside two open offers.
      Object.assign(loansOf(world, id), {
        bank: bankOffer(id, 'NEW'),
        platform: platformOffer(id, 1250),
        debt: {amount: 18_400, dueDate: world.now() - WEEK},
      });
      findBusiness(world, id).businessSetting.governmentCampaignSettings = {isSignupBannerEnabled: true};
      register(world, id, '902');
      subscribeToPos(world, id, 'EQUIPMENT_DELIVERING');
    }

    loansOf(world, 2002).bank = bankOffer(2002, 'WAIT_FOR_PROCESS');
    subscribeToPos(world, 2002, 'ACTIVE', {hasHardware: false, hasNewTerms: true});

    loansOf(world, 2003).bank = bankOffer(2003, 'PROCESSED');
    // Replaces the whole list, so the rejected contract is the only one of this branch.
    moneyOf(world, 2003).contracts = [
      contract(2003, 'gp-contract', 'ops_rejected', {
        reject_reasons: {bank_account_copy_rejected_reason: 'สำเนาไม่ชัด'},
        resubmitPage: 'contract',
      }),
    ];
    // Just the platform's offer, and without the amount that the two full shops pass.
    loansOf(world, 2004).platform = platformOffer(2004);

    // Reports are only sent to verified e-mail addresses.
    const manager = world.users.find(({email}) => email === 'manager@example.com');
    if (manager) manager.emailVerifiedTime = null;
  },
};

export default situation;

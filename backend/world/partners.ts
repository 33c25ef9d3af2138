import {type Business, type Names, names} from './businesses';
import {type Picture, picture, pictureOf} from './picture';

/** A preset menu item that a partner brand offers to restaurants. */
export interface PartnerItem {
  id: string;
  partnerId: string;
  name: Names;
  image: Picture;
  /** The app suggests the item if staff type one of these words. */
  keyword: string;
}

export interface Partner {
  id: string;
  name: string;
  bannerLink: string;
  bannerImage: Picture;
  items: PartnerItem[];
}

type Preset = [thai: string, english: string, sign: string, keyword: string];

const partner = (id: string, name: string, sign: string, presets: Preset[]): Partner => ({
  id,
  name,
  bannerLink: 'https://example.com/drinks',
  bannerImage: pictureOf(`banner-${id}`, picture(sign)),
  items: presets.map(([thai, english, itemSign, keyword], index) => {
    const itemId = `${id}0${index + 1}`;
    return {
      id: itemId,
      partnerId: id,
      name: names(thai, english),
      image: pictureOf(itemId, picture(itemSign)),
      keyword,
    };
  }),
});

const partners = [
  partner('81', 'Sodchuen', '🧋', [
    ['โซดามะนาวสดชื่น', 'Sodchuen lime soda', '🍋', 'โซดา มะนาว soda'],
    ['ชาไทยสดชื่น', 'Sodchuen Thai tea', '🧋', 'ชา ชาไทย tea'],
    ['น้ำแร่สดชื่น', 'Sodchuen mineral water', '💧', 'น้ำ น้ำแร่ water'],
    ['เก๊กฮวยสดชื่น', 'Sodchuen chrysanthemum', '🌼', 'เก๊กฮวย น้ำ'],
  ]),
  partner('82', 'Nomdee', '🥛', [
    ['นมสดนมดี', 'Nomdee fresh milk', '🥛', 'นม นมสด milk'],
    ['ชานมนมดี', 'Nomdee milk tea', '🧋', 'ชานม tea'],
  ]),
];

/** The single restaurant has one partner, the branches of the chain have two, the mart and the cloud kitchen none. */
export const partnersOf = ({card}: Business) =>
  partners.slice(0, {restaurant: 1, chickenRice: 2, mart: 0, kitchen: 0}[card]);

export const partnerItems = partners.flatMap(({items}) => items);

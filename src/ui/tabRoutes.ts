/** The items of the tab bar, in their order on screen. */
export const TabBarEnum = {
  ManageBranch: 'manageBranch',
  ManageMenu: 'manageMenu',
  Order: 'order',
  OrderHistory: 'orderHistory',
  Settings: 'settings',
} as const;

export type TabRoute = (typeof TabBarEnum)[keyof typeof TabBarEnum];

export const TAB_ROUTES = Object.values(TabBarEnum);

/** The screens that are tabs. The item "order" of the tab bar has no tab: it opens the order list above the tabs. */
export const BOTTOM_TAB_ROUTES: readonly string[] = TAB_ROUTES.filter(route => route !== TabBarEnum.Order);

/** What a press on the order button in the middle of the tab bar does, depending on the managed shop. */
export enum ETodayOrderButton {
  /** Explains that there is no delivery in the shop's region yet. */
  OutOfServiceRegion,
  ShowTodayOrder,
  /** Explains why customers don't see the shop in Roamly. */
  NotDisplayOnRoamly,
  /** Does nothing. */
  Empty,
}

export type TabItemProps = {
  item: TabRoute;
  isActive: boolean;
  onPress: (item: TabRoute, isActive: boolean) => void;
};

export type LabelledTabItemProps = TabItemProps & {label: string; color: string};

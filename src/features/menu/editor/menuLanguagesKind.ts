/** The kind of record whose name is translated. `Menu`: an item. `OptionProperty`: a choice of an option. */
export enum MenuLanguagesKind {
  Menu,
  MenuGroup,
  MenuOption,
  OptionProperty,
}

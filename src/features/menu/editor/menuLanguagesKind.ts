/** What the name belongs to that is translated. */
export enum MenuLanguagesKind {
  Menu,
  MenuGroup,
  MenuOption,
  OptionProperty,
}

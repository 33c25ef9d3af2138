/** The kind of record whose name is translated. */
export enum MenuLanguagesKind {
  Menu,
  MenuGroup,
  MenuOption,
  OptionProperty,
}

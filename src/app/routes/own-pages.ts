/** Stands in for a page that is still to be built. */
const placeholder = () =>
  import('@core/screens/placeholder.component').then((screen) => screen.PlaceholderComponent);

/** Pages of this client alone: the platform has no key for them. Each is fetched when first opened. */
export const ownPages = {
  languageSelection: () =>
    import('../pages/language-selection/language-selection.component').then(
      (screen) => screen.LanguageSelectionComponent,
    ),
  charityCorner: () =>
    import('../pages/page/charity-corner/page-charity-corner.component').then(
      (screen) => screen.PageCharityCornerComponent,
    ),
  program: () =>
    import('../pages/page/program/page-program.component').then(
      (screen) => screen.PageProgramComponent,
    ),
  unsubscribe: placeholder,
};

/** Lazy-loaded pages without a template key */
export const ownPages = {
  // Every entry is a function, so an import starts when the router calls it, not when this object
  // is read. then() hands over the class that loadComponent expects.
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
  unsubscribe: () =>
    import('../pages/unsubscribe/unsubscribe.component').then(
      (screen) => screen.UnsubscribeComponent,
    ),
};

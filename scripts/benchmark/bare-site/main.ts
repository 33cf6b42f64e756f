// A minimal Angular site with a few pages, as a reference for the benchmark.
import { Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, RouterLink, RouterOutlet } from '@angular/router';

/**
 * The benchmark finds links by their exact `href` and looks for the heading in `main h1`, so the
 * paths and the `main` element must stay.
 */
@Component({
  selector: 'bare-site',
  imports: [RouterLink, RouterOutlet],
  template: `
    <nav>
      <a routerLink="/">Home</a>
      <a routerLink="/news">News</a>
      <a routerLink="/contact">Contact</a>
    </nav>
    <main><router-outlet /></main>
  `,
})
class SiteComponent {}

// Each page loads on demand, so its first visit fetches code and a later one reuses it.
bootstrapApplication(SiteComponent, {
  providers: [
    provideRouter([
      { path: '', loadComponent: () => import('./home.page').then((m) => m.HomePage) },
      { path: 'news', loadComponent: () => import('./news.page').then((m) => m.NewsPage) },
      { path: 'contact', loadComponent: () => import('./contact.page').then((m) => m.ContactPage) },
    ]),
  ],
});

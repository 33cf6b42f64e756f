import { ChangeDetectionStrategy, Component } from '@angular/core';

/** An honest word in the place of a screen that does not exist yet. */
@Component({
  selector: 'core-placeholder',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <section class="page page--narrow">
      <h1>Bientôt ici · Binnenkort hier</h1>
      <p lang="fr">Cette page est en préparation.</p>
      <p lang="nl">Deze pagina is in voorbereiding.</p>
    </section>
  `,
})
export class PlaceholderComponent {}

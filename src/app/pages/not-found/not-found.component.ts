import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslateService } from '@ngx-translate/core';
import { DefaultNotFoundComponent } from '@core/content/not-found.component';

/** Not from the catalogue: the language that this page does not have is here too. */
const words = {
  fr: {
    lang: 'fr',
    title: 'Page introuvable',
    text: 'Nous n’avons pas pu trouver la page demandée.',
    home: 'Retourner à l’accueil',
  },
  nl: {
    lang: 'nl',
    title: 'Pagina niet gevonden',
    text: 'We konden de gevraagde pagina niet vinden',
    home: 'Terug naar de startpagina',
  },
};

/** Speaks both languages, the page's own first: a wrong address may come from a friend who reads the other. */
@Component({
  selector: 'app-not-found',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageLinkDirective],
  templateUrl: './not-found.component.html',
  styleUrl: './not-found.component.scss',
})
export class NotFoundComponent extends DefaultNotFoundComponent {
  private readonly language = inject(TranslateService).currentLang;

  protected readonly inOrder = computed(() =>
    this.language() === 'nl' ? [words.nl, words.fr] : [words.fr, words.nl],
  );
}

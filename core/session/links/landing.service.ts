import { inject, Injectable } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, firstValueFrom } from 'rxjs';
import { selectLang } from '../../languages/lang.selectors';
import { LangService } from '../../languages/lang.service';
import { LoaderService } from '../../screens/loader.service';
import { landingPage } from '../landing-page';
import type { LinkTarget, RedirectError } from '../login.actions';
import { RedirAfterLoginService } from '../redir-after-login.service';

/**
 * Opens the page after a sign-in link. It replaces the link in the history: the link contains a token
 * and works once.
 */
@Injectable({ providedIn: 'root' })
export class LandingService {
  private readonly loader = inject(LoaderService);
  private readonly redirAfterLogin = inject(RedirAfterLoginService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  async navigateFromPayloadAndRedirection(target: LinkTarget): Promise<void> {
    const returnAddress = await this.redirAfterLogin.takeUrl();
    await this.open(landingPage(this.router, { returnAddress, link: target }));
  }

  /** Opens the visitors' home, which shows the error. */
  async openPublicHome(error?: RedirectError | null): Promise<void> {
    await this.open(this.router.createUrlTree(['/'], { queryParams: error ? { error } : {} }));
  }

  /** The loader stays until the new page is open. */
  async open(address: UrlTree | string): Promise<void> {
    const { selectedLang } = await firstValueFrom(
      this.store.select(selectLang).pipe(first(({ langChecked }) => langChecked)),
    );
    const path = typeof address === 'string' ? address : this.router.serializeUrl(address);
    // A localized URL does not inherit the query of the link.
    const localized = selectedLang ? LangService.localize(path, selectedLang.code) : path;
    try {
      await this.router.navigateByUrl(localized, { replaceUrl: true });
    } finally {
      this.loader.removeVoter('authentication');
    }
  }
}

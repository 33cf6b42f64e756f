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
 * Leads on from the address of a sign-in link. The link's own address leaves the history: its secret
 * has done its work, and nobody comes back to a page that only waits.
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

  /** The home of visitors, which tells them why they could not come in. */
  async openPublicHome(error?: RedirectError | null): Promise<void> {
    await this.open(this.router.createUrlTree(['/'], { queryParams: error ? { error } : {} }));
  }

  /** The page stays covered until the new one is there. */
  async open(address: UrlTree | string): Promise<void> {
    const { selectedLang } = await firstValueFrom(
      this.store.select(selectLang).pipe(first(({ langChecked }) => langChecked)),
    );
    const path = typeof address === 'string' ? address : this.router.serializeUrl(address);
    // With its language, the address takes over nothing of the link's query.
    const localized = selectedLang ? LangService.localize(path, selectedLang.code) : path;
    try {
      await this.router.navigateByUrl(localized, { replaceUrl: true });
    } finally {
      this.loader.removeVoter('authentication');
    }
  }
}

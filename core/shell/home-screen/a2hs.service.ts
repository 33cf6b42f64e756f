import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { combineLatest, take } from 'rxjs';
import { ModulesService } from '../../programme/modules.service';
import type { OpenedScreen } from '../../screens/opened-screen';
import { TemplateService } from '../../screens/template.service';
import { ResponsiveService } from '../../device/responsive.service';

/** What the hint finds in its data. */
export interface A2hsData {
  preClose: () => void;
}

/** Safari offers no way to install a site but its own menu: the hint shows members where it is. */
@Injectable({ providedIn: 'root' })
export class A2hsService {
  private readonly modules = inject(ModulesService);
  private readonly navigator = inject(DOCUMENT).defaultView?.navigator;
  private readonly responsive = inject(ResponsiveService);
  private readonly templates = inject(TemplateService);

  startA2hsPrompt(): void {
    combineLatest([
      this.responsive.getDevice(),
      this.responsive.getBrowser(),
      this.modules.checkModulesEnabled(['prompt_pwa_ios']),
    ])
      .pipe(take(1))
      .subscribe(([device, browser, isWanted]) => {
        const isPhone = device === 'mobile' || device === 'tablet';
        if (isWanted && isPhone && browser === 'safari' && !this.isOnHomeScreen()) this.open();
      });
  }

  private open(): void {
    const data: A2hsData = { preClose: () => hint.close() };
    const hint: OpenedScreen<void> = this.templates.openSnackBar('a2hsSnackBar', {
      panelClass: 'a2hs_snackbar_component',
      horizontalPosition: 'center',
      verticalPosition: 'bottom',
      data,
    });
  }

  private isOnHomeScreen(): boolean {
    return (this.navigator as { standalone?: boolean } | undefined)?.standalone === true;
  }
}

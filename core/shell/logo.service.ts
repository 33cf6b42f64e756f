import { inject, Injectable } from '@angular/core';
import { filter, map, take, type Observable } from 'rxjs';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';

export interface LogoConfig {
  src: string;
  alt: string;
}

@Injectable({ providedIn: 'root' })
export class LogoService {
  private readonly assets = inject(ENVIRONMENT).assetsPublicUrl;
  private readonly settings = inject(SettingsService);

  /** Emits once. Never emits if the programme has no id, title or picture. */
  getLogo(): Observable<LogoConfig> {
    return this.settings.getSetting().pipe(
      map(({ definition: { id, title, webSettings } }) => ({
        id,
        title,
        picture: webSettings.header?.pics,
      })),
      filter(({ id, title, picture }) => !!id && !!title && !!picture),
      take(1),
      map(({ id, title, picture }) => ({
        // Each PNG logo also exists as an SVG.
        src: `${this.assets}/medias/programs/files/${id}/${String(picture).replace('.png', '.svg')}`,
        alt: title,
      })),
    );
  }
}

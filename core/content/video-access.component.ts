import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ModulesService } from '../programme/modules.service';
import { TemplateService } from '../screens/template.service';

/** Opens the programme's video in a dialog. */
@Component({
  selector: 'core-video-access',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultVideoAccessComponent {
  private readonly templates = inject(TemplateService);

  protected readonly video = toSignal(inject(ModulesService).getModuleValueOnce('video'));

  protected accessToVideo(): void {
    this.templates.openModal('videoModal', {
      data: this.video()?.['url'],
      panelClass: 'video_modal',
    });
  }
}

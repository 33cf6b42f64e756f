import { inject, Injectable } from '@angular/core';
import { TemplateService } from '../screens/template.service';

/** Leads the member through the current survey. */
@Injectable({ providedIn: 'root' })
export class SurveyService {
  private readonly templates = inject(TemplateService);

  openSurveyWelcomeModal(): void {
    this.templates.openModal('surveyWelcome', {
      panelClass: 'survey_welcome_modal',
      width: '55vw',
    });
  }
}

/*
 * Checks which hint of a hunt appears on which page, and what happens once hints are found and
 * saved. A survey is dispatched to the store, the router and two service streams say which page,
 * partner or list is open, and the hint component turns both into one picture or none. A second
 * component, the toolbar, reads the same store and shows the progress. Each test calls `start`
 * first and works through the helpers it returns, which wait for rendering before the next
 * assertion.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { PartnerDetail } from '@core/partners/partner.model';
import { PartnerService } from '@core/partners/partner.service';
import { PartnersListService } from '@core/partners/partners-list.service';
import { startSession } from '@core/session/session.testing';
import {
  AnswerSurveyQuestionSuccess,
  GetCurrentSurveySuccess,
  NeverShowSurveyAgainSuccess,
} from '@core/surveys/survey.actions';
import type { Survey, SurveyHint } from '@core/surveys/survey.model';
import { SurveyService } from '@core/surveys/survey.service';
import { SurveyHintToolbarComponent } from './survey-hint-toolbar.component';
import { SurveyHintComponent } from './survey-hint.component';

/**
 * One empty page serves all routes, because the tests look only at the hint component, which is
 * created on its own and not inside the page.
 */
@Component({ selector: 'app-any-page', template: '' })
class PageComponent {}

/**
 * The file name repeats the id, so an expected picture such as `3.svg` tells exactly which hint
 * was chosen.
 */
const hint = (
  id: number,
  state: string,
  param?: Record<string, string | number>,
  answered = false,
): SurveyHint => ({ id, answered, file: `${id}.svg`, location: { state, param } });

/**
 * Numeric keys are enumerated in ascending order, so hint 1 comes before hint 3 although it is
 * written after it. The selection ids are once text and once a number, because both must match the
 * numeric id of a list. The total of 3 is independent of the eight entries: progress is counted
 * from `questions_details`.
 */
const hunt: Survey = {
  id: 5,
  type: 'hint',
  hint_found_text: '<p>Found</p>',
  hint_recap_text:
    '{{survey.questions_details.countQuestionsAnswered}} of {{ survey.questions_details.total_hints }}',
  questions_details: { countQuestionsAnswered: 0, total_hints: 3 },
  hints: {
    3: hint(3, 'partner', { slug: 'y' }),
    1: hint(1, 'partner', { slug: 'x' }),
    2: hint(2, 'categories.selection', { selectionId: '12' }),
    4: hint(4, 'categories.selection', { selectionId: 7 }),
    5: hint(5, 'account.list'),
    6: hint(6, 'homeConnected', undefined, true),
    7: hint(7, 'homeConnected'),
    8: hint(8, 'elsewhere'),
  },
};

describe('a hint hunt', () => {
  async function start(survey = hunt) {
    const session = startSession([]);
    // Each path equals its route key, so `visit` needs only the key. The route `own` carries no
    // key and covers a page where no hint belongs.
    TestBed.inject(Router).resetConfig([
      { path: 'own', component: PageComponent },
      ...['accountHome', 'accountSavings', 'homeConnected', 'partnerDetail', 'partnerList'].map(
        (key) => ({ path: key, data: { key }, component: PageComponent }),
      ),
      { path: 'partnerCatalog', data: { key: 'partnerCatalog' }, component: PageComponent },
    ]);
    session.store.dispatch(GetCurrentSurveySuccess({ survey, immediate: false }));
    const hints = TestBed.createComponent(SurveyHintComponent);
    const bar = TestBed.createComponent(SurveyHintToolbarComponent);
    const view = hints.nativeElement as HTMLElement;
    // Navigates first, then publishes the partner and the list. Whatever is not given is published
    // as null, so nothing from an earlier visit can still match a hint.
    const visit = async (key: string, shown: { slug?: string; listId?: number } = {}) => {
      await TestBed.inject(Router).navigateByUrl(`/${key}`);
      const partner = shown.slug ? ({ slug: shown.slug } as PartnerDetail) : null;
      TestBed.inject(PartnerService).partnerDetail$.next(partner);
      const list = shown.listId ? { id: shown.listId, title: '' } : null;
      TestBed.inject(PartnersListService).partnersList$.next(list);
      await hints.whenStable();
    };
    return {
      ...session,
      visit,
      // A hint that is not shown has no image, and the result is then null, as in the table below.
      picture: () => view.querySelector('img')?.getAttribute('src') ?? null,
      text: () => view.textContent.trim(),
      recap: () => (bar.nativeElement as HTMLElement).textContent,
      // Without a hint there is no button, and the click is simply left out.
      find: async () => {
        view.querySelector('button')?.click();
        await hints.whenStable();
      },
      // Dispatches the success directly, as if the server had accepted the answer. It waits for
      // both components, because the hint and the toolbar each react to the store.
      save: async (id: number) => {
        session.store.dispatch(AnswerSurveyQuestionSuccess({}, id));
        await hints.whenStable();
        await bar.whenStable();
      },
    };
  }

  // Slugs and list ids must match the parameters of a hint: list 12 finds hint 2, list 7 finds
  // hint 4, and list 8 finds none. The catalogue has no list id and gets hint 2, the first of the
  // two. On `homeConnected`, hint 6 is already answered, so hint 7 appears.
  it.each<[key: string, shown: { slug?: string; listId?: number }, picture: string | null]>([
    ['partnerDetail', { slug: 'x' }, '1.svg'],
    ['partnerDetail', { slug: 'y' }, '3.svg'],
    ['partnerDetail', { slug: 'z' }, null],
    ['partnerDetail', {}, null],
    ['partnerList', { listId: 12 }, '2.svg'],
    ['partnerList', { listId: 7 }, '4.svg'],
    ['partnerList', { listId: 8 }, null],
    ['partnerCatalog', {}, '2.svg'],
    ['accountHome', {}, '5.svg'],
    ['accountSavings', {}, null],
    ['homeConnected', {}, '7.svg'],
    ['own', {}, null],
  ])('shows on the page %s with %o: %s', async (key, shown, picture) => {
    const { visit, picture: shownPicture } = await start();
    await visit(key, shown);
    expect(shownPicture()).toBe(picture);
  });

  it('shows a found hint until the next page, and counts it once saved', async () => {
    const { actions, find, picture, recap, save, text, visit } = await start();
    await visit('partnerDetail', { slug: 'x' });
    // Empties the recorded array in place. `actions` must stay the same array, or later actions
    // would not show up in it.
    actions.splice(0);
    // The second click must send nothing: the list below has to hold exactly one answer.
    await find();
    await find();
    expect(actions).toMatchObject([{ payload: [{ question: 1, answer: true }], hintId: 1 }]);
    expect(text()).toBe('Found');
    // Saving marks hint 1 as answered, yet its picture stays until the member leaves the page. The
    // count goes from 0 to 1.
    await save(1);
    expect(picture()).toBe('1.svg');
    expect(recap()).toContain('1 of 3');

    await visit('partnerDetail', { slug: 'y' });
    expect([picture(), text()]).toEqual(['3.svg', '']);
    // Back on the first partner's page, hint 1 is now answered and no other hint has the slug `x`.
    await visit('partnerDetail', { slug: 'x' });
    expect(picture()).toBeNull();
  });

  it('opens its question once, after the last hint', async () => {
    const { recap, save } = await start();
    const ask = vi.spyOn(TestBed.inject(SurveyService), 'openSurveyQuestionModal');
    // Replaces the real method, so that no dialog opens during the test.
    ask.mockReturnValue();
    // Two of three hints are saved, so the question must still wait.
    for (const id of [1, 2]) await save(id);
    expect(ask).not.toHaveBeenCalled();
    expect(recap()).not.toContain('participation');
    await save(3);
    // Saving the last hint again must not open the question a second time.
    await save(3);
    expect(ask).toHaveBeenCalledOnce();
    expect(recap()).toContain('participation');
  });

  it('disappears with a declined survey, and returns with the next one', async () => {
    const { picture, store, visit } = await start();
    await visit('accountHome');
    store.dispatch(NeverShowSurveyAgainSuccess());
    // This page would show hint 7 if the hunt were still on, so an empty result can only come from
    // the refusal.
    await visit('homeConnected');
    expect(picture()).toBeNull();
    // A survey with another id brings the hints back, although the one before was declined.
    store.dispatch(GetCurrentSurveySuccess({ survey: { ...hunt, id: 6 }, immediate: false }));
    await visit('accountHome');
    expect(picture()).toBe('5.svg');
  });
});

/*
 * Replays short sequences of navigations and checks which addresses the service would go back to,
 * and which it takes as current. `walk` sets up a router for the case, runs the steps in order,
 * waits for the end of those that navigate, and returns the service's final values for comparison
 * with the table.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, provideRouter, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { RouterHistoryService } from './router-history.service';

@Component({ template: '' })
class PageComponent {}

describe('RouterHistoryService', () => {
  /**
   * Navigates step by step: "<" and ">" press the browser's buttons, "=" replaces the entry, "~" is an entry
   * from before a reload.
   */
  async function walk(...steps: string[]) {
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: '**', component: PageComponent }])],
    });
    const service = TestBed.inject(RouterHistoryService);
    const router = TestBed.inject(Router);
    const location = TestBed.inject(Location);
    service.watchForRoutesChanges();
    // No app is bootstrapped here, so the router must be told to listen for the browser's buttons;
    // otherwise `<` and `>` would wait for a navigation that never starts.
    router.setUpLocationChangeListener();
    for (const step of steps) {
      if (step === 'forget') {
        service.deletePreviousUrl();
        continue;
      }
      if (step.startsWith('~')) {
        // Adds the entry without a navigation, so the service hears nothing of it. The router's
        // first navigation here also has id 1, just as ids repeat after a reload.
        location.go(step.slice(1), '', { navigationId: 1 });
        continue;
      }
      // Subscribes before the step is taken, so that the end of its navigation cannot be missed.
      const arrival = firstValueFrom(
        router.events.pipe(filter((event) => event instanceof NavigationEnd)),
      );
      if (step === '<') location.back();
      else if (step === '>') location.forward();
      else router.navigateByUrl(step.replace(/^=/, ''), { replaceUrl: step.startsWith('=') });
      await arrival;
    }
    return { back: service.previousUrl$.value, current: service.currentUrl$.value };
  }

  // In `a page that replaces a link`, `/link` puts `/a` on the trail; `/b` takes the place of
  // `/link` and adds nothing, as `/a` is already last; `/c` then adds `/b`. In `a step that sends
  // on`, arriving at the redirecting step adds nothing, so `/a` never enters the trail.
  it.each<{ as: string; steps: string[]; back: string[]; current: string }>([
    { as: 'links', steps: ['/a', '/b', '/c'], back: ['/a', '/b'], current: '/c' },
    { as: 'a link back', steps: ['/a', '/b', '/c', '/b'], back: ['/a'], current: '/b' },
    { as: 'the back button', steps: ['/a', '/b', '/c', '<'], back: ['/a'], current: '/b' },
    { as: 'back to the first page', steps: ['/a', '/b', '<'], back: [], current: '/a' },
    {
      as: 'back and forth',
      steps: ['/a', '/b', '/c', '<', '<', '>', '>'],
      back: ['/a', '/b'],
      current: '/c',
    },
    { as: 'back, then elsewhere', steps: ['/a', '/b', '<', '/c'], back: ['/a'], current: '/c' },
    {
      as: 'a page that replaces a link',
      steps: ['/a', '/link', '=/b', '/c'],
      back: ['/a', '/b'],
      current: '/c',
    },
    {
      as: 'a step that sends on',
      steps: ['/a', '/vensa-cart/personalization', '/b'],
      back: ['/vensa-cart/personalization'],
      current: '/b',
    },
    {
      as: 'a page that is forgotten',
      steps: ['/a', '/b?page=1', '/b?page=2', 'forget'],
      back: ['/a'],
      current: '/b?page=2',
    },
    { as: 'Back before the first page', steps: ['~/a', '~/b', '<'], back: [], current: '/a' },
    {
      as: 'Back to a page from before a reload',
      steps: ['~/a', '~/b', '=/b', '/c', '<', '<'],
      back: [],
      current: '/a',
    },
    { as: 'nothing to forget', steps: ['/a', 'forget'], back: [], current: '/a' },
  ])('knows the way back after $as', async ({ steps, back, current }) => {
    expect(await walk(...steps)).toEqual({ back, current });
  });
});

/*
 * Checks which classes the loader draws as voters come and go in `LoaderService`, and that a
 * localized loader ignores them.
 */
import { TestBed } from '@angular/core/testing';
import { LoaderService } from '@core/screens/loader.service';
import { LoaderComponent } from './loader.component';

describe('LoaderComponent', () => {
  // Reads the class of the outer div. An empty string means drawn without classes, while undefined
  // means nothing was drawn.
  async function drawn(isLocalized = false): Promise<string | undefined> {
    const fixture = TestBed.createComponent(LoaderComponent);
    fixture.componentRef.setInput('isLocalized', isLocalized);
    await new Promise(requestAnimationFrame);
    await fixture.whenStable();
    return (fixture.nativeElement as Element).querySelector('div')?.className;
  }

  it.each<[string, Record<string, boolean>, string | undefined]>([
    ['nothing while nobody is busy', {}, undefined],
    ['a veil for somebody busy', { cart: false }, 'overlay'],
    ['a cover when one asks for it', { texts: true, cart: false }, 'overlay overlay-full'],
  ])('draws %s', async (_, voters, className) => {
    const loader = TestBed.inject(LoaderService);
    // In the last row `texts` asks for a cover and `cart` doesn't; one such vote is enough, even
    // though `cart` is added later.
    Object.entries(voters).forEach(([name, full]) => loader.addVoter(name, full));
    expect(await drawn()).toBe(className);

    Object.keys(voters).forEach((name) => loader.removeVoter(name));
    expect(await drawn()).toBeUndefined();
  });

  it('always shows inside a block, and never covers more than that', async () => {
    // No voter is registered yet, so the input alone makes it show.
    expect(await drawn(true)).toBe('');
    TestBed.inject(LoaderService).addVoter('texts', true);
    expect(await drawn(true)).toBe('');
  });
});

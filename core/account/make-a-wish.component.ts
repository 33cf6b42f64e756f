/*
 * Builds the recommendation form for those who may recommend, adds a photo with its position, and
 * sends the wish. The permission in the wish list opens the way: `form` stays undefined until it
 * is true and the module value, the validators and a user have arrived. Stored input flows through
 * `wishForm` into the controls; on submit it goes back to storage for a teaser visitor, or through
 * `wishOf` to the API. A photo lives both in the image element and in the `picture` control, so
 * the two have to change together.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, combineLatest, filter, firstValueFrom, map, of, switchMap, take } from 'rxjs';
import { DraftService } from '../device/draft.service';
import { GeolocationService } from '../device/geolocation.service';
import { ResponsiveService } from '../device/responsive.service';
import { StorageService } from '../device/storage.service';
import { formSending } from '../forms/form-sending';
import { ProgramValidatorsService } from '../forms/program-validators.service';
import { NativeShellService } from '../native/native-shell.service';
import { ModulesService } from '../programme/modules.service';
import { ScrollService } from '../screens/scroll.service';
import { selectAuthenticatedUser, selectUserTeaser } from '../session/user.selectors';
import { MakeAWishService, type Wish } from './make-a-wish.service';
import { wishForm, wishOf } from './wish-form';

/**
 * Key for what a teaser visitor has submitted. It is separate from the draft, which `DraftService`
 * follows under `DRAFT`.
 */
const STORAGE_KEY = 'makeAWish';
const DRAFT = 'wish';
/** Devices that can take a photo of the partner */
const CAMERA_DEVICES = ['iphone', 'ipad', 'android mobile', 'android tablet', 'windows phone'];

/**
 * Recommends a partner that the programme does not have yet. The input of a teaser visitor is stored on the
 * device until they sign in.
 */
@Component({
  selector: 'core-make-a-wish',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultMakeAWishComponent {
  private readonly drafts = inject(DraftService);
  private readonly geolocation = inject(GeolocationService);
  private readonly modules = inject(ModulesService);
  private readonly scroll = inject(ScrollService);
  private readonly shell = inject(NativeShellService);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly validators = inject(ProgramValidatorsService);
  private readonly wishes = inject(MakeAWishService);

  private readonly isTeaser = this.store.selectSignal(selectUserTeaser);

  protected readonly sending = formSending();
  /**
   * False as well if no standard device is known.
   */
  protected readonly hasCameraAndGPS = CAMERA_DEVICES.includes(
    inject(ResponsiveService).standardDevice() ?? '',
  );

  /** Undefined while loading. True after a failure: the API checks again when the form is sent. */
  readonly canMakeAWish = toSignal(
    this.wishes.getWishList().pipe(
      map((list) => list.isAllowedToRecommend),
      catchError(() => of(true)),
    ),
  );
  readonly isMakedWish = signal(false);
  readonly isPictureUploaded = signal(false);

  /**
   * `take(1)` stands behind `combineLatest`, so the form is built once, from the first complete
   * set. Without it, a later change of the user or the rules would replace the form and the input
   * in it.
   */
  readonly form = toSignal(
    toObservable(this.canMakeAWish).pipe(
      filter((isAllowed) => isAllowed === true),
      switchMap(() =>
        combineLatest([
          this.modules.getModuleValueOnce('make_a_wish'),
          this.validators.getValidators(),
          this.store.select(selectAuthenticatedUser).pipe(filter((user) => !!user)),
        ]),
      ),
      take(1),
      switchMap(async ([module, rules]) => {
        // The address fields are there unless the module sets `no_adress`; a missing module value
        // therefore gives them too.
        const form = wishForm(await this.restoreInput(), rules, !module?.['no_adress']);
        this.drafts.follow(DRAFT, form);
        return form;
      }),
    ),
  );

  /** Preview of the photo, in views that have one */
  protected readonly imageElement = viewChild<ElementRef<HTMLImageElement>>('imageElement');

  constructor() {
    // The photo of a draft
    effect(() => {
      const image = this.imageElement()?.nativeElement;
      // `value` is no signal: the effect runs again for a new form or a new image element, but not
      // for a new photo. That is why `takeAPicture` sets the image and the flag itself.
      const picture = this.form()?.controls.picture.value;
      if (!image || !picture) return;
      image.src = picture;
      this.isPictureUploaded.set(true);
    });
  }

  onFormSubmitted(): void {
    const form = this.form();
    if (!form?.valid) return;
    // For a teaser visitor nothing is sent and `isMakedWish` stays false. `restoreInput` reads
    // this entry when the form is next built.
    if (this.isTeaser()) {
      void this.storage.setItem(STORAGE_KEY, form.getRawValue()).catch(() => undefined);
      return;
    }
    // A function, so that `wishOf` reads the controls when the request is made.
    const request = () => this.wishes.makeAWish(wishOf(form)).pipe(this.drafts.sending(DRAFT));
    void this.sending.send(form, request, {
      done: () => {
        this.isMakedWish.set(true);
        this.scroll.scrollToTop({ top: 0, behavior: 'smooth' });
      },
    });
  }

  /** The position belongs to the photo: if the member cancels, it is dropped. */
  async takePictureAndGetCurrentPosition(): Promise<void> {
    // Not awaited yet, so the position is looked up while the camera is open. A failed lookup
    // gives two nulls, and patching these clears the position of an earlier photo.
    const position = this.getCurrentPosition();
    if (await this.takeAPicture()) this.form()?.patchValue(await position);
  }

  /** Changes nothing, and resolves to false, if the member cancels. */
  async takeAPicture(): Promise<boolean> {
    const text = (name: string) => this.translate.instant(name) as string;
    // A rejected promise counts as cancelling.
    const photo = await this.shell
      .getPhoto({
        quality: 90,
        height: 1500,
        allowEditing: false,
        promptLabelHeader: text('ZELBO.camera.header'),
        promptLabelCancel: text('ZELBO.camera.cancel'),
        promptLabelPhoto: text('ZELBO.camera.photo'),
        promptLabelPicture: text('ZELBO.camera.picture'),
      })
      .catch(() => null);
    // Looked up after the wait, because the view can change while the camera is open. Without an
    // image element the photo is dropped.
    const image = this.imageElement()?.nativeElement;
    if (!image || !photo?.dataUrl) return false;
    image.src = photo.dataUrl;
    this.form()?.patchValue({ picture: photo.dataUrl });
    this.isPictureUploaded.set(true);
    return true;
  }

  /** The position is optional. */
  private getCurrentPosition(): Promise<Pick<Wish, 'latitude' | 'longitude'>> {
    const position$ = this.geolocation.getCurrentPosition().pipe(
      map(({ coords: { latitude, longitude } }) => ({ latitude, longitude })),
      catchError(() => of({ latitude: null, longitude: null })),
    );
    return firstValueFrom(position$);
  }

  /** Restores the input from before the sign-in. A teaser visitor's stays stored. */
  private async restoreInput(): Promise<Partial<Wish> | null> {
    // If storage can't be read, the form starts empty.
    const typed = await this.storage.getItem<Partial<Wish>>(STORAGE_KEY).catch(() => null);
    // Runs after the read has ended, or the input would be lost. The removal is not awaited, so it
    // can't delay the form.
    if (!this.isTeaser()) void this.storage.removeItem(STORAGE_KEY).catch(() => undefined);
    return typed;
  }
}

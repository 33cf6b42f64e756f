import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, combineLatest, filter, map, of, switchMap, take } from 'rxjs';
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

const STORAGE_KEY = 'makeAWish';
/** With these, the member can send a photo of the place. */
const CAMERAS = ['iphone', 'ipad', 'android mobile', 'android tablet', 'windows phone'];

/**
 * Recommends a partner that the programme does not have yet. Who only looks around can fill the form in:
 * the device keeps it until they have signed in.
 */
@Component({
  selector: 'core-make-a-wish',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultMakeAWishComponent {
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
  protected readonly hasCameraAndGPS = CAMERAS.includes(
    inject(ResponsiveService).standardDevice() ?? '',
  );

  /** Undefined until it is known. Where nobody can say, the member may try: the programme decides. */
  readonly canMakeAWish = toSignal(
    this.wishes.getWishList().pipe(
      map((list) => list.isAllowedToRecommend),
      catchError(() => of(true)),
    ),
  );
  readonly isMakedWish = signal(false);
  readonly isPictureUploaded = signal(false);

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
      switchMap(async ([module, rules]) =>
        wishForm(await this.takeTypedWish(), rules, !module?.['no_adress']),
      ),
    ),
  );

  /** Where a view shows the photo that was taken */
  protected readonly imageElement = viewChild<ElementRef<HTMLImageElement>>('imageElement');

  onFormSubmitted(): void {
    const form = this.form();
    if (!form?.valid) return;
    if (this.isTeaser()) {
      void this.storage.setItem(STORAGE_KEY, form.getRawValue()).catch(() => undefined);
      return;
    }
    void this.sending.send(form, () => this.wishes.makeAWish(wishOf(form)), {
      done: () => {
        this.isMakedWish.set(true);
        this.scroll.scrollToTop({ top: 0, behavior: 'smooth' });
      },
    });
  }

  takePictureAndGetCurrentPosition(): void {
    void this.takeAPicture();
    this.getCurrentPosition();
  }

  /** Without a photo, everything stays as it is. */
  async takeAPicture(): Promise<void> {
    this.isPictureUploaded.set(false);
    const text = (name: string) => this.translate.instant(name) as string;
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
    if (!photo) return;
    this.isPictureUploaded.set(true);
    requestAnimationFrame(() => {
      const image = this.imageElement()?.nativeElement;
      if (!image || !photo.dataUrl) return;
      image.src = photo.dataUrl;
      this.form()?.patchValue({ picture: photo.dataUrl });
    });
  }

  getCurrentPosition(): void {
    this.geolocation
      .getCurrentPosition()
      .pipe(take(1))
      .subscribe({
        next: ({ coords: { latitude, longitude } }) =>
          this.form()?.patchValue({ latitude, longitude }),
        // The wish does without a place.
        error: () => undefined,
      });
  }

  /** What was typed before signing in. It stays on the device of who has still to sign in. */
  private async takeTypedWish(): Promise<Partial<Wish> | null> {
    const typed = await this.storage.getItem<Partial<Wish>>(STORAGE_KEY).catch(() => null);
    if (!this.isTeaser()) void this.storage.removeItem(STORAGE_KEY).catch(() => undefined);
    return typed;
  }
}

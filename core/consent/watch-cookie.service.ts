/*
 * Turns the member's cookie decisions into running or stopped external services and into allowed
 * or blocked videos. `watchForCookiesAuthorizations` joins the list of decisions, the member and
 * the state of the URL; a change in one of them runs `applyCookiesAuthorizations`, which calls one
 * switch per category. Scripts are delegated to their own services, while videos are handled here
 * through `cookieInitStatus`. That state is shared with the mutation observer, which blocks frames
 * added later.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  combineLatest,
  distinctUntilChanged,
  skipWhile,
  startWith,
  Subscription,
  take,
} from 'rxjs';
import { AuthenticationService } from '../session/authentication.service';
import { SettingsService } from '../programme/settings.service';
import { CookieService } from './cookie.service';
import { consentOf, type CookiesAuthorization } from './cookies.model';
import { FeedbackWidgetService } from './outside/feedback-widget.service';
import { ReadableAddressService } from './outside/readable-address.service';
import { SessionRecorderService } from './outside/session-recorder.service';
import { SocialPixelService } from './outside/social-pixel.service';
import { TagManagerService } from './outside/tag-manager.service';

/** URL fragment per video host */
const VIDEO_HOSTS = { youtube: 'youtu', vimeo: 'vimeo' } as const;
type VideoType = keyof typeof VIDEO_HOSTS;

/** Enables and disables external services by consent. */
@Injectable({ providedIn: 'root' })
export class WatchCookieService {
  private readonly document = inject(DOCUMENT);
  private readonly translate = inject(TranslateService);
  private readonly authentication = inject(AuthenticationService);
  private readonly cookies = inject(CookieService);
  private readonly settings = inject(SettingsService);
  private readonly address = inject(ReadableAddressService);
  private readonly feedback = inject(FeedbackWidgetService);
  private readonly pixel = inject(SocialPixelService);
  private readonly recorder = inject(SessionRecorderService);
  private readonly tagManager = inject(TagManagerService);

  /** Whether videos of each host are allowed */
  readonly cookieInitStatus: { name: VideoType; state: boolean }[] = [
    { name: 'youtube', state: false },
    { name: 'vimeo', state: false },
  ];

  /** Text in place of a blocked video */
  hideVideoText = '';

  /**
   * Starts as an empty subscription, so the first call can unsubscribe without a check.
   */
  private consentWatch = Subscription.EMPTY;
  private frameWatch?: MutationObserver;

  /**
   * Keyed by the category's `type`; a type without an entry is ignored. Video hosts only record
   * their state here, and the frames are replaced after the whole list has been read. `mtm` has no
   * counterpart for a refusal.
   */
  private readonly switches: Record<string, (accepted: boolean) => void> = {
    mtm: (accepted) => accepted && this.mtmEnable(),
    hotjar: (accepted) => (accepted ? this.hotjarEnable() : this.hotjarDisable()),
    facebook: (accepted) => (accepted ? this.facebookEnable() : this.facebookDisable()),
    youtube: (accepted) => this.allowVideos('youtube', accepted),
    vimeo: (accepted) => this.allowVideos('vimeo', accepted),
    mopinion: (accepted) => (accepted ? this.mopinionEnable() : this.mopinionDisable()),
    quvo: (accepted) => (accepted ? this.quvoEnable() : this.quvoDisable()),
  };

  /** Starts with the first decision, and follows each change of consent and member. */
  watchForCookiesAuthorizations(): void {
    this.translate
      .get('ZELBO.cookies_disclaimer.hide_video_text')
      .subscribe((text: string) => (this.hideVideoText = text));
    // A new user object with the same id, such as after a profile update, does not apply the
    // consent again.
    const member$ = this.authentication.user$.pipe(distinctUntilChanged((a, b) => a?.id === b?.id));
    // A repeated call replaces the earlier watch instead of adding a second one.
    this.consentWatch.unsubscribe();
    // `skipWhile` checks its condition only until it first fails. From then on each emission
    // passes, including a null list, which leaves both video hosts blocked.
    this.consentWatch = combineLatest([
      this.cookies.cookiesAuthorizations$,
      member$,
      this.addressStates(),
    ])
      .pipe(skipWhile(([list]) => !list || !this.cookies.wereCookiesAuthorizationsSet))
      .subscribe(([list]) => this.applyCookiesAuthorizations(list));
  }

  applyCookiesAuthorizations(list: readonly CookiesAuthorization[] | null): void {
    // `take(1)` makes this a single run with the current member, once a setting is there; later
    // changes come through the watch.
    combineLatest([this.settings.getSetting(), this.authentication.user$])
      .pipe(take(1))
      .subscribe(([, member]) => {
        // Without this reset, a host missing from the new list would keep the state of the
        // previous one.
        this.cookieInitStatus.forEach((video) => (video.state = false));
        const mayAddressBeRead = this.address.isReadable();
        list?.forEach((category) => {
          // Only an explicit true counts; no decision is treated like a refusal.
          const accepted = consentOf(member?.id, category) === true;
          const readsAddress = !(category.type in VIDEO_HOSTS);
          // With a token in the URL, accepted facebook gives true && (false || false), so it is
          // disabled for now; accepted youtube gives true && (false || true) and is allowed.
          this.switches[category.type]?.(accepted && (mayAddressBeRead || !readsAddress));
        });
        // Has to follow the loop, which sets the states it reads.
        this.blockVideos();
        this.watchFrames();
      });
  }

  /** Independent of consent */
  mtmEnable(): void {
    this.tagManager.start();
  }

  hotjarEnable(): void {
    this.recorder.enable();
  }

  hotjarDisable(): void {
    this.recorder.disable();
  }

  facebookEnable(): void {
    this.pixel.enable();
  }

  facebookDisable(): void {
    this.pixel.disable();
  }

  youtubeDisable(): void {
    this.replaceFrames('youtube');
  }

  vimeoDisable(): void {
    this.replaceFrames('vimeo');
  }

  mopinionEnable(): void {
    this.feedback.enable();
  }

  mopinionDisable(): void {
    this.feedback.disable();
  }

  /**
   * Switches the same widget as `mopinion`.
   */
  quvoEnable(): void {
    this.mopinionEnable();
  }

  quvoDisable(): void {
    this.mopinionDisable();
  }

  /** A placeholder of the same size, with the reason */
  generateReplaceBlockVideo(frame: HTMLIFrameElement): HTMLElement {
    const block = this.document.createElement('div');
    // A width of "560" becomes `width:560px`, while "100%" keeps its unit. A missing attribute
    // gives null, which is filtered out below.
    const size = ['width', 'height'].map((side) => {
      const length = frame.getAttribute(side);
      return length && `${side}:${length}${/\d$/.test(length) ? 'px' : ''}`;
    });
    // Later declarations win: the size attributes override the frame's own style, and the fixed
    // layout overrides both, unless the frame's style uses `!important`.
    block.style.cssText = [
      ...(frame.getAttribute('style') ?? '').split(';'),
      ...size,
      'max-width:100%',
      'display:inline-flex',
      'align-items:center',
      'justify-content:center',
      'text-align:center',
      'font-weight:bold',
      'background:rgb(0 0 0 / 10%)',
      'border:1px solid rgb(0 0 0 / 20%)',
    ]
      .filter(Boolean)
      .join(';');
    block.className = frame.className;
    // Set as text, so markup in the translation is not interpreted.
    block.textContent = this.hideVideoText;
    return block;
  }

  /** Emits now, and again when the URL no longer contains a token: delayed services then start. */
  private addressStates() {
    const { readable$ } = this.address;
    // `combineLatest` waits for a first value from each source. Without `startWith`, a URL with a
    // token would hold back the videos' handling as well.
    return this.address.isReadable() ? readable$ : readable$.pipe(startWith(null));
  }

  private allowVideos(type: VideoType, accepted: boolean): void {
    const video = this.cookieInitStatus.find(({ name }) => name === type);
    if (video) video.state = accepted;
  }

  private blockVideos(): void {
    for (const { name, state } of this.cookieInitStatus) {
      if (state) continue;
      if (name === 'youtube') this.youtubeDisable();
      else this.vimeoDisable();
    }
  }

  /** Videos may be added at any time, with a page's content. */
  private watchFrames(): void {
    // One observer is enough for later decisions too, since its callback reads the current states.
    if (this.frameWatch) return;
    // Replacing a frame is itself a mutation and calls this again, but the placeholder is no
    // iframe, so it ends there.
    this.frameWatch = new MutationObserver(() => this.blockVideos());
    this.frameWatch.observe(this.document.body, {
      childList: true,
      subtree: true,
      attributeFilter: ['src'],
    });
  }

  private replaceFrames(type: VideoType): void {
    // `querySelectorAll` returns a static list, so frames can be replaced during the loop.
    this.document.querySelectorAll('iframe').forEach((frame) => {
      // The short fragment "youtu" matches both youtube.com and youtu.be.
      if (frame.src.includes(VIDEO_HOSTS[type])) {
        frame.replaceWith(this.generateReplaceBlockVideo(frame));
      }
    });
  }
}

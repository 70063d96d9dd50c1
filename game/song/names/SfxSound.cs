/*
 * Names the clips that scrSfx plays: the member's name finds the clip in ShippedSounds, and its
 * value is the slot that keeps it, filled by the preload or on first use.
 */
namespace Tessaroon;

/// <summary>
/// One-shot effects of the interface and the game: each is an index into <see cref="QelConstants.soundEffects"/>.
/// </summary>
public enum SfxSound
{
    /// <summary>
    /// Values must run from 0 without gaps, because the preload puts the clip of the i-th name in
    /// slot i: MascotActivate, the sixth, is 5.
    /// </summary>
    PowerUp, PowerDown, MenuSquelch, ApplauseQuiet, Applause,
    MascotActivate, MascotActivateNervous, MascotDeactivate, MascotHappy, Scream,
    ModifierActivate, ModifierDeactivate, ScreenWipeIn, ScreenWipeOut, PurePerfect, MenuCrack,
    SpeechOverseer, SpeechDedezod, SpeechSef, VoriviCoin, VoriviLaser, VoriviWrong,
    Banish, PlanetTransform, MenuCrackFinal, EnterZephrane,
    MobileButton, MobileButtonLeft, MobileButtonRight, MobileButtonEnter,
    PortalSelect, PortalDeselect, PortalLocked, PlanetCatch, PlanetRelease, PlanetPaint,
    SpeedTrialOn, SpeedTrialOff, NotificationIn, NotificationOut,
    MobileMenuXC1, MobileMenuXC2, MobileMenuXC3, MobileMenuXF, MobileMenuXR1, MobileMenuXR2, MobileMenuXR3, MobileMenuXH,
    MobileMenuMinesdone, MenuStonePanelOpen, MenuStonePanelClose,
    FireTile, IceTile, YouFool, YouAbsoluteBuffoon,
    /// <summary>
    /// Calibration also serves as the music volume preview when there is no song clip.
    /// </summary>
    PlanetPreExplosion, PlanetExplosion, PlanetExplosionHighscore, Calibration,
    AchievementBubbleOpen, AchievementBubbleClose, AchievementIconBurst, AchievementJingle, AchievementJingleSmall,
}

namespace Tessaroon;

/// <summary>
/// Cutscenes on the map, each shown once: they present the bridge after the first five worlds, and the lower row after the sixth.
/// Also fades out the screen when the planets enter the story.
/// </summary>
public sealed class LevelSelectCutsceneController : QuorBase
{
    private const float FadeSeconds = 0.75f, BarSeconds = 1;
    /// <summary>Players who have tried one of these worlds already know the lower row.</summary>
    private static readonly string[] lowerRowWorlds = ["7", "8", "9", "10", "11"];

    public RectTransform? letterboxTop, letterboxBottom;
    public Image fade = null!;
    /// <summary>The gems of the bridge; the camera moves to the third one.</summary>
    public List<Transform> bridgeGems = [];
    public List<scrPortal> bottomPortals = [];

    private const float CameraStartMargin = 0.5f, CameraEndMargin = 4;
    /// <summary>Height of the camera in the lower row, and the distance from which it comes down to there.</summary>
    private const float LowerRowCameraY = LowerRow.PathY + 3, CameraDescent = 3;
    private const int PulseCount = 3;

    /// <summary>Starts the cutscene that is due, and marks it as shown; null if there is none.</summary>
    public Tween? CheckForCutscene()
    {
        if (QelC.forceUnlockAllLevels || GCS.FOOL_JOKER) return null;
        int stage = Persistence.GetOverallProgressStage();
        bool hasTriedLowerRow = Array.Exists(lowerRowWorlds, static world => Persistence.GetWorldAttempts(worldData[world].index) > 0);
        _ = int.TryParse(GCS.worldEntrance, out int entrance);
        if (stage == 3 && entrance is >= 1 and <= 5)
        {
            if (Persistence.playedFirst5WorldsCutscene || bridgeGems.Count < 3) return null;
            Persistence.playedFirst5WorldsCutscene = true;
            Persistence.Save(false);
            return PlayBridgeCutscene();
        }
        if ((stage != 5 || entrance != 6) && (stage < 5 || hasTriedLowerRow)) return null;
        if (Persistence.playedWorld6Cutscene || bottomPortals.Count == 0) return null;
        Persistence.playedWorld6Cutscene = true;
        Persistence.Save(false);
        return PlayPortalsCutscene();
    }

    /// <summary>Moves the black bars above and below the picture in or out.</summary>
    public Tween ShowLetterbox(bool show)
    {
        TweenGroup bars = Tweens.Group();
        foreach (RectTransform? bar in (ReadOnlySpan<RectTransform?>)[letterboxTop, letterboxBottom])
        {
            if (!bar.Exists()) continue;
            if (show) bar.Object.SetActive(true);
            bars.Join(Tweens.To(() => bar.Pivot.Y, y => bar.Pivot = bar.Pivot with { Y = y }, show ? 1 : 0, BarSeconds)
                .WithEase(Ease.OutExpo));
        }
        return bars.WithTarget(this);
    }

    public Tween FadeOut(bool fadeOut)
    {
        if (fadeOut) fade.Object.SetActive(true);
        return fade.FadeTo(fadeOut ? 1 : 0, FadeSeconds, Ease.Linear);
    }

    private static Transform CameraTransform => controller.camy.Transform;

    private Tween PlayBridgeCutscene()
    {
        BeginCutscene();
        TweenGroup cutscene = Tweens.Group();
        cutscene.Wait(0.25f).Append(ShowLetterbox(true)).Append(MoveCameraX(bridgeGems[2].Position.X));
        TweenGroup pulse = Tweens.Group();
        for (int i = 0; i < bridgeGems.Count; i++) pulse.Insert(0.06f * i, MakePulses(bridgeGems[i]));
        cutscene.Append(pulse);
        TweenGroup flash = Tweens.Group();
        foreach (Transform gem in bridgeGems)
        {
            Material material = gem.Get<Renderer>()!.Material;
            flash.Join(Tweens.To(() => 1f, value => material.SetFloat("_Flash", value), 0, 1));
        }
        return cutscene.Append(flash).Append(MoveCameraX(controller.chosenPlanet.Transform.Position.X)).Append(ShowLetterbox(false))
            .Call(EndCutscene).WithTarget(this);
    }

    private Tween PlayPortalsCutscene()
    {
        BeginCutscene();
        float cameraY = CameraTransform.Position.Y;
        TweenGroup appearance = Tweens.Group();
        for (int i = 0; i < bottomPortals.Count; i++) AddPortalAppearance(bottomPortals[i], 0.85f * i, appearance);
        appearance.WithTarget(this).Pause();
        int first = bottomPortals[0].jumpPosition.X, last = bottomPortals[^1].jumpPosition.X;
        TweenGroup cameraMoves = Tweens.Group();
        cameraMoves.Append(CameraTransform.MoveXTo(last + CameraEndMargin, 6, Ease.Linear))
            .Join(CameraTransform.MoveYTo(LowerRowCameraY, 0.75f, Ease.OutSine))
            .WithTarget(CameraTransform).Pause();
        return Tweens.Group()
            .Wait(0.25f).Append(ShowLetterbox(true)).Append(FadeOut(true))
            .Call(() =>
            {
                CameraTransform.MoveXY(first - CameraStartMargin, LowerRowCameraY + CameraDescent);
                cameraMoves.Play();
                // The last portals are still appearing when the camera leaves.
                appearance.Play();
                FadeOut(false);
            })
            .Wait(3.5f).Append(FadeOut(true))
            .Call(() =>
            {
                cameraMoves.Kill();
                CameraTransform.MoveXY(controller.chosenPlanet.Transform.Position.X, -2);
            })
            .Append(FadeOut(false)).Join(CameraTransform.MoveYTo(cameraY, 1, Ease.OutSine))
            .Append(ShowLetterbox(false)).Call(EndCutscene).WithTarget(this);
    }

    private static void BeginCutscene()
    {
        controller.camy.followMode = controller.camy.isMoveTweening = false;
        controller.responsive = false;
    }

    private static void EndCutscene()
    {
        controller.camy.followMode = controller.camy.isMoveTweening = true;
        controller.responsive = true;
        if (levelSelect.Exists()) levelSelect.playingCutscene = false;
    }

    private static Tween MoveCameraX(float x) => CameraTransform.MoveXTo(x, 1, Ease.InOutSine);

    private static Tween MakePulses(Transform gem)
    {
        Vector3 size = gem.LocalScale;
        TweenGroup pulses = Tweens.Group();
        for (int i = 0; i < PulseCount; i++)
            pulses.Append(gem.ScaleTo(1.5f * size, 0.25f, Ease.OutSine)).Append(gem.ScaleTo(size, 0.25f, Ease.InOutSine)).Wait(
                0.3f);
        return pulses;
    }

    /// <summary>The portal's sign rises from below while its window grows.</summary>
    private static void AddPortalAppearance(scrPortal portal, float startSeconds, TweenGroup appearance)
    {
        Transform sign = portal.sign.Transform.Parent!, window = portal.sprPortal!.Transform;
        float signY = sign.LocalPosition.Y;
        sign.LocalMoveY(-15);
        Tweens.Call(0, () => window.LocalScale = Vector3.Zero).WithTarget(window);
        appearance.Insert(startSeconds, window.ScaleTo(1, 1, Ease.OutBack)).Insert(
            startSeconds, sign.MoveLocalYTo(signY, 1.25f, Ease.OutBack));
    }
}

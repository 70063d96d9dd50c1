namespace Tessaroon;

/// <summary>Shows the result of a press: on the error meter, in the statistics, by effects, a word and the camera.</summary>
internal sealed class PressFeedback(scrController controller)
{
    /// <summary>Call this before the landing, because it uses the tempo of the tile that the planets leave.</summary>
    public void ShowOnMeter(float lateRad, bool isAutoPlayed)
    {
        if (!controller.gameworld || Persistence.hitErrorMeterSize == ErrorMeterSize.Off) return;
        if (isAutoPlayed) controller.errorMeter.OrNull()?.AddHit(0);
        else controller.errorMeter.OrNull()?.AddHit(lateRad, controller._marginScale);
    }

    public void CountHit(HitMargin hit) => controller.mistakesManager.AddHit(hit);

    /// <summary>Starts the effects for this judgement that belong to the last tile reached with such effects.</summary>
    public void StartHitEffects(HitMargin hit)
    {
        if (!controller.conditionalFloor.Exists()) return;
        HashSet<ffxPlusBase>? effects = hit switch
        {
            HitMargin.VeryEarly => controller.conditionalFloor.veryEarlyEffects,
            HitMargin.EarlyPerfect => controller.conditionalFloor.earlyPerfectEffects,
            HitMargin.Perfect => controller.conditionalFloor.perfectEffects,
            HitMargin.LatePerfect => controller.conditionalFloor.latePerfectEffects,
            HitMargin.VeryLate => controller.conditionalFloor.veryLateEffects,
            _ => null,
        };
        if (effects == null) return;
        foreach (ffxPlusBase effect in effects) effect.StartEffectWithOffset();
    }

    public void StartMissEffects(HitMargin miss)
    {
        if (!controller.conditionalFloor.Exists()) return;
        HashSet<ffxPlusBase>? effects = miss switch
        {
            HitMargin.TooEarly => controller.conditionalFloor.tooEarlyEffects,
            HitMargin.TooLate => controller.conditionalFloor.tooLateEffects,
            _ => null,
        };
        if (effects == null) return;
        foreach (ffxPlusBase effect in effects) effect.StartEffect();
    }

    public void ShowHitText(HitMargin judgement, scrPlanet planet, float errorRad) =>
        controller.ShowHitText(judgement, planet.Transform.Position + (1 + ExtraHeightAboveRing()) * Vector3.UnitY, errorRad);

    /// <summary>
    /// Extra height of the word above a ring of four or more planets, in which two planets can be farther apart than neighbours.
    /// </summary>
    private float ExtraHeightAboveRing()
    {
        int planets = controller.planetarySystem.planetList.Count;
        if (planets <= 3) return 0;
        float maxDistance = planets % 2 == 0 ? 1 / MathF.Sin(MathF.PI / planets) : 0.5f / MathF.Sin(MathF.PI / 2 / planets);
        return controller.tileSize * (maxDistance - 1);
    }

    public void MoveCamera(scrFloor floor)
    {
        bool shouldMove = floor.holdLength < 0 || floor.seqID > controller.lastCamPulseFloor;
        controller.lastCamPulseFloor = floor.seqID;
        if (!shouldMove) return;
        scrCamera camera = controller.camy;
        if (camera.followMode)
        {
            camera.frompos = camera.Transform.LocalPosition - camera.shake with { Z = 0 };
            controller.AimCameraAtPivot();
            camera.timer = 0;
        }
        if (camera.isPulsingOnHit) camera.Pulse();
    }

    /// <summary>Makes the editor's mascot blink once a press. Midspins and ends of holds belong to the press before.</summary>
    public void LetMascotBlink(scrFloor floor)
    {
        static bool IsHold(scrFloor? tile) => tile is { holdLength: >= 0 };
        scrFloor? previousTile = floor.prevfloor;
        bool belongsToPreviousPress = floor.midSpin || IsHold(previousTile) || (previousTile is { midSpin: true } && IsHold(previousTile.prevfloor));
        if (QuorBase.isLevelEditor && !belongsToPreviousPress) QuorBase.editor.MascotBlink();
    }
}

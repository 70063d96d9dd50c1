namespace Tessaroon;

/// <summary>Judges presses on the path, and steps in fields where the player chooses his way. Changes nothing.</summary>
internal static class PressJudge
{
    public static PressVerdict Judge(scrFloor tile, double angleRad, in PressRules rules)
    {
        scrFloor? following = tile.nextfloor.OrNull();
        HitMargin margin = scrMisc.GetHitMargin((float)angleRad, (float)rules.PerfectAngleRad, rules.IsClockwise,
            (float)rules.BeatsPerMinute, rules.Pitch, following?.marginScale ?? 1);
        bool counts = rules.TakesAnyAngle || scrMisc.IsValidHit(margin);
        return new PressVerdict(margin, (float)(rules.PerfectAngleRad - angleRad), counts ? following : null,
            (float)rules.PerfectAngleRad);
    }

    /// <summary>In a field a press counts where a tile lies ahead, whatever the beat says.</summary>
    public static PressVerdict JudgeStep(scrPlanet pivot, scrFloor tile, in PressRules rules)
    {
        scrFloor? target = pivot.FindFreeroamTarget(tile, out float exitAngleRad);
        return Judge(tile, pivot.cachedAngle, rules) with { Target = target, ExitAngleRad = exitAngleRad };
    }
}

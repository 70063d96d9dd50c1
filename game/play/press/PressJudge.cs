namespace Tessaroon;

/// <summary>Judges presses on the path, and steps where players choose their own way. Doesn't change any state.</summary>
internal static class PressJudge
{
    public static PressVerdict Judge(scrFloor tile, double angleRad, in PressRules rules)
    {
        scrFloor? nextTile = tile.nextfloor.OrNull();
        HitMargin margin = scrMisc.GetHitMargin((float)angleRad, (float)rules.PerfectAngleRad, rules.IsClockwise,
            (float)rules.BeatsPerMinute, rules.Pitch, nextTile?.marginScale ?? 1);
        bool counts = rules.AcceptsAnyAngle || scrMisc.IsValidHit(margin);
        return new PressVerdict(margin, (float)(rules.PerfectAngleRad - angleRad), counts ? nextTile : null,
            (float)rules.PerfectAngleRad);
    }

    /// <summary>In menus and free-roam fields, a press counts if there is a tile ahead to step on, whatever its timing.</summary>
    public static PressVerdict JudgeStep(scrPlanet pivot, scrFloor tile, in PressRules rules)
    {
        scrFloor? target = pivot.FindFreeroamTarget(tile, out float exitAngleRad);
        return Judge(tile, pivot.cachedAngle, rules) with { Target = target, ExitAngleRad = exitAngleRad };
    }
}

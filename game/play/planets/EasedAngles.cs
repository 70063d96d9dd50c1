namespace Tessaroon;

/// <summary>Where a planet is drawn on a tile that has an ease.</summary>
public static class EasedAngles
{
    extension(scrMisc)
    {
        /// <summary>The planet's even progress over a tile, given out anew by the tile's ease, in one or several parts.</summary>
        public static float EasedAngle(
            float entryAngle, float exitAngle, float angle, Ease ease, int easeParts, EasePartBehavior behavior)
        {
            scrController controller = scrController.instance;
            bool isEarly = controller.currFloor.OrNull() is { } floor && QuorBase.conductor.songposition_minusi < floor.entryTime;
            if (easeParts < 1 || isEarly) return angle;
            float direction = controller.isCW ? 1 : -1;
            float span = (exitAngle - entryAngle) * direction;
            if (MathF.Abs(span) <= 1e-6f) span = 2 * MathF.PI;
            float progress = MathF.Abs((angle - entryAngle) * direction / span) * easeParts;
            int part = (int)MathF.Floor(progress);
            float share = progress - part, partSpan = span / easeParts;
            float within = behavior != EasePartBehavior.Repeat && part % 2 == 1
                ? partSpan - Eases.Between(0, partSpan, 1 - share, ease)
                : Eases.Between(0, partSpan, share, ease);
            return entryAngle + direction * (partSpan * part + within);
        }
    }
}

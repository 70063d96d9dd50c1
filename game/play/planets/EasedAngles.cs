namespace Tessaroon;

/// <summary>Calculates where planets are drawn on tiles with an ease.</summary>
public static class EasedAngles
{
    extension(scrMisc)
    {
        /// <summary>Applies the tile's ease to the planet's steady movement over it, in one or several equal parts.</summary>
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
            float partProgress = progress - part, partSpan = span / easeParts;
            float angleInPart = behavior != EasePartBehavior.Repeat && part % 2 == 1
                ? partSpan - Eases.Between(0, partSpan, 1 - partProgress, ease)
                : Eases.Between(0, partSpan, partProgress, ease);
            return entryAngle + direction * (partSpan * part + angleInPart);
        }
    }
}

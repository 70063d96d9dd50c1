namespace Tessaroon;

/// <summary>
/// Converts the time windows of the difficulty to angles, and judges presses by them. Also used for holds and by the hit error
/// meter.
/// </summary>
public static class HitWindows
{
    extension(scrMisc)
    {
        /// <summary>
        /// A boundary of the hit window in degrees: the larger of a fixed angle, scaled by <paramref name="marginMult"/>, and the
        /// angle that the planet turns within the difficulty's time window.
        /// </summary>
        public static double GetAdjustedAngleBoundaryInDeg(
            int marginType, double bpmTimesSpeed, double conductorPitch, double marginMult) =>
            scrMisc.GetAdjustedAngleBoundaryInDeg((HitMarginGeneral)marginType, bpmTimesSpeed, conductorPitch, marginMult);

        public static double GetAdjustedAngleBoundaryInDeg(
            HitMarginGeneral marginType, double bpmTimesSpeed, double conductorPitch, double marginMult)
        {
            (float seconds, double minDeg) = marginType switch
            {
                HitMarginGeneral.Perfect => (PerfectWindowSeconds, GCS.HITMARGIN_PERFECT),
                HitMarginGeneral.Pure => (PureWindowSeconds, GCS.HITMARGIN_PURE),
                _ => (CountedWindowSeconds, GCS.HITMARGIN_COUNTED),
            };
            seconds = MathF.Max(seconds, GCS.HITMARGIN_ABSOLUTE_MINIMUM_SECONDS);
            double angle = scrMisc.TimeToAngleInRad(seconds, bpmTimesSpeed, conductorPitch, shrinkMarginsForHigherPitch: false);
            return Math.Max(minDeg * marginMult, angle * Rotations.RadToDeg);
        }

        /// <summary>Judges the angle of a press against the angle at which the planet should leave.</summary>
        public static HitMargin GetHitMargin(
            float hitangle, float refangle, bool isCW, float bpmTimesSpeed, float conductorPitch, double marginScale)
        {
            double Boundary(HitMarginGeneral kind) =>
                scrMisc.GetAdjustedAngleBoundaryInDeg(kind, bpmTimesSpeed, conductorPitch, marginScale);

            double counted = Boundary(HitMarginGeneral.Counted);
            double perfect = Boundary(HitMarginGeneral.Perfect), pure = Boundary(HitMarginGeneral.Pure);
            float difference = hitangle - refangle;
            double lateDeg = (isCW ? difference : -difference) * Rotations.RadToDeg;
            if (lateDeg > counted) return HitMargin.TooLate;
            if (lateDeg > perfect) return HitMargin.VeryLate;
            if (lateDeg > pure) return HitMargin.LatePerfect;
            if (lateDeg > -pure) return HitMargin.Perfect;
            if (lateDeg > -perfect) return HitMargin.EarlyPerfect;
            return lateDeg > -counted ? HitMargin.VeryEarly : HitMargin.TooEarly;
        }

        /// <summary>
        /// Whether a press with this judgement is a hit, not a miss. The player can limit which judgements are hits.
        /// </summary>
        public static bool IsValidHit(HitMargin margin)
        {
            if (margin == HitMargin.Auto) return true;
            return GCS.hitMarginLimit switch
            {
                HitMarginLimit.PurePerfectOnly => margin == HitMargin.Perfect,
                HitMarginLimit.PerfectsOnly => margin is >= HitMargin.EarlyPerfect and <= HitMargin.LatePerfect,
                _ => margin is >= HitMargin.VeryEarly and <= HitMargin.VeryLate,
            };
        }

        /// <summary>
        /// The difficulties to offer, usually by tempo; none on phones. In the game's worlds, only the last level of each offers
        /// any.
        /// </summary>
        public static DifficultyUIMode DetermineDifficultyUIMode(float highestBPM)
        {
            if (QuorBase.isMobile) return DifficultyUIMode.DontShow;
            DifficultyUIMode byTempo = highestBPM >= GCS.StrictOptionMinimumBPM_Custom ? DifficultyUIMode.ShowAll
                : highestBPM >= GCS.LenientOptionMinimumBPM_Custom ? DifficultyUIMode.ShowLenientAndNormal
                : DifficultyUIMode.DontShow;
            if (scnGame.instance.Exists() && !QuorBase.isOfficialLevel) return byTempo;
            string level = QuorBase.currentLevel;
            if (!QelUtils.IsBossLevel(level)) return DifficultyUIMode.DontShow;
            return GCNS.worldData.TryGetValue(level.Split('-')[0], out GCNS.WorldData? world)
                ? world.availableDifficulties ?? byTempo
                : DifficultyUIMode.DontShow;
        }
    }

    private static float CountedWindowSeconds => QuorBase.isMobile
        ? GCS.HITMARGIN_MINIMUM_SECONDS_MOBILE
        : GCS.difficulty switch
        {
            Difficulty.Lenient => GCS.HITMARGIN_MINIMUM_SECONDS_EASY,
            Difficulty.Strict => GCS.HITMARGIN_MINIMUM_SECONDS_HARD,
            _ => GCS.HITMARGIN_MINIMUM_SECONDS_NORMAL,
        } / GCS.currentSpeedTrial;

    private static float PerfectWindowSeconds => QuorBase.isMobile
        ? GCS.HITMARGIN_PERFECT_MINIMUM_SECONDS_MOBILE
        : GCS.HITMARGIN_PERFECT_MINIMUM_SECONDS / GCS.currentSpeedTrial;

    private static float PureWindowSeconds => QuorBase.isMobile
        ? GCS.HITMARGIN_PURE_MINIMUM_SECONDS_MOBILE
        : GCS.HITMARGIN_PURE_MINIMUM_SECONDS / GCS.currentSpeedTrial;
}

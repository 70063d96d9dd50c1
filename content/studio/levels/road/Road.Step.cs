namespace Tessaroon.Studio;

// What the road knows of each tile before it is laid.
public sealed partial class Road
{
    /// <param name="Beats">Until the next note.</param>
    /// <param name="Speed">The pace: at 2 the planets turn twice as fast.</param>
    /// <param name="MayTwirl">The planets may change their direction here.</param>
    /// <param name="RestBeats">Whole turns of waiting within the beats.</param>
    /// <param name="Rise">Where the tune leads: from -1, steeply down, to 1.</param>
    private sealed record Step(double Beats, double Speed, bool MayTwirl, double RestBeats, double Rise)
    {
        /// <summary>After a rest the road may bend: the direction of the next phrase, in degrees.</summary>
        public double? BendDeg { get; init; }
        /// <summary>Where the road should lead from here, if the notes allow it.</summary>
        public double? LeadDeg { get; init; }
        /// <summary>Where the road runs on the whole, see <see cref="Road.Head"/>.</summary>
        public double HeadDeg { get; init; }
        /// <summary>The share of its speed that lets the road bend, see <see cref="Road.Paces"/>.</summary>
        public double Pace { get; init; } = 1;
        public bool HasWordAbove { get; init; }
        /// <summary>The song's tempo; where it changes before the next note, the mean.</summary>
        public double Bpm { get; init; }
        public Press Press { get; init; }
        public int Taps { get; init; } = 1;
        /// <summary>It lies where the road was before, as the second tile of a midspin.</summary>
        public bool IsBack { get; init; }
        /// <summary>Whole turns under a held key.</summary>
        public int HoldTurns { get; init; }
        /// <summary>Of the way that a hold leads by itself.</summary>
        public double HoldReach { get; init; } = 1;
        /// <summary>Of the angle within which the next tile is hit: who listens to the song has as much time to let go at any pace.</summary>
        public double Margin { get; init; } = 1;
        public bool IsSlowed => Press == Press.Hold && Speed != 1;
        public int Planets { get; init; }
        public Field? Field { get; init; }
        /// <summary>The next tile lies elsewhere, so far from where it would, in tiles.</summary>
        public (double X, double Y) Jump { get; init; }
        /// <summary>Of the planets' circle on the way to the next tile, in tiles.</summary>
        public double Radius { get; init; } = 1;
        /// <summary>The planets are there as soon as they stand on this one.</summary>
        public bool IsWarp { get; init; }
        /// <summary>How the tile takes the planets there.</summary>
        public LineBreak? Break { get; init; }

        /// <summary>More than two planets meet the next tile earlier, but for the one to which a midspin turns back.</summary>
        public double EarlierDeg => Press == Press.Midspin || IsBack ? 0 : 180 * (Planets - 2.0) / Planets;

        /// <summary>From this tile to the next one, in tiles: a held planet goes further, and a field lies between.</summary>
        public (double X, double Y) Way(double directionDeg)
        {
            double angle = directionDeg * Math.PI / 180, tiles = (Press == Press.Hold ? 1 + HoldReach * (2 * HoldTurns + 1) : 1) + Radius - 1;
            return (tiles * Math.Cos(angle) + (Field?.Columns - 1 ?? 0) + Jump.X,
                tiles * Math.Sin(angle) + (Field?.Climb ?? 0) + Jump.Y);
        }
    }

    /// <param name="Columns">To the right, where the road goes on.</param>
    /// <param name="Rows">Upwards.</param>
    /// <param name="Row">The planets come in here.</param>
    /// <param name="OutBeats">So long before the next note they are led back to the road.</param>
    /// <param name="Climb">They leave so many rows above it.</param>
    private sealed record Field(int Columns, int Rows, int Row, int OutBeats, int Climb);
}

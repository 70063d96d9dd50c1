namespace Tessaroon.Studio;

// The data of each tile before the path is written.
public sealed partial class Road
{
    /// <param name="Beats">Beats until the next tile.</param>
    /// <param name="Speed">Relative speed of the planets: at 2 they turn twice as fast.</param>
    /// <param name="MayTwirl">Whether the planets may change their direction here.</param>
    /// <param name="RestBeats">About how many of the beats are spent waiting, usually in whole turns.</param>
    /// <param name="PitchTrend">Whether the tune rises or falls here: from -1, steeply down, to 1, steeply up.</param>
    private sealed record Step(double Beats, double Speed, bool MayTwirl, double RestBeats, double PitchTrend)
    {
        /// <summary>
        /// The direction in which the path continues after a rest or a field, in degrees. Null if the notes determine it.
        /// </summary>
        public double? DirectionDeg { get; init; }
        /// <summary>The direction in which the path should leave this tile, if the notes allow it.</summary>
        public double? PreferredDeg { get; init; }
        /// <summary>The general direction of the path, see <see cref="Road.SetHeading"/>.</summary>
        public double HeadingDeg { get; init; }
        /// <summary>
        /// The factor within <see cref="Speed"/> that bends the path along an outline, see <see cref="Road.OutlinePaces"/>.
        /// </summary>
        public double OutlinePace { get; init; } = 1;
        public bool HasWordAbove { get; init; }
        /// <summary>The tempo until the next note, usually the song's; the mean if it changes in between.</summary>
        public double Bpm { get; init; }
        public Press Press { get; init; }
        public int Taps { get; init; } = 1;
        /// <summary>Whether the tile has the position of an earlier one, such as the second tile of a midspin.</summary>
        public bool IsOnEarlierTile { get; init; }
        /// <summary>Whole turns during a hold.</summary>
        public int HoldTurns { get; init; }
        /// <summary>Length of a hold on the path, relative to the usual one.</summary>
        public double HoldLengthScale { get; init; } = 1;
        /// <summary>
        /// Factor for the angle within which the next tile is hit. Where it grows with the speed, players have the same time at
        /// any speed.
        /// </summary>
        public double MarginScale { get; init; } = 1;
        public bool HasChangedHoldSpeed => Press == Press.Hold && Speed != 1;
        public int Planets { get; init; }
        public Field? Field { get; init; }
        /// <summary>Offset of the next tile from its usual position, in tiles.</summary>
        public (double X, double Y) Jump { get; init; }
        /// <summary>Radius of the planets' orbit on the way to the next tile, in tiles.</summary>
        public double Radius { get; init; } = 1;
        /// <summary>Whether this tile takes the planets along by <see cref="Jump"/> as soon as they land.</summary>
        public bool IsWarp { get; init; }
        /// <summary>How the tile carries the planets to the next line; null if it doesn't.</summary>
        public LineBreak? LineBreak { get; init; }

        /// <summary>How many degrees earlier the next tile is reached than with two planets; 0 in midspins.</summary>
        public double EarlyArrivalDeg => Press == Press.Midspin || IsOnEarlierTile ? 0 : 180 * (Planets - 2.0) / Planets;

        /// <summary>Offset from this tile to the next one, in tiles. Holds, wide orbits and fields make it longer.</summary>
        public (double X, double Y) OffsetToNext(double directionDeg)
        {
            double angle = directionDeg * Math.PI / 180,
                distance = (Press == Press.Hold ? 1 + HoldLengthScale * (2 * HoldTurns + 1) : 1) + Radius - 1;
            return (distance * Math.Cos(angle) + (Field?.Columns - 1 ?? 0) + Jump.X,
                distance * Math.Sin(angle) + (Field?.ExitRise ?? 0) + Jump.Y);
        }
    }

    /// <param name="Columns">Width of the field. The path continues on its right.</param>
    /// <param name="Rows">Height of the field.</param>
    /// <param name="EntryRow">The row in which the planets enter, counted from the bottom.</param>
    /// <param name="ReturnBeats">How many beats before the next note the planets are led back to the path.</param>
    /// <param name="ExitRise">How many rows above the entrance the planets leave.</param>
    private sealed record Field(int Columns, int Rows, int EntryRow, int ReturnBeats, int ExitRise);
}

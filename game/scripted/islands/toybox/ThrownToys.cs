namespace Tessaroon;

/// <summary>Adds toys and hammers to the tiles on which they arrive, as the <see cref="ToyBoxScore"/> says.</summary>
public sealed class ThrownToys : StoryPiece
{
    private const double MaxFlightBeats = 4, HeadLeavesBeat = 60, HeadReturnsBeat = 110;
    /// <summary>
    /// In units: the least distance between the path of a flying toy and other tiles, and the length of the last part of the
    /// flight, for which this is checked.
    /// </summary>
    private const float MinTileDistance = 1.2f, CheckedLength = 9;
    /// <summary>About how many tiles before and after the toy's own are checked.</summary>
    private const int CheckedTileRange = 10;
    private const int LookAheadTileCount = 8;

    /// <summary>
    /// Each toy's type, and the directions in which it may fly. The first one that suits the tile is used, otherwise Down.
    /// </summary>
    private static readonly Dictionary<char, (ffxJolvEnemy.EnemyType Type, ffxJolvEnemy.Direction[] Directions)> toys = new()
    {
        [ToyBoxScore.Sweet] = (ffxJolvEnemy.EnemyType.Candy, [ffxJolvEnemy.Direction.Boss, ffxJolvEnemy.Direction.Down, ffxJolvEnemy.Direction.Up]),
        [ToyBoxScore.BlueBear] = (ffxJolvEnemy.EnemyType.BearBlue, [ffxJolvEnemy.Direction.Left, ffxJolvEnemy.Direction.Down, ffxJolvEnemy.Direction.Up]),
        [ToyBoxScore.PinkBear] = (ffxJolvEnemy.EnemyType.BearPink, [ffxJolvEnemy.Direction.Right, ffxJolvEnemy.Direction.Up, ffxJolvEnemy.Direction.Down]),
        [ToyBoxScore.Costume] = (ffxJolvEnemy.EnemyType.Costume, [ffxJolvEnemy.Direction.Up, ffxJolvEnemy.Direction.Down]),
        [ToyBoxScore.Television] = (ffxJolvEnemy.EnemyType.TV, [ffxJolvEnemy.Direction.Boss, ffxJolvEnemy.Direction.Left, ffxJolvEnemy.Direction.Up, ffxJolvEnemy.Direction.Down]),
    };

    [Part] private SceneObject hammer = null!;

    public readonly List<float> headThrowBeats = [];

    public override void SetUp()
    {
        foreach ((double beat, char character) in ToyBoxScore.Arrivals)
        {
            scrFloor tile = lm.listFloors[level.FirstTileFrom(beat)];
            ffxPlusBase effect = character == ToyBoxScore.Hammer ? new ffxJolvHammer { hammer = hammer, clockwise = true }
                : MakeToy(tile, beat, character);
            tile.Object.Add(effect);
            scnGame.RegisterEffectWithTile(effect);
            if (effect is ffxJolvEnemy { direction: ffxJolvEnemy.Direction.Boss } && !IsMotionReduced)
                headThrowBeats.Add((float)(beat - (tile.entryTime - effect.startTime) * conductor.bpm / 60));
        }
    }

    private ffxJolvEnemy MakeToy(scrFloor tile, double beat, char character)
    {
        (ffxJolvEnemy.EnemyType type, ffxJolvEnemy.Direction[] directions) = toys[character];
        return new ffxJolvEnemy
        {
            enemyType = type,
            direction = directions.Where(direction => direction == ffxJolvEnemy.Direction.Boss ? CanHeadThrowTo(tile, beat)
                : IsFlightClear(tile, direction))
                .DefaultIfEmpty(ffxJolvEnemy.Direction.Down).First(),
            // Knock the toy away from the tiles that are still to come.
            hitDirection = LeadsBack(tile) ? ffxJolvEnemy.HitDirection.Right : ffxJolvEnemy.HitDirection.Left,
        };
    }

    private bool LeadsBack(scrFloor tile) =>
        lm.listFloors.Skip(tile.seqID + 1).Take(LookAheadTileCount)
            .Average(static next => next.Transform.Position.X) < tile.Transform.Position.X - 0.1f;

    /// <summary>
    /// Whether the head can throw a toy to the tile. It must be present, and there must be no checkpoint during the flight: a run
    /// from there would begin with a toy in the air that was never thrown.
    /// </summary>
    private bool CanHeadThrowTo(scrFloor tile, double beat)
    {
        if (beat is > HeadLeavesBeat and < HeadReturnsBeat + MaxFlightBeats) return false;
        for (scrFloor? previous = tile; previous != null && tile.entryBeat - previous.entryBeat <= MaxFlightBeats; previous = previous.prevfloor)
            if (previous.Get<ffxCheckpoint>() != null) return false;
        return true;
    }

    /// <summary>Whether a toy can fly to this tile without covering others.</summary>
    private bool IsFlightClear(scrFloor tile, ffxJolvEnemy.Direction direction)
    {
        Vector3 flightDirection = ffxJolvEnemy.ToVector(direction), end = tile.Transform.Position;
        for (int i = Math.Max(0, tile.seqID - CheckedTileRange); i < Math.Min(lm.listFloors.Count, tile.seqID + CheckedTileRange); i++)
        {
            if (i == tile.seqID) continue;
            Vector3 offset = lm.listFloors[i].Transform.Position - end;
            float distance = -Vector3.Dot(offset, flightDirection);
            if (distance is > 0.1f and < CheckedLength && (offset + flightDirection * distance).Length() < MinTileDistance) return false;
        }
        return true;
    }
}

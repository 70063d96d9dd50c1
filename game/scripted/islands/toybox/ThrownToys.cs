namespace Tessaroon;

/// <summary>Adds toys and hammers to the tiles on which they arrive, as the <see cref="ToyBoxScore"/> says.</summary>
public sealed class ThrownToys : StoryPiece
{
    private const double ThrowBeats = 4, HeadLeaves = 60, HeadReturns = 110;
    /// <summary>
    /// In units: the least distance between the path of a flying toy and other tiles, and the length of the last part of the
    /// flight, for which this is checked.
    /// </summary>
    private const float RoadWidth = 1.2f, Sight = 9;
    /// <summary>About how many tiles before and after the toy's own are checked.</summary>
    private const int TilesInView = 10;
    private const int TilesToCome = 8;

    /// <summary>
    /// Each toy's type, and the directions in which it may fly. The first one that suits the tile is used, otherwise Down.
    /// </summary>
    private static readonly Dictionary<char, (ffxJolvEnemy.EnemyType Type, ffxJolvEnemy.Direction[] Ways)> toys = new()
    {
        [ToyBoxScore.Sweet] = (ffxJolvEnemy.EnemyType.Candy, [ffxJolvEnemy.Direction.Boss, ffxJolvEnemy.Direction.Down, ffxJolvEnemy.Direction.Up]),
        [ToyBoxScore.BlueBear] = (ffxJolvEnemy.EnemyType.BearBlue, [ffxJolvEnemy.Direction.Left, ffxJolvEnemy.Direction.Down, ffxJolvEnemy.Direction.Up]),
        [ToyBoxScore.PinkBear] = (ffxJolvEnemy.EnemyType.BearPink, [ffxJolvEnemy.Direction.Right, ffxJolvEnemy.Direction.Up, ffxJolvEnemy.Direction.Down]),
        [ToyBoxScore.Costume] = (ffxJolvEnemy.EnemyType.Costume, [ffxJolvEnemy.Direction.Up, ffxJolvEnemy.Direction.Down]),
        [ToyBoxScore.Television] = (ffxJolvEnemy.EnemyType.TV, [ffxJolvEnemy.Direction.Boss, ffxJolvEnemy.Direction.Left, ffxJolvEnemy.Direction.Up, ffxJolvEnemy.Direction.Down]),
    };

    [Part] private SceneObject hammer = null!;

    /// <summary>The beats on which the head throws a toy.</summary>
    public readonly List<float> headThrows = [];

    public override void SetUp()
    {
        foreach ((double beat, char sign) in ToyBoxScore.Arrivals)
        {
            scrFloor tile = lm.listFloors[level.TileOn(beat)];
            ffxPlusBase effect = sign == ToyBoxScore.Hammer ? new ffxJolvHammer { hammer = hammer, clockwise = true } : Toy(tile, beat, sign);
            tile.Object.Add(effect);
            scnGame.TakeIn(effect);
            if (effect is ffxJolvEnemy { direction: ffxJolvEnemy.Direction.Boss } && !IsCalm)
                headThrows.Add((float)(beat - (tile.entryTime - effect.startTime) * conductor.bpm / 60));
        }
    }

    private ffxJolvEnemy Toy(scrFloor tile, double beat, char sign)
    {
        (ffxJolvEnemy.EnemyType type, ffxJolvEnemy.Direction[] ways) = toys[sign];
        return new ffxJolvEnemy
        {
            enemyType = type,
            direction = ways.Where(way => way == ffxJolvEnemy.Direction.Boss ? HeadThrowsTo(tile, beat) : IsFree(tile, way))
                .DefaultIfEmpty(ffxJolvEnemy.Direction.Down).First(),
            // Knock the toy away from the tiles that are still to come.
            hitDirection = TurnsBack(tile) ? ffxJolvEnemy.HitDirection.Right : ffxJolvEnemy.HitDirection.Left,
        };
    }

    private bool TurnsBack(scrFloor tile) =>
        lm.listFloors.Skip(tile.seqID + 1).Take(TilesToCome).Average(static next => next.Transform.Position.X) < tile.Transform.Position.X - 0.1f;

    /// <summary>
    /// Whether the head can throw a toy to the tile. It must be present, and there must be no checkpoint during the flight: a run
    /// from there would begin with a toy in the air that was never thrown.
    /// </summary>
    private bool HeadThrowsTo(scrFloor tile, double beat)
    {
        if (beat is > HeadLeaves and < HeadReturns + ThrowBeats) return false;
        for (scrFloor? before = tile; before != null && tile.entryBeat - before.entryBeat <= ThrowBeats; before = before.prevfloor)
            if (before.Get<ffxCheckpoint>() != null) return false;
        return true;
    }

    /// <summary>Whether a toy can fly to this tile without covering others.</summary>
    private bool IsFree(scrFloor tile, ffxJolvEnemy.Direction direction)
    {
        Vector3 way = ffxJolvEnemy.WayOf(direction), end = tile.Transform.Position;
        for (int i = Math.Max(0, tile.seqID - TilesInView); i < Math.Min(lm.listFloors.Count, tile.seqID + TilesInView); i++)
        {
            if (i == tile.seqID) continue;
            Vector3 from = lm.listFloors[i].Transform.Position - end;
            float along = -Vector3.Dot(from, way);
            if (along is > 0.1f and < Sight && (from + way * along).Length() < RoadWidth) return false;
        }
        return true;
    }
}

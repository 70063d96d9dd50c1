using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Dedezod throws squares, and four tiles appear where each one lands. These tiles rise and fade once the player has stepped on
/// them. In runs that start after a throw, its tiles are already there.
/// </summary>
public sealed class ThrownPath : FairPiece
{
    private const float Bpm = 200, FlightBeats = 2, RiseDistance = 2;
    private const int GroupSize = 4;

    public int curBootlegFloor, endingFloorChecking;
    private readonly bool[] isGroupShown = new bool[4];
    private readonly List<Vorivi_Sprite> bootleg_squares = [];
    private readonly List<scrFloor> endingFloorsToCheck = [];

    private float FirstBeat => slumpo ? 1008 : 1006;

    public override void SetUp()
    {
        foreach (int first in tiles.ThrownGroupStarts)
        {
            endingFloorsToCheck.AddRange(floors.GetRange(first, GroupSize));
            Vorivi_Sprite square = MakeSprite("square", null, 65);
            square.render.Enabled = false;
            bootleg_squares.Add(square);
        }
    }

    public override void RegisterActions()
    {
        mb(-100, HideBootlegFloors, 99999);
        mbq(FirstBeat, SpawnBootlegFloors1, ShowBootlegFloors, 99999);
        mbq(FirstBeat + 4, SpawnBootlegFloors2, ShowBootlegFloors, 99999);
        mbq(FirstBeat + 8, SpawnBootlegFloors3, ShowBootlegFloors, 99999);
        mbq(FirstBeat + 12, SpawnBootlegFloors4, ShowBootlegFloors, 99999);
        mu(898, UpdateBootlegFloors, 1056);
    }

    /// <summary>Hides the thrown tiles. Those up to the start of the run count as passed.</summary>
    public void HideBootlegFloors()
    {
        foreach (scrFloor floor in endingFloorsToCheck) floor.SetOpacity(0);
        endingFloorChecking = endingFloorsToCheck.Count(floor => floor.seqID <= level.spawnFloor);
    }

    public void SpawnBootlegFloors1() => SpawnBootlegFloors(0);
    public void SpawnBootlegFloors2() => SpawnBootlegFloors(1);
    public void SpawnBootlegFloors3() => SpawnBootlegFloors(2);
    public void SpawnBootlegFloors4() => SpawnBootlegFloors(3);

    /// <summary>Shows the next group immediately, for runs that start after its throw.</summary>
    public void ShowBootlegFloors() => ShowGroup(curBootlegFloor++);

    public void UpdateBootlegFloors()
    {
        for (int i = 0; i < tiles.ThrownGroupStarts.Length; i++)
            if (!isGroupShown[i]) AllCover.Hide(floors, tiles.ThrownGroupStarts[i], GroupSize);
        if (endingFloorChecking >= endingFloorsToCheck.Count || endingFloorsToCheck[endingFloorChecking].grade == HitMargin.TooEarly) return;
        scrFloor passedTile = endingFloorsToCheck[endingFloorChecking++];
        // Fade the tile now, but lift it a beat later, because the planets are still on it.
        passedTile.TweenOpacity(0, beats(FlightBeats, Bpm), Ease.Linear)!.OnPausableRealTime();
        passedTile.Transform.MoveYTo(passedTile.Transform.Position.Y + RiseDistance, beats(FlightBeats, Bpm), Ease.InCubic).WithDelay(beats(1, Bpm))
            .OnPausableRealTime();
    }

    private void SpawnBootlegFloors(int group)
    {
        int n = curBootlegFloor++;
        if (n >= bootleg_squares.Count) return;
        Vorivi_Sprite square = bootleg_squares[n];
        Transform squareTransform = square.Transform;
        float flightSeconds = beats(FlightBeats, Bpm);
        square.render.Enabled = true;
        squareTransform.LocalScale = new Vector3(0.8f);
        squareTransform.Position = fair.race.RunnerPosition + new Vector3(0, 1, 0);
        squareTransform.ScaleTo(1.05f, flightSeconds, Ease.InQuad).OnPausableRealTime();
        squareTransform.TurnBy(720, flightSeconds, Ease.Linear).OnPausableRealTime();
        squareTransform.MoveTo(PositionOf(tiles.ThrownGroupStarts[group]), flightSeconds, Ease.Linear).OnPausableRealTime().OnComplete(() =>
        {
            square.render.Enabled = false;
            ShowGroup(group);
        });
    }

    private void ShowGroup(int group)
    {
        isGroupShown[group] = true;
        foreach (scrFloor floor in floors.GetRange(tiles.ThrownGroupStarts[group], GroupSize))
            if (floor.grade == HitMargin.TooEarly) floor.SetOpacity(1);
    }
}

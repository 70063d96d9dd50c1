using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Dedezod throws squares, and four tiles appear where each one lands. These tiles rise and fade once the player has stepped on
/// them. In runs that start after a throw, its tiles are already there.
/// </summary>
public sealed class ThrownRoad : FairPiece
{
    private const float Bpm = 200, FlightBeats = 2, RisesBy = 2;
    private const int GroupSize = 4;

    public int curBootlegFloor, endingFloorChecking;
    private readonly bool[] isUnfolded = new bool[4];
    private readonly List<Vorivi_Sprite> bootleg_squares = [];
    private readonly List<scrFloor> endingFloorsToCheck = [];

    private float FirstBeat => slumpo ? 1008 : 1006;

    public override void SetUp()
    {
        foreach (int first in tiles.Thrown)
        {
            endingFloorsToCheck.AddRange(floors.GetRange(first, GroupSize));
            Vorivi_Sprite square = Make("square", null, 65);
            square.render.Enabled = false;
            bootleg_squares.Add(square);
        }
    }

    public override void WriteBeats()
    {
        mb(-100, HideBootlegFloors, 99999);
        mbq(FirstBeat, SpawnBootlegFloors1, ShowBootlegFloors, 99999);
        mbq(FirstBeat + 4, SpawnBootlegFloors2, ShowBootlegFloors, 99999);
        mbq(FirstBeat + 8, SpawnBootlegFloors3, ShowBootlegFloors, 99999);
        mbq(FirstBeat + 12, SpawnBootlegFloors4, ShowBootlegFloors, 99999);
        mu(898, BootlegUpdate, 1056);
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
    public void ShowBootlegFloors() => Unfold(curBootlegFloor++);

    public void BootlegUpdate()
    {
        for (int i = 0; i < tiles.Thrown.Length; i++)
            if (!isUnfolded[i]) AllCover.Hide(floors, tiles.Thrown[i], GroupSize);
        if (endingFloorChecking >= endingFloorsToCheck.Count || endingFloorsToCheck[endingFloorChecking].grade == HitMargin.TooEarly) return;
        scrFloor walked = endingFloorsToCheck[endingFloorChecking++];
        // Fade the tile now, but lift it a beat later, because the planets are still on it.
        walked.TweenOpacity(0, beats(FlightBeats, Bpm), Ease.Linear)!.OnUnpausedTime();
        walked.Transform.MoveYTo(walked.Transform.Position.Y + RisesBy, beats(FlightBeats, Bpm), Ease.InCubic).WithDelay(beats(1, Bpm)).OnUnpausedTime();
    }

    private void SpawnBootlegFloors(int which)
    {
        int n = curBootlegFloor++;
        if (n >= bootleg_squares.Count) return;
        Vorivi_Sprite square = bootleg_squares[n];
        Transform place = square.Transform;
        float flight = beats(FlightBeats, Bpm);
        square.render.Enabled = true;
        place.LocalScale = new Vector3(0.8f);
        place.Position = fair.race.Place + new Vector3(0, 1, 0);
        place.ScaleTo(1.05f, flight, Ease.InQuad).OnUnpausedTime();
        place.TurnBy(720, flight, Ease.Linear).OnUnpausedTime();
        place.MoveTo(PlaceOf(tiles.Thrown[which]), flight, Ease.Linear).OnUnpausedTime().OnComplete(() =>
        {
            square.render.Enabled = false;
            Unfold(which);
        });
    }

    private void Unfold(int which)
    {
        isUnfolded[which] = true;
        foreach (scrFloor floor in floors.GetRange(tiles.Thrown[which], GroupSize))
            if (floor.grade == HitMargin.TooEarly) floor.SetOpacity(1);
    }
}

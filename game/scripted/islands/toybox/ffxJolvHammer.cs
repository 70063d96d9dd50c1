namespace Tessaroon;

/// <summary>A toy hammer that swings in for three beats, meets the planet on the tile, and is struck back.</summary>
public sealed class ffxJolvHammer : ArrivingToy
{
    private const float SwingBeats = 3, DegPerBeat = 45, ReturnDegPerSecond = 450;
    /// <summary>The angles at which the hammer has left the view: after a miss, and after it was struck back.</summary>
    private const float MissedEndDeg = 90, StruckEndDeg = 250 - 360;

    /// <summary>The template. Its first child is the part that swings.</summary>
    public SceneObject hammer = null!;
    /// <summary>Whether the hammer swings from right to left.</summary>
    public bool clockwise;
    public Transform? hammerTr;

    private SceneObject? hammerCopy;
    private float angleDeg;

    protected override float ArrivalBeats => SwingBeats;

    public override void FloorSetup()
    {
        if (hammerCopy.Exists()) return;
        hammerCopy = hammer.Copy(active: false);
        if (clockwise) hammerCopy.Transform.LocalScale = new Vector3(-1, 1, 1);
        hammerTr = hammerCopy.Transform.Children[0];
    }

    public override void StartEffect()
    {
        if (!hammerCopy.Exists()) return;
        hammerCopy.Transform.Position = Transform.Position;
        hit = false;
        moving = true;
        Swing();
        hammerCopy.SetActive(true);
    }

    public override void Update()
    {
        if (!moving || !hammerCopy.Exists()) return;
        if (hit) Turn(angleDeg - ReturnDegPerSecond * Time.Delta * cond.song.Pitch);
        else Swing();
        if (hit ? angleDeg > StruckEndDeg : angleDeg < MissedEndDeg) return;
        moving = false;
        hammerCopy.Destroy();
    }

    /// <summary>The hammer swings with the song, so that it hangs straight down on the tile's beat.</summary>
    private void Swing() => Turn(DegPerBeat * SwingBeats * (ElapsedSeconds / ArrivalSeconds - 1));

    private void Turn(float deg)
    {
        angleDeg = deg;
        hammerTr!.LocalEulerDeg = new Vector3(0, 0, deg);
    }
}

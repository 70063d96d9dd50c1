namespace Tessaroon;

/// <summary>A toy hammer that swings in for three beats, meets the planet on the tile, and is struck back.</summary>
public sealed class ffxJolvHammer : ArrivingToy
{
    private const float SwingBeats = 3, DegPerBeat = 45, BackDegPerSecond = 450;
    /// <summary>The angles at which the hammer has left the view: after a miss, and after it was struck back.</summary>
    private const float GoneDeg = 90, GoneBackDeg = 250 - 360;

    /// <summary>The template. Its first child is the part that swings.</summary>
    public SceneObject hammer = null!;
    /// <summary>Whether the hammer swings from right to left.</summary>
    public bool clockwise;
    public Transform? hammerTr;

    private SceneObject? hung;
    private float angleDeg;

    protected override float WayBeats => SwingBeats;

    public override void FloorSetup()
    {
        if (hung.Exists()) return;
        hung = hammer.Copy(active: false);
        if (clockwise) hung.Transform.LocalScale = new Vector3(-1, 1, 1);
        hammerTr = hung.Transform.Children[0];
    }

    public override void StartEffect()
    {
        if (!hung.Exists()) return;
        hung.Transform.Position = Transform.Position;
        hit = false;
        moving = true;
        Swing();
        hung.SetActive(true);
    }

    public override void Update()
    {
        if (!moving || !hung.Exists()) return;
        if (hit) Turn(angleDeg - BackDegPerSecond * Time.Delta * cond.song.Pitch);
        else Swing();
        if (hit ? angleDeg > GoneBackDeg : angleDeg < GoneDeg) return;
        moving = false;
        hung.Destroy();
    }

    /// <summary>The hammer swings with the song, so that it hangs straight down on the tile's beat.</summary>
    private void Swing() => Turn(DegPerBeat * SwingBeats * (Elapsed / WaySeconds - 1));

    private void Turn(float deg)
    {
        angleDeg = deg;
        hammerTr!.LocalEulerDeg = new Vector3(0, 0, deg);
    }
}

namespace Tessaroon;

/// <summary>
/// A lamp swings over the wall, a bar to each side, and its light moves with it. Shadows move the other way. With reduced effects
/// the lamp hangs still.
/// </summary>
public sealed class Lamplight : StoryPiece
{
    private const float SwingDeg = 7, LightWay = 1.6f, PassingShare = 0.1f, BarBeats = 4;
    /// <summary>The beats between which the lamp starts to swing, and how long it takes to stop after the last chord.</summary>
    private const double SwingsFrom = 0, SwingsFully = 8, StillBeats = 12;
    private static readonly Vector2 size = new(40, 16), lightPlace = new(0, 1.2f);
    /// <summary>
    /// Keeps the path clear of the hands' shadows: they begin at the first height and are fully visible above the second.
    /// </summary>
    private static readonly Vector2 aboveRoad = new(-1.1f, 0.2f);
    private static readonly int light = Shader.PropertyId("_Light"), slid = Shader.PropertyId("_Slid"), edge = Shader.PropertyId("_Edge");

    [Part] private SceneObject wall = null!, glow = null!;
    [Part] private Transform lamp = null!;

    private Material[] lit = [];

    /// <summary>Position of the lamp, from -1 (left) to 1.</summary>
    public float Swing { get; private set; }

    public override void SetUp()
    {
        lit = [WorldParts.Fill(wall, size, "Scenery/LampLight").Material, WorldParts.Fill(glow, size, "Scenery/LampLight").Material];
        lit[1].SetVector(edge, new Vector4(aboveRoad, 0, 0));
        Update();
    }

    public override void Update()
    {
        float strength = Motion.Share(songBeat, SwingsFrom, SwingsFully)
            * (1 - Motion.Share(songBeat, HandPlay.LastChord, HandPlay.LastChord + StillBeats));
        Swing = lowVfx ? 0 : strength * MathF.Sin((float)songBeat * MathF.PI / BarBeats);
        lamp.LocalEulerDeg = new Vector3(0, 0, SwingDeg * Swing);
        Vector2 place = lightPlace + new Vector2(LightWay * Swing, 0);
        foreach (Material material in lit)
        {
            material.SetVector(light, new Vector4(place, 0, 0));
            material.SetFloat(slid, PassingShare * level.camy.Transform.Position.X);
        }
    }
}

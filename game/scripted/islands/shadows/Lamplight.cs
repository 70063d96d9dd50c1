namespace Tessaroon;

/// <summary>
/// A lamp swings over the wall, a bar to each side, and its light moves with it. Shadows move the other way. With reduced effects
/// the lamp hangs still.
/// </summary>
public sealed class Lamplight : StoryPiece
{
    private const float SwingDeg = 7, LightSwingDistance = 1.6f, Parallax = 0.1f, BeatsPerBar = 4;
    /// <summary>The beats between which the lamp starts to swing, and how long it takes to stop after the last chord.</summary>
    private const double SwingStartBeat = 0, FullSwingBeat = 8, StopBeats = 12;
    private static readonly Vector2 size = new(40, 16), lightPosition = new(0, 1.2f);
    /// <summary>
    /// Keeps the path clear of the hands' shadows: they begin at the first height and are fully visible above the second.
    /// </summary>
    private static readonly Vector2 handShadowFadeY = new(-1.1f, 0.2f);
    private static readonly int lightId = Shader.PropertyId("_Light"), offsetId = Shader.PropertyId("_Slid"), edgeId = Shader.PropertyId("_Edge");

    [Part] private SceneObject wall = null!, glow = null!;
    [Part] private Transform lamp = null!;

    private Material[] materials = [];

    /// <summary>Position of the lamp, from -1 (left) to 1.</summary>
    public float SwingPosition { get; private set; }

    public override void SetUp()
    {
        materials = [WorldParts.Fill(wall, size, "Scenery/LampLight").Material, WorldParts.Fill(glow, size, "Scenery/LampLight").Material];
        materials[1].SetVector(edgeId, new Vector4(handShadowFadeY, 0, 0));
        Update();
    }

    public override void Update()
    {
        float strength = Motion.SmoothStep(songBeat, SwingStartBeat, FullSwingBeat)
            * (1 - Motion.SmoothStep(songBeat, HandPlay.LastChordBeat, HandPlay.LastChordBeat + StopBeats));
        SwingPosition = lowVfx ? 0 : strength * MathF.Sin((float)songBeat * MathF.PI / BeatsPerBar);
        lamp.LocalEulerDeg = new Vector3(0, 0, SwingDeg * SwingPosition);
        Vector2 position = lightPosition + new Vector2(LightSwingDistance * SwingPosition, 0);
        foreach (Material material in materials)
        {
            material.SetVector(lightId, new Vector4(position, 0, 0));
            material.SetFloat(offsetId, Parallax * level.camy.Transform.Position.X);
        }
    }
}

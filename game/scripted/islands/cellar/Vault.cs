namespace Tessaroon;

/// <summary>
/// The cellar's wall, which hardly moves, and pillars and barrels that slowly pass in front of it. Once it is light, the wall's
/// colour follows the chords, except with reduced effects or low quality.
/// </summary>
public sealed class Vault : StoryPiece
{
    private const float WallParallax = 0.1f, SceneryParallax = 0.3f;
    private const float RowWidth = 30;
    private const double LightBeat = 112, EndBeat = 152, BeatsPerBar = 4;
    private static readonly Vector2 wallSize = new(30, 17);
    private static readonly int offsetId = Shader.PropertyId("_Place"), stoneColorId = Shader.PropertyId("_Stone");
    private static readonly Color darkWallColor = Color.Hex("1d3b40");
    private static readonly Color homeChordColor = Color.Hex("22504f");
    /// <summary>Colours of the wall, one for each bar of a line.</summary>
    private static readonly Color[] chordColors = [homeChordColor, Color.Hex("2a4460"), Color.Hex("4a3a58"), homeChordColor];

    private static readonly Color floorColor = Color.Hex("0d1f23");

    [Part] private SceneObject wall = null!, floor = null!;
    [Part] private List<Transform> thing = null!;

    private Material wallMaterial = null!;
    private ParallaxRow sceneryRow = null!;

    public override void SetUp()
    {
        wallMaterial = WorldParts.Fill(wall, wallSize, "Scenery/Stones").Material;
        WorldParts.Fill(floor, new Vector2(wallSize.X, 1.5f)).Color = floorColor;
        sceneryRow = new ParallaxRow(thing, RowWidth, SceneryParallax);
        Update();
    }

    public override void Update()
    {
        Vector2 camera = controller.camy.Transform.Position.xy();
        wallMaterial.SetVector(offsetId, new Vector4(WallParallax * camera, wallSize.X, wallSize.Y));
        wallMaterial.SetColor(stoneColorId, IsMotionReduced ? darkWallColor : WallColorAt(songBeat));
        sceneryRow.Scroll(camera.X);
    }

    /// <summary>The wall's colour on a beat. Each change takes a beat.</summary>
    private static Color WallColorAt(double beat)
    {
        if (beat < LightBeat) return darkWallColor;
        int bar = (int)((Math.Min(beat, EndBeat) - LightBeat) / BeatsPerBar);
        Color previous = bar == 0 ? darkWallColor : chordColors[(bar - 1) % chordColors.Length],
            current = beat < EndBeat ? chordColors[bar % chordColors.Length] : homeChordColor;
        return Color.Mix(previous, current, (float)Math.Clamp(beat - LightBeat - bar * BeatsPerBar, 0, 1));
    }
}

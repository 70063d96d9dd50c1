namespace Tessaroon;

/// <summary>
/// The cellar's wall, which hardly moves, and pillars and barrels that slowly pass in front of it. Once it is light, the wall's
/// colour follows the chords, except with reduced effects or low quality.
/// </summary>
public sealed class Vault : StoryPiece
{
    private const float WallShare = 0.1f, ThingShare = 0.3f;
    private const float ThingsRow = 30;
    private const double Light = 112, End = 152, BarBeats = 4;
    private static readonly Vector2 size = new(30, 17);
    private static readonly int place = Shader.PropertyId("_Place"), stone = Shader.PropertyId("_Stone");
    private static readonly Color stones = Color.Hex("1d3b40");
    private static readonly Color home = Color.Hex("22504f");
    /// <summary>Colours of the wall, one for each bar of a line.</summary>
    private static readonly Color[] chords = [home, Color.Hex("2a4460"), Color.Hex("4a3a58"), home];

    private static readonly Color flagstones = Color.Hex("0d1f23");

    [Part] private SceneObject wall = null!, floor = null!;
    [Part] private List<Transform> thing = null!;

    private Material masonry = null!;
    private PassingRow things = null!;

    public override void SetUp()
    {
        masonry = WorldParts.Fill(wall, size, "Scenery/Stones").Material;
        WorldParts.Fill(floor, new Vector2(size.X, 1.5f)).Color = flagstones;
        things = new PassingRow(thing, ThingsRow, ThingShare);
        Update();
    }

    public override void Update()
    {
        Vector2 camera = controller.camy.Transform.Position.xy();
        masonry.SetVector(place, new Vector4(WallShare * camera, size.X, size.Y));
        masonry.SetColor(stone, IsCalm ? stones : ColorOn(songBeat));
        things.Pass(camera.X);
    }

    /// <summary>The wall's colour on a beat. Each change takes a beat.</summary>
    private static Color ColorOn(double beat)
    {
        if (beat < Light) return stones;
        int bar = (int)((Math.Min(beat, End) - Light) / BarBeats);
        Color before = bar == 0 ? stones : chords[(bar - 1) % chords.Length], now = beat < End ? chords[bar % chords.Length] : home;
        return Color.Mix(before, now, (float)Math.Clamp(beat - Light - bar * BarBeats, 0, 1));
    }
}

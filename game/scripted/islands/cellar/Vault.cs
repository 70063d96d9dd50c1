namespace Tessaroon;

/// <summary>
/// The wall of the cellar, which hardly moves, and before it pillars and barrels that slowly pass by. Once there is light the wall
/// takes another colour with each chord.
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
    /// <summary>One for each bar of a line.</summary>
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

    /// <summary>A chord changes the colour over one beat.</summary>
    private static Color ColorOn(double beat)
    {
        if (beat < Light) return stones;
        int bar = (int)((Math.Min(beat, End) - Light) / BarBeats);
        Color before = bar == 0 ? stones : chords[(bar - 1) % chords.Length], now = beat < End ? chords[bar % chords.Length] : home;
        return Color.Mix(before, now, (float)Math.Clamp(beat - Light - bar * BarBeats, 0, 1));
    }
}

/*
 * Gives typed access to the values in the level's setting blocks. Each property looks its value up
 * by key on every call, so changes made in the editor show at once and nothing here has to be
 * refreshed. Text, ColorOf, Value and Number do the conversion, and the setters write back into
 * the same block. The blocks must exist first, through Setup, a successful load or a copy; before
 * that they are null and reading a property throws.
 */
using System.Globalization;

namespace Tessaroon;

/// <summary>The level's settings as properties.</summary>
public sealed partial class LevelData
{
    public string? author => Text(levelSettings, "author");
    /// <summary>
    /// Setting the artist doesn't clear the cached Hash. A hash that was already read keeps the old
    /// name until a file is loaded into this level.
    /// </summary>
    public string? artist { get => Text(levelSettings, "artist"); set => levelSettings["artist"] = value; }
    public string? song => Text(levelSettings, "song");
    public SpecialArtistType specialArtistType => Value<SpecialArtistType>(levelSettings, "specialArtistType");
    public string? previewImage { get => Text(levelSettings, "previewImage"); set => levelSettings["previewImage"] = value; }
    public string? previewIcon { get => Text(levelSettings, "previewIcon"); set => levelSettings["previewIcon"] = value; }
    public Color previewIconColor => ColorOf(levelSettings, "previewIconColor");
    /// <summary>
    /// The cast in Value fits only values stored as int; see there before changing a property's
    /// type.
    /// </summary>
    public int previewSongStart => Value<int>(levelSettings, "previewSongStart");
    public int previewSongDuration => Value<int>(levelSettings, "previewSongDuration");
    public bool seizureWarning => levelSettings.GetBool("seizureWarning");
    public string? levelDesc => Text(levelSettings, "levelDesc");
    public string? levelTags => Text(levelSettings, "levelTags");
    public string? artistPermission
    {
        get => Text(levelSettings, "artistPermission");
        set => levelSettings["artistPermission"] = value;
    }

    public string? artistLinks => Text(levelSettings, "artistLinks");
    public int difficulty => levelSettings.GetInt("difficulty");
    public bool separateCountdownTime => levelSettings.GetBool("separateCountdownTime");

    public string? songFilename { get => Text(songSettings, "songFilename"); set => songSettings["songFilename"] = value; }
    public float bpm => Value<float>(songSettings, "bpm");
    public int volume => Value<int>(songSettings, "volume");
    public int pitch => Value<int>(songSettings, "pitch");
    public int offset => Value<int>(songSettings, "offset");
    public HitSound hitsound => Value<HitSound>(songSettings, "hitsound");
    public int hitsoundVolume => Value<int>(songSettings, "hitsoundVolume");
    public int countdownTicks => Value<int>(songSettings, "countdownTicks");

    public TrackColorType trackColorType => Value<TrackColorType>(trackSettings, "trackColorType");
    public Color trackColor => ColorOf(trackSettings, "trackColor");
    public Color secondaryTrackColor => ColorOf(trackSettings, "secondaryTrackColor");
    /// <summary>
    /// Read with Number because the value may be stored as an int or a float. Value would throw for
    /// a boxed int.
    /// </summary>
    public float trackColorAnimDuration => Number(trackSettings, "trackColorAnimDuration");
    public TrackColorPulse trackColorPulse => Value<TrackColorPulse>(trackSettings, "trackColorPulse");
    public int trackPulseLength => Value<int>(trackSettings, "trackPulseLength");
    public TrackStyle trackStyle => Value<TrackStyle>(trackSettings, "trackStyle");
    public float trackTextureScale => Value<float>(trackSettings, "trackTextureScale");
    public float trackGlowIntensity => Number(trackSettings, "trackGlowIntensity");
    public TileShape tileShape => Value<TileShape>(trackSettings, "tileShape");
    public TrackAnimationType trackAnimation => Value<TrackAnimationType>(trackSettings, "trackAnimation");
    public TrackAnimationType2 trackDisappearAnimation => Value<TrackAnimationType2>(trackSettings, "trackDisappearAnimation");
    /// <summary>
    /// The key has no "track" prefix, unlike most others of this block, and must match the name in
    /// the level files.
    /// </summary>
    public float trackBeatsAhead => Number(trackSettings, "beatsAhead");
    public float trackBeatsBehind => Number(trackSettings, "beatsBehind");

    /// <summary>
    /// Opaque even if the file contains a transparent colour: otherwise, some effects would let earlier frames show through.
    /// </summary>
    public Color backgroundColor => ColorOf(backgroundSettings, "backgroundColor").WithAlpha(1);
    /// <summary>
    /// The setter stores the text as it is, without checking whether such an image exists.
    /// </summary>
    public string? bgImage { get => Text(backgroundSettings, "bgImage"); set => backgroundSettings["bgImage"] = value; }
    public Color bgImageColor => ColorOf(backgroundSettings, "bgImageColor");
    /// <summary>At 1, the background moves with the camera.</summary>
    public Vector2 bgParallax => Value<Vector2>(backgroundSettings, "parallax") / 100;
    /// <summary>
    /// Tiling and fitting aren't opposites: for Tiled, both this and bgFitScreen are true. A caller
    /// that treats them differently has to test this one first.
    /// </summary>
    public bool bgTiling => Value<BgDisplayMode>(backgroundSettings, "bgDisplayMode") == BgDisplayMode.Tiled;
    /// <summary>
    /// True for each mode except Unscaled, so a mode added later would count as fitting too.
    /// </summary>
    public bool bgFitScreen => Value<BgDisplayMode>(backgroundSettings, "bgDisplayMode") != BgDisplayMode.Unscaled;
    public bool bgLooping => backgroundSettings.GetBool("loopBG");
    public bool bgLockRot => backgroundSettings.GetBool("lockRot");
    public bool bgSmoothing => backgroundSettings.GetBool("imageSmoothing");
    /// <summary>
    /// Stored as whole percent. The divisor is a float to keep the fraction: 150 gives 1.5, where
    /// an integer division would give 1.
    /// </summary>
    public float scalingRatio => Value<int>(backgroundSettings, "scalingRatio") / 100f;
    public bool bgShowDefaultBGIfNoImage => backgroundSettings.GetBool("showDefaultBGIfNoImage");
    public bool bgShowDefaultBGTile => backgroundSettings.GetBool("showDefaultBGTile");
    public Color bgDefaultBGTileColor => ColorOf(backgroundSettings, "defaultBGTileColor");
    public BGShapeType bgShapeType => Value<BGShapeType>(backgroundSettings, "defaultBGShapeType");
    /// <summary>
    /// Derived from the shape type, as there is no switch of its own in the file.
    /// </summary>
    public bool showBGShape => bgShapeType != BGShapeType.Disabled;
    public Color bgDefaultBGShapeColor => ColorOf(backgroundSettings, "defaultBGShapeColor");

    public CamMovementType camRelativeTo => Value<CamMovementType>(cameraSettings, "relativeTo");
    /// <summary>In tiles.</summary>
    public Vector2 camPosition => Value<Vector2>(cameraSettings, "position");
    /// <summary>
    /// Number accepts whole degrees stored as an int as well as fractions.
    /// </summary>
    public float camRotation => Number(cameraSettings, "rotation");
    /// <summary>In percent.</summary>
    public float camZoom => Number(cameraSettings, "zoom");
    public bool pulseCamOnLandingFloor => cameraSettings.GetBool("pulseOnFloor");
    public bool camEnabledOnLowVFX => cameraSettings.GetBool("startCamLowVFX");

    public string? bgVideo { get => Text(miscSettings, "bgVideo"); set => miscSettings["bgVideo"] = value; }
    public bool floorIconOutlines => miscSettings.GetBool("floorIconOutlines");
    public bool stickToFloors => miscSettings.GetBool("stickToFloors");
    public Ease planetEase => Value<Ease>(miscSettings, "planetEase");
    public int planetEaseParts => Value<int>(miscSettings, "planetEaseParts");
    public EasePartBehavior planetEasePartBehavior => Value<EasePartBehavior>(miscSettings, "planetEasePartBehavior");
    public Color defaultTextColor => ColorOf(miscSettings, "defaultTextColor");
    public Color defaultTextShadowColor => ColorOf(miscSettings, "defaultTextShadowColor");

    /// <summary>Artist and song, without rich-text tags.</summary>
    public string fullCaption => QelUtils.RemoveRichTags(fullCaptionTagged);

    /// <summary>
    /// Tags are still in the names when CaptionOf looks for brackets; fullCaption removes them from
    /// the finished text.
    /// </summary>
    public string fullCaptionTagged => CaptionOf(artist, song);

    /// <summary>
    /// Returns "Artist - Song", without a remark in brackets at the end of the artist's name; only the song if there is no
    /// artist, and an empty text if there is no song.
    /// </summary>
    public static string CaptionOf(string? artist, string? song)
    {
        // The song is checked first, so an artist alone gives an empty caption instead of a
        // dangling dash.
        if (string.IsNullOrEmpty(song)) return "";
        if (string.IsNullOrEmpty(artist)) return song;
        string name = artist.Trim();
        // Searched in the untrimmed text, because the slice below is taken from that text too; an
        // index from the trimmed name could be off by the leading spaces.
        int bracket = artist.IndexOf('(');
        // "Band (live)" has its bracket at 5, so the first five characters are kept and trimmed to
        // "Band". A name that is bracketed as a whole has it at 0 and stays, as does "Band (live)
        // Two", which doesn't end with a bracket.
        if (name.EndsWith(')') && bracket > 0) name = artist[..bracket].Trim();
        return $"{name} - {song}";
    }

    /// <summary>
    /// Gives null instead of throwing if the value isn't a string, so callers must expect null.
    /// </summary>
    private static string? Text(LevelEvent block, string key) => block[key] as string;

    /// <summary>
    /// Passes null on to HexToColor if no text is stored.
    /// </summary>
    private static Color ColorOf(LevelEvent block, string key) => QelUtils.HexToColor(Text(block, key));

    /// <summary>
    /// Unboxes without converting, so T has to match the stored type: a boxed int read as float
    /// throws an InvalidCastException, and null throws as well. Use Number where the stored type
    /// can vary.
    /// </summary>
    private static T Value<T>(LevelEvent block, string key) where T : struct => (T)block.data[key]!;

    /// <summary>Reads a setting that was an integer in some versions.</summary>
    private static float Number(LevelEvent block, string key) => Convert.ToSingle(block.data[key], CultureInfo.InvariantCulture);
}

/*
 * Builds two tables once, from names to enumeration types and from these types to their values, so
 * that later lookups need no reflection. PropertyInfo calls Find while definitions are read;
 * ValuesOf serves types that are already known.
 */
namespace Tessaroon;

/// <summary>
/// Enumerations whose values level files store by name. Definitions refer to them as "Enum:X", which only works for types listed
/// here.
/// </summary>
public static class LevelEnumerations
{
    /// <summary>
    /// Keyed by the short type name, without namespace: "Enum:Ease" finds Ease. Listing a type
    /// twice makes the initialization fail.
    /// </summary>
    private static readonly Dictionary<string, Type> types = new[]
    {
        typeof(BgDisplayMode), typeof(BGShapeType), typeof(CamMovementType), typeof(CustomFloorIcon), typeof(DecorationBlendMode),
        typeof(DecPlacementType), typeof(Ease), typeof(EasePartBehavior), typeof(Filter), typeof(FilterPlane), typeof(FlashPlane),
        typeof(FloorDecorationColorType), typeof(FontName), typeof(GameSound), typeof(Hitbox), typeof(HitboxDetectTarget),
        typeof(HitboxTargetPlanet), typeof(HitboxTriggerType), typeof(HitboxType), typeof(HitSound), typeof(HoldEndSound),
        typeof(HoldLoopSound), typeof(HoldMidSound), typeof(HoldMidSoundTimingRelativeTo), typeof(HoldMidSoundType),
        typeof(HoldStartSound), typeof(InputEventState), typeof(InputEventTarget), typeof(MaskingType),
        typeof(ObjectDecorationType), typeof(ObjectTrackType), typeof(ParticleArcMode), typeof(ParticlePlayMode),
        typeof(ParticleShape), typeof(ParticleSimulationSpace), typeof(PlanetDecorationColorType), typeof(RepeatType),
        typeof(SpecialArtistType), typeof(SpeedType), typeof(TargetPlanet), typeof(TileRelativeTo), typeof(TileShape),
        typeof(TrackAnimationType),
        typeof(TrackAnimationType2), typeof(TrackColorPulse), typeof(TrackColorType), typeof(TrackStyle),
    }.ToDictionary(static type => type.Name);

    /// <summary>
    /// Must stay below types, since static fields are initialized in the order of the text. The
    /// values are boxed once here, and callers receive these same objects.
    /// </summary>
    private static readonly Dictionary<Type, Dictionary<string, object>> valuesByName = types.Values.ToDictionary(
        static type => type,
        static type => Enum.GetNames(type).ToDictionary(static name => name, name => Enum.Parse(type, name)));

    /// <summary>
    /// Case-sensitive. For an unknown name the FormatException reaches LevelDefinitions.Load, which
    /// ends with an error that names the file.
    /// </summary>
    public static Type Find(string name) => types.TryGetValue(name, out Type? type)
        ? type : throw new FormatException($"no enumeration of level files is called \"{name}\"");

    /// <summary>The values of a listed enumeration by name, case-sensitive.</summary>
    public static IReadOnlyDictionary<string, object> ValuesOf(Type type) => valuesByName[type];
}

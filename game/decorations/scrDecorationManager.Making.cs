namespace Tessaroon;

/// <summary>From a decoration event to its object.</summary>
public sealed partial class scrDecorationManager
{
    private const string PrefabPrefix = "prefab:";

    /// <summary>Its picture is the name of a ready-made thing, for which there is no file.</summary>
    internal static bool IsReadyMade(string image) => image.StartsWith(PrefabPrefix, StringComparison.OrdinalIgnoreCase);

    /// <summary>Null for an event that is no decoration, or one that the chosen quality leaves out.</summary>
    /// <param name="index">The new one comes after it; -1 puts it last.</param>
    public scrDecoration? CreateDecoration(LevelEvent evnt, out bool created, int index = -1)
    {
        scrDecoration? decoration = Make(evnt);
        created = decoration != null;
        if (decoration == null) return null;
        decoration.manager = this;
        decoration.Setup(evnt);
        allDecorations.Insert(index == -1 ? allDecorations.Count : index + 1, decoration);
        return decoration;
    }

    /// <summary>A picture beside the level, read when it is first asked for; null when there is none of that name.</summary>
    public TextureManager.CustomSprite? FindImage(string? name)
    {
        if (string.IsNullOrEmpty(name) || imageHolder == null) return null;
        // While a level is edited its pictures may change; in play each is read once.
        if (!isLevelEditor && imageHolder.customSprites.TryGetValue(name, out TextureManager.CustomSprite? known)) return known;
        return customLevel.Exists() ? customLevel.LoadImage(name, out _) : null;
    }

    private scrDecoration? Make(LevelEvent evnt)
    {
        switch (evnt.eventType)
        {
            case LevelEventType.AddDecoration:
                string image = evnt["decorationImage"] as string ?? "";
                if (IsNotASarvelSkipMandatorySprite(image)) return null;
                return isOfficialLevel && IsReadyMade(image)
                    ? DecorationTemplates.ReadyMade(Transform, image[PrefabPrefix.Length..])
                    : DecorationTemplates.Image(Transform);
            case LevelEventType.AddText:
                return DecorationTemplates.Text(Transform);
            case LevelEventType.AddObject:
                return DecorationTemplates.Object(Transform);
            case LevelEventType.AddParticle:
                return DecorationTemplates.Particles(Transform);
            default:
                return null;
        }
    }
}

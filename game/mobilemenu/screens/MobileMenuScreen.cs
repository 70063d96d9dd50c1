namespace Tessaroon;

/// <summary>A screen of the phone menu: a place on its map, and what a tap there does.</summary>
public abstract class MobileMenuScreen : QuorClass
{
    /// <summary>Null until the screen was first visible.</summary>
    public Transform? transform;
    /// <summary>World position that the map has set.</summary>
    public Vector3 transformPosition;
    public Transform? transformParent;
    public bool visible = true;
    public string[]? visibilityConditions;
    public MobileMenuGroup parentGroup = null!;
    /// <summary>Selects (true) or deselects the screen. The second argument skips the animation.</summary>
    public Action<bool, bool>? onSelect;
    /// <summary>
    /// Called on a tap, or a key that does the same, except on portals. The argument tells whether it was a key.
    /// </summary>
    public Action<bool>? onInteract;

    /// <summary>Null if the type is unknown.</summary>
    public static MobileMenuScreen? New(string type) => type switch
    {
        "portal" => new MobileMenuPortalScreen(),
        "dlcPortal" => new MobileMenuDLCTransitionScreen(),
        "credits" => new MobileMenuCreditsScreen(),
        "puzzleRooms" => new PuzzleRoomsScreen(),
        "blank" => new MobileMenuBlankScreen(),
        "title" => new MobileMenuTitleScreen(),
        "rift" => new MobileMenuPemmelRiftScreen(),
        "colors" => new MobileMenuColorScreen(),
        _ => null,
    };

    /// <summary>Width of the view at a zoom.</summary>
    public static float GetBaseWidth(float zoom) => 2 * zoom * GetAspect();
    public static float GetAspect() => scrCamera.instance.camobj.Aspect;

    /// <summary>If false, the map leaves the screen out.</summary>
    public virtual bool IsInRelease => true;

    public virtual float GetWidth() => GetBaseWidth(parentGroup.zoom);
    public virtual void Select(bool select, bool instant) { }

    /// <summary>Creates the screen's object. Later changes of the map only move it.</summary>
    public virtual void Instantiate()
    {
        onSelect = Select;
        onInteract = Interact;
    }

    public virtual string GetDescription() => "";
    public virtual void Interact(bool fromKeyboard) { }
    public virtual void Decode(Dictionary<string, object?> entry) => visibilityConditions = entry.GetTexts("visibleIf");

    public void RepositionTransform(Vector3 position, Transform parent)
    {
        transformPosition = position;
        transformParent = parent;
        RepositionTransform();
    }

    public virtual void RepositionTransform()
    {
        if (!transform.Exists()) return;
        transform.Position = transformPosition;
        transform.SetParent(transformParent);
    }
}

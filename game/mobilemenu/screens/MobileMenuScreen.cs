namespace Tessaroon;

/// <summary>One screen of the phone's menu: a place on its map, and what a tap there does.</summary>
public abstract class MobileMenuScreen : QuorClass
{
    /// <summary>Null until the screen was first visible.</summary>
    public Transform? transform;
    /// <summary>Where the map has laid it, in the world.</summary>
    public Vector3 transformPosition;
    public Transform? transformParent;
    public bool visible = true;
    public string[]? visibilityConditions;
    public MobileMenuGroup parentGroup = null!;
    /// <summary>The player comes or leaves; at once or gently.</summary>
    public Action<bool, bool>? onSelect;
    /// <summary>A tap, or the confirming key.</summary>
    public Action<bool>? onInteract;

    /// <summary>Null for a type that nobody knows.</summary>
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

    /// <summary>What a camera of this zoom sees from side to side.</summary>
    public static float GetBaseWidth(float zoom) => 2 * zoom * GetAspect();
    public static float GetAspect() => scrCamera.instance.camobj.Aspect;

    /// <summary>Else the map leaves no trace of it.</summary>
    public virtual bool IsInRelease => true;

    public virtual float GetWidth() => GetBaseWidth(parentGroup.zoom);
    public virtual void Select(bool select, bool instant) { }

    /// <summary>Makes the object; later changes of the map only move it.</summary>
    public virtual void Instantiate()
    {
        onSelect = Select;
        onInteract = Interact;
    }

    public virtual string GetDescription() => "";
    public virtual void Interact(bool fromKeyboard) { }
    public virtual void Decode(Dictionary<string, object?> entry) => visibilityConditions = entry.Texts("visibleIf");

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

namespace Tessaroon;

/// <summary>
/// An object that a level places in its scene, created from one decoration event. This base class handles position, tags and
/// hitbox; the derived classes handle drawing. Level effects and the editor change decorations through the setters.
/// </summary>
public abstract partial class scrDecoration : QuorBase
{
    /// <summary>Allocated on first use, because most decorations never move.</summary>
    private Dictionary<TweenType, Tween>? runningTweens;

    public DecorationType decType;
    public scrDecorationManager manager = null!;
    public LevelEvent sourceLevelEvent = null!;
    /// <summary>The drawn object, shifted from the pivot by the pivot offset.</summary>
    public Transform childTransform = null!;
    public Color color;
    /// <summary>0 to 1.</summary>
    public float opacity = 1;
    /// <summary>Colour and opacity combined, as last passed to the renderer.</summary>
    public Color rendererColor = Color.White;
    public bool rendererEnabled = true;
    /// <summary>Whether the editor hides the decoration, whatever the level says.</summary>
    public bool forceHide;
    public bool forceLock;

    /// <summary>The transform that is moved, turned and scaled. The drawn object is its child.</summary>
    public Transform pivotTrans => Transform;

    /// <summary>The running tween of each property. A later effect on the same property replaces it.</summary>
    public Dictionary<TweenType, Tween> eventTweens => runningTweens ??= [];

    /// <summary>Name of the object in the scene, taken from what it shows.</summary>
    public virtual string gameObjectName => "";
    /// <summary>Name in the editor's list.</summary>
    public virtual string decorationName => "<i>none</i>";

    /// <summary>Whether the decoration counts as visible. Others aren't repositioned, unless the editor outlines them.</summary>
    public virtual bool GetVisible() => rendererEnabled && GetAlpha() != 0;
    public abstract void SetVisible(bool visible);
    public abstract float GetAlpha();
    /// <summary>Decorations with a larger depth are further back; from 0 on, they are behind the path.</summary>
    public abstract void SetDepth(int depth);
    /// <summary>Passes colour and opacity to the renderer.</summary>
    public abstract void ApplyColor();
    /// <summary>The drawn size in units of the world.</summary>
    public virtual Vector2 GetDecorationWorldSize() => Vector2.Zero;
    /// <summary>Called late in each frame while the decoration is visible, after all decorations have been positioned.</summary>
    public virtual void UpdateShader() { }
    /// <summary>
    /// Called when a planet lands on the decoration's tile, and for tiles before a start in the middle of the level.
    /// </summary>
    public virtual void HitFloor() { }

    public void SetColor(Color color)
    {
        this.color = color;
        ApplyColor();
    }

    public void SetOpacity(float opacity)
    {
        this.opacity = opacity;
        ApplyColor();
    }

    public override void Start()
    {
        hitOnce = false;
        if (parentFloor.Exists()) parentFloor.targetDecorations.Add(this);
    }

    public override void OnDestroy()
    {
        StopTweens();
        ffxSetFilterAdvancedPlus.CleanVariables(Object);
        if (parentFloor.Exists()) parentFloor.RemoveTargetDecoration(this);
    }

    internal void StopTweens()
    {
        if (runningTweens == null) return;
        foreach (Tween tween in runningTweens.Values) tween.Kill();
        runningTweens.Clear();
    }

    /// <summary>Sorts the renderer with its tile if the level says so, otherwise by its own depth.</summary>
    protected void SortByFloorOrDepth(Renderer renderer, int depth)
    {
        if (!syncFloorDepth || !parentFloor.Exists())
        {
            Sort(renderer, depth);
            return;
        }
        Renderer floor = parentFloor.floorRenderer;
        renderer.SortingLayer = floor.SortingLayer;
        renderer.SortingOrder = floor.SortingOrder;
        renderer.Object.Layer = parentFloor.Object.Layer;
    }

    /// <summary>Draws the renderer in front of the path if the depth is negative, otherwise behind it.</summary>
    protected static void Sort(Renderer renderer, int depth)
    {
        renderer.SortingLayerName = depth < 0 ? "Default" : "Bg";
        renderer.SortingOrder = -depth;
        renderer.Object.Layer = depth < 0 ? Layers.FrontDecorations : Layers.BackDecorations;
    }
}

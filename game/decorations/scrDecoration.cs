namespace Tessaroon;

/// <summary>
/// Something a level places beside its path, made from one decoration event. This base knows where it stands, what it is
/// tagged and what touches it; the kinds know how it is drawn. Level effects and the editor change it through its setters.
/// </summary>
public abstract partial class scrDecoration : QuorBase
{
    /// <summary>Most decorations stand still all along.</summary>
    private Dictionary<TweenType, Tween>? runningTweens;

    public DecorationType decType;
    public scrDecorationManager manager = null!;
    public LevelEvent sourceLevelEvent = null!;
    /// <summary>Carries what is drawn, and stands beside the pivot by the pivot offset.</summary>
    public Transform childTransform = null!;
    public Color color;
    /// <summary>0 to 1.</summary>
    public float opacity = 1;
    /// <summary>What the renderer got last: colour and opacity in one.</summary>
    public Color rendererColor = Color.White;
    public bool rendererEnabled = true;
    /// <summary>Hidden in the editor, whatever the level says.</summary>
    public bool forceHide;
    public bool forceLock;

    /// <summary>Placed, turned and scaled; the decoration hangs from it.</summary>
    public Transform pivotTrans => Transform;

    /// <summary>The running change of each property; a later effect on the same one takes over.</summary>
    public Dictionary<TweenType, Tween> eventTweens => runningTweens ??= [];

    /// <summary>Named after what it shows, for those who look through a scene.</summary>
    public virtual string gameObjectName => "";
    /// <summary>As the editor lists it.</summary>
    public virtual string decorationName => "<i>none</i>";

    /// <summary>Counts as shown: only then is it kept in its place.</summary>
    public virtual bool GetVisible() => rendererEnabled && GetAlpha() != 0;
    public abstract void SetVisible(bool visible);
    public abstract float GetAlpha();
    /// <summary>A larger depth lies further back; from 0 on behind the path.</summary>
    public abstract void SetDepth(int depth);
    /// <summary>Shows colour and opacity.</summary>
    public abstract void ApplyColor();
    /// <summary>The drawn size in units of the world.</summary>
    public virtual Vector2 GetDecorationWorldSize() => Vector2.Zero;
    /// <summary>Late in each frame while it is shown, once it stands in its place.</summary>
    public virtual void UpdateShader() { }
    /// <summary>A tile that lists this decoration was landed on.</summary>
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
        if (parentFloor.Exists()) parentFloor.ForgetDecoration(this);
    }

    internal void StopTweens()
    {
        if (runningTweens == null) return;
        foreach (Tween tween in runningTweens.Values) tween.Kill();
        runningTweens.Clear();
    }

    /// <summary>With the tile where the level says so, else by its own depth.</summary>
    protected void SortWithFloor(Renderer renderer, int depth)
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

    /// <summary>In front of the path for a negative depth, else behind it.</summary>
    protected static void Sort(Renderer renderer, int depth)
    {
        renderer.SortingLayerName = depth < 0 ? "Default" : "Bg";
        renderer.SortingOrder = -depth;
        renderer.Object.Layer = depth < 0 ? Layers.FrontDecorations : Layers.BackDecorations;
    }
}

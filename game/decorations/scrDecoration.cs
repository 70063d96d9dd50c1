namespace Tessaroon;

/// <summary>Something a level places beside its path. The kinds that can be seen come later.</summary>
public abstract class scrDecoration : QuorBase
{
    public HitboxType hitboxType;
    public HitboxDetectTarget hitboxDetectTarget;
    public HitboxTargetPlanet hitboxTargetPlanet;
    /// <summary>Effects that start when the hitbox is touched.</summary>
    public List<ffxPlusBase> hitboxEvents = [];
    public Dictionary<TweenType, Tween> eventTweens = [];

    public bool useHitbox => hitboxType != HitboxType.None;

    public virtual void HitboxTriggerAction(scrPlanet planet) { }

    public virtual void SetVisible(bool visible) => Object.SetActive(visible);

    /// <summary>A tile that lists this decoration was lit.</summary>
    public virtual void HitFloor() { }
}

namespace Tessaroon;

/// <summary>
/// What happens when a planet or another decoration touches a decoration. Planets look for hitboxes themselves; the
/// manager asks decorations that wait for decorations.
/// </summary>
public abstract partial class scrDecoration
{
    /// <summary>By this planets know the objects that carry hitboxes; the decoration is on the parent.</summary>
    public const string HitboxTag = "HitDecoration";

    private static readonly List<Shape> touching = [];

    public HitboxType hitbox;
    public Hitbox hitboxType;
    public HitboxDetectTarget hitboxDetectTarget;
    public HitboxTargetPlanet hitboxTargetPlanet;
    public HitboxTriggerType hitboxTriggerType;
    /// <summary>The decorations that count when it waits for decorations.</summary>
    public string[] hitboxDecoTags = [];
    private float hitboxRepeatSeconds;
    /// <summary>Relative to the picture.</summary>
    public Vector2 hitboxScale = Vector2.One;
    public Vector2 hitboxOffset;
    public float hitboxRotation;
    /// <summary>It has fired and is spent until it is armed again.</summary>
    public bool hitOnce;
    /// <summary>Effects that start when it is touched.</summary>
    public readonly List<ffxPlusBase> hitboxEvents = [];
    public Shape? activeCollider;

    private Transform? hitboxTransform;
    private int lastHitFrame;
    /// <summary>Of game time: what is touched in a pause would go off all through it.</summary>
    private double lastTriggerTime;

    public bool useHitbox => hitbox != HitboxType.None;

    /// <summary>Something touches it in this frame.</summary>
    /// <param name="planet">Null when it is another decoration.</param>
    public void HitboxTriggerAction(scrPlanet? planet)
    {
        if (planet is { iFrames: > 0 }) return;
        lastHitFrame = Time.Frame;
        if (hitOnce) return;
        hitOnce = true;
        lastTriggerTime = Time.Now;
        if (hitbox == HitboxType.Event)
            foreach (ffxPlusBase effect in hitboxEvents) effect.StartEffectWithOffset();
        else if (!QelC.auto && controller.currentState != States.Won)
        {
            (planet ?? controller.chosenPlanet).Die();
            controller.FailByHitbox("");
        }
    }

    public void CheckHitboxHit()
    {
        if (hitboxDetectTarget != HitboxDetectTarget.Decoration || !activeCollider.Exists()) return;
        Shapes.Overlapping(activeCollider, touching);
        foreach (Shape shape in touching)
        {
            if (shape.Object.Tag != HitboxTag) continue;
            if (shape.Transform.Parent?.Get<scrDecoration>() is not { useHitbox: true } other) continue;
            if (!Array.Exists(hitboxDecoTags, other.tags.Contains)) continue;
            HitboxTriggerAction(null);
            return;
        }
    }

    /// <summary>Late in the frame: arms it again when its kind says so.</summary>
    public void UpdateHitboxState()
    {
        if (!hitOnce) return;
        hitOnce = hitboxTriggerType switch
        {
            HitboxTriggerType.PerTouch => Time.Frame == lastHitFrame,
            HitboxTriggerType.Repeat => Time.Now - lastTriggerTime < hitboxRepeatSeconds,
            _ => true,
        };
    }

    protected void ReadHitbox(LevelEvent ev)
    {
        hitbox = ev.Get<HitboxType>("hitbox");
        hitOnce = false;
        if (!useHitbox) return;
        hitboxType = ev.Get<Hitbox>("failHitboxType");
        hitboxScale = ev.GetVector2("failHitboxScale") / 100;
        hitboxOffset = ev.GetVector2("failHitboxOffset");
        hitboxRotation = ev.GetFloat("failHitboxRotation");
        hitboxDetectTarget = ev.Get<HitboxDetectTarget>("hitboxDetectTarget");
        hitboxTargetPlanet = ev.Get<HitboxTargetPlanet>("hitboxTargetPlanet");
        hitboxTriggerType = ev.Get<HitboxTriggerType>("hitboxTriggerType");
        hitboxRepeatSeconds = ev.GetFloat("hitboxRepeatInterval") / 1000;
        hitboxDecoTags = (ev["hitboxDecoTag"] as string ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (string tag in SplitTags(ev["hitboxEventTag"] as string).Distinct())
            scrDecorationManager.Register(manager.hitboxEventTagDecorations, tag, this);
    }

    /// <summary>Makes the shape that reacts, fitted to what is drawn.</summary>
    /// <param name="size">Of the picture, before the decoration's own scale.</param>
    protected void UpdateHitbox(Vector2 size)
    {
        activeCollider?.Remove(atOnce: true);
        activeCollider = null;
        if (!useHitbox) return;
        hitboxTransform ??= new SceneObject("Hitbox", Transform) { Tag = HitboxTag }.Transform;
        hitboxTransform.LocalPosition = childTransform.LocalPosition;
        hitboxTransform.LocalEulerDeg = new Vector3(0, 0, hitboxRotation);
        activeCollider = (Shape)hitboxTransform.Object.Add(MakeCollider(size));
    }

    private Shape MakeCollider(Vector2 size) => hitboxType switch
    {
        Hitbox.Circle => new CircleShape { Radius = hitboxScale.Length() * size.X / 2, Offset = hitboxOffset },
        Hitbox.Capsule => new CapsuleShape
        {
            Size = size * hitboxScale,
            IsHorizontal = hitboxScale.X > hitboxScale.Y,
            Offset = hitboxOffset,
        },
        _ => new BoxShape { Size = size * hitboxScale, Offset = hitboxOffset },
    };
}

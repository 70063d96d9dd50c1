namespace Tessaroon;

/// <summary>
/// What happens when a planet or another decoration touches a decoration. Planets look for hitboxes themselves; the manager
/// checks those that react to decorations.
/// </summary>
public abstract partial class scrDecoration
{
    /// <summary>The tag by which planets recognise objects with hitboxes. The decoration is on the object's parent.</summary>
    private const string HitboxObjectTag = "HitDecoration";

    private static readonly List<Shape> overlapping = [];

    private HitboxType hitbox;
    private Hitbox hitboxType;
    public HitboxDetectTarget hitboxDetectTarget;
    public HitboxTargetPlanet hitboxTargetPlanet;
    public HitboxTriggerType hitboxTriggerType;
    /// <summary>Tags of the decorations that trigger the hitbox, if it reacts to decorations.</summary>
    private string[] hitboxDecoTags = [];
    private float hitboxRepeatSeconds;
    /// <summary>Relative to the picture.</summary>
    private Vector2 hitboxScale = Vector2.One;
    private Vector2 hitboxOffset;
    private float hitboxRotation;
    /// <summary>Whether the hitbox was triggered and isn't armed again yet.</summary>
    public bool hitOnce;
    /// <summary>Effects that start when the hitbox is touched.</summary>
    public readonly List<ffxPlusBase> hitboxEvents = [];
    private Shape? activeCollider;

    private Transform? hitboxTransform;
    private int lastHitFrame;
    /// <summary>
    /// In game time. In real time, a repeating hitbox that is touched during a pause would be triggered again and again.
    /// </summary>
    private double lastTriggerTime;

    public bool useHitbox => hitbox != HitboxType.None;

    /// <summary>Called in each frame in which one of the hitbox's targets touches it.</summary>
    /// <param name="planet">Null if another decoration touches it.</param>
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
        Shapes.Overlapping(activeCollider, overlapping);
        foreach (Shape shape in overlapping)
        {
            if (shape.Object.Tag != HitboxObjectTag) continue;
            if (shape.Transform.Parent?.Get<scrDecoration>() is not { useHitbox: true } other) continue;
            if (!Array.Exists(hitboxDecoTags, other.tags.Contains)) continue;
            HitboxTriggerAction(null);
            return;
        }
    }

    /// <summary>Called late in the frame. Arms the hitbox again if its trigger type says so.</summary>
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

    /// <summary>Creates the hitbox's shape, fitted to the picture.</summary>
    /// <param name="size">Size of the picture, without the decoration's own scale.</param>
    protected void UpdateHitbox(Vector2 size)
    {
        activeCollider?.Remove(atOnce: true);
        activeCollider = null;
        if (!useHitbox) return;
        hitboxTransform ??= new SceneObject("Hitbox", Transform) { Tag = HitboxObjectTag }.Transform;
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

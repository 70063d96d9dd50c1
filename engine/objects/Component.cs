using System.Collections;

namespace Tessaroon.Engine;

/// <summary>
/// A part of a scene object. Scripts override the callbacks below; the loop calls them in a fixed order (see
/// <see cref="GameLoop"/>). Steps of the frame that a class doesn't override cost nothing.
/// </summary>
public abstract class Component : EngineObject
{
    [NotCopied] private SceneObject? owner;
    /// <summary>Number of the class's traits. It takes less memory than a reference, and there are many components.</summary>
    [NotCopied] private readonly ushort traitsNumber;
    [NotCopied] internal int UpdateSlot = -1;
    [NotCopied] internal int LateUpdateSlot = -1;
    [NotCopied] internal bool WasCreated;
    [NotCopied] internal bool WasStarted;
    [NotCopied] private bool isAwake;
    private bool enabled = true;

    protected Component() => traitsNumber = ScriptTraits.NumberOf(GetType());

    internal ScriptTraits Traits => ScriptTraits.FromNumber(traitsNumber);

    public SceneObject Object => owner ?? throw new InvalidOperationException($"{GetType().Name} belongs to no object yet");
    public Transform Transform => Object.Transform;
    public string Name => Object.Name;

    /// <summary>Disabling stops the frame steps and hides renderers. Tweens, delayed calls and routines continue.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            RefreshAwake();
        }
    }

    /// <summary>Whether the component has been created and enabled, and its object and all ancestors are active.</summary>
    public bool IsAwake => isAwake;

    /// <summary>
    /// Runs inside the call that adds the component; later if the object is inactive or within <see cref="World.Construct"/>.
    /// Add&lt;T&gt;() usually runs it before the caller can set anything.
    /// </summary>
    public virtual void OnCreate() { }
    public virtual void OnEnable() { }
    /// <summary>Runs once, before the first frame step, while active and enabled.</summary>
    public virtual void Start() { }
    public virtual void Update() { }
    /// <summary>Runs after all frame steps, routines and tweens, before drawing.</summary>
    public virtual void LateUpdate() { }
    /// <summary>Called when an enabled camera sees a renderer of this object that none saw in the last frame.</summary>
    public virtual void OnVisible() { }
    public virtual void OnInvisible() { }
    public virtual void OnDisable() { }
    public virtual void OnDestroy() { }

    public T? Get<T>() where T : class => Object.Get<T>();
    public T Add<T>() where T : Component, new() => Object.Add<T>();

    /// <summary>
    /// Runs the routine up to its first wait inside this call, and continues it when the wait is over. It ends with the
    /// component.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => World.Routines.Start(this, steps);

    /// <summary>Removes the component from its object, at the end of the frame or immediately.</summary>
    public void Remove(bool atOnce = false) => World.Destroy(this, atOnce);

    public override string ToString() => owner == null ? GetType().Name : $"{GetType().Name} of \"{Name}\"";

    internal void AttachTo(SceneObject sceneObject) => owner = sceneObject;

    internal void Create()
    {
        if (WasCreated || IsDestroyed) return;
        WasCreated = true;
        World.CallSafely(this, static component => component.OnCreate());
        RefreshAwake();
    }

    internal void RefreshAwake()
    {
        bool awake = enabled && WasCreated && !IsDestroyed && owner!.IsActive;
        if (awake == isAwake) return;
        isAwake = awake;
        World.Steps.Track(this, awake);
        AwakeChanged();
        if (awake) World.CallSafely(this, static component => component.OnEnable());
        else World.CallSafely(this, static component => component.OnDisable());
    }

    /// <summary>Overridden by the engine's own components that are registered somewhere while they are awake.</summary>
    internal virtual void AwakeChanged() { }

    internal void MarkDestroyed()
    {
        if (IsDestroyed) return;
        if (isAwake)
        {
            isAwake = false;
            World.Steps.Track(this, awake: false);
            AwakeChanged();
            World.CallSafely(this, static component => component.OnDisable());
        }
        if (WasCreated) World.CallSafely(this, static component => component.OnDestroy());
        IsDestroyed = true;
    }
}

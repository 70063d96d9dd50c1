/*
 * Decode turns the event's values into nullable fields, and StartEffect applies those that are set
 * to each targeted particle decoration. It first lets the seek simulation catch up, then sets the
 * locks, the play mode and the instant values, and at last starts the tweens for emission and
 * movement. Running tweens are kept in each decoration's eventTweens by TweenType, so effects that
 * change the same property replace each other's tweens. In a seek, ScrubToTime fast-forwards the
 * particles before the base class starts the effect.
 */
namespace Tessaroon;

/// <summary>
/// Changes particle decorations (SetParticle events): most numbers over the event's duration, everything else immediately. Values
/// that the event leaves out are null.
/// </summary>
public sealed class ffxSetParticlePlus : DecorationEffect
{
    public MinMaxGradient? color, colorOverLifetime;
    public ParticlePlayMode? targetMode;
    public int? maxParticles;
    public MinMaxCurve? particleLifetime, particleSize, sizeOverLifetime, rotationOverTime;
    /// <summary>
    /// Still in tiles; ChangeMovement multiplies it by the tile size.
    /// </summary>
    public (Vector2 Slowest, Vector2 Fastest)? velocity;
    public MinMaxCurve? limitVelocityOverLifetime;
    public ParticleShape? shapeType;
    /// <summary>
    /// The radius is already multiplied by the tile size, unlike velocity.
    /// </summary>
    public float? shapeRadius, arc;
    public ParticleArcMode? arcMode;
    public float? emissionRate, simulationSpeed;
    public bool? lockRotation, lockScale;

    public override void Decode(LevelEvent evnt)
    {
        base.Decode(evnt);
        // Gradients and number pairs have to be converted, so IsUsed is checked first and a value
        // that the event leaves out becomes null instead of being converted.
        color = evnt.IsUsed("color") ? evnt.GetMinMaxGradient("color") : null;
        colorOverLifetime = evnt.IsUsed("colorOverLifetime") ? evnt.GetMinMaxGradient("colorOverLifetime") : null;
        targetMode = evnt.GetIfUsed<ParticlePlayMode>("targetMode");
        maxParticles = evnt.GetIfUsed<int>("maxParticles");
        particleLifetime = evnt.IsUsed("particleLifetime") ? QelUtils.ToRandomCurve(evnt.GetFloatPair("particleLifetime")) : null;
        // The event gives percentages: 50 and 150 become a random size between 0.5 and 1.5.
        particleSize = evnt.IsUsed("particleSize") ? QelUtils.ToRandomCurve(evnt.GetFloatPair("particleSize"), 0.01f) : null;
        sizeOverLifetime = evnt.IsUsed("sizeOverLifetime")
            ? QelUtils.ToLinearCurve(evnt.GetFloatPair("sizeOverLifetime"), 0.01f) : null;
        rotationOverTime = evnt.IsUsed("rotationOverTime") ? scrParticleDecoration.TurnSpeedDeg(evnt) : null;
        velocity = evnt.GetIfUsed<(Vector2, Vector2)>("velocity");
        // The event's key has its words in another order than the field, so the two can't be
        // matched by name.
        limitVelocityOverLifetime = evnt.IsUsed("velocityLimitOverLifetime")
            ? QelUtils.ToLinearCurve(evnt.GetFloatPair("velocityLimitOverLifetime"), 0.01f) : null;
        shapeType = evnt.GetIfUsed<ParticleShape>("shapeType");
        // Reads ctrl, so OnCreate has to run before Decode. A radius that isn't used stays null
        // after the multiplication.
        shapeRadius = evnt.GetIfUsed<float>("shapeRadius") * ctrl.tileSize;
        arc = evnt.GetIfUsed<float>("arc");
        arcMode = evnt.GetIfUsed<ParticleArcMode>("arcMode");
        // Read as a whole number but kept as a float, so that it can be tweened like the other
        // numbers.
        emissionRate = evnt.GetIfUsed<int>("emissionRate");
        simulationSpeed = evnt.GetIfUsed<float>("simulationSpeed");
        lockRotation = evnt.GetIfUsed<bool>("lockRotation");
        lockScale = evnt.GetIfUsed<bool>("lockScale");
    }

    public override void StartEffect()
    {
        base.StartEffect();
        if (ctrl.visualQuality == VisualQuality.Low && isOfficialLevel) return;
        foreach (scrParticleDecoration decoration in Targets.Find<scrParticleDecoration>())
        {
            // Has to come before the first change, so that the simulation catches up with the
            // decoration's old settings.
            vfx.seekSimulation.CatchUp(decoration);
            decoration.lockRotation = lockRotation ?? decoration.lockRotation;
            decoration.lockScale = lockScale ?? decoration.lockScale;
            ApplyPlayMode(decoration.particleSystem);
            ApplyInstantChanges(decoration);
            ChangeEmission(decoration);
            ChangeMovement(decoration);
        }
    }

    /// <summary>In a run that starts in the middle of the song, first fast-forwards the particles to this event.</summary>
    public override void ScrubToTime(float t)
    {
        // The base class makes the same check, but only after the fast-forward below, which must
        // not happen for an effect that isn't due yet. With a seek to 10, an effect at 12 does
        // nothing and one at 8 goes on.
        if (startTime > t) return;
        // Runs before the base call starts the effect, so the particles reach this event with the
        // settings that were valid until then.
        foreach (scrParticleDecoration decoration in Targets.Find<scrParticleDecoration>())
            vfx.seekSimulation.FastForward(decoration, maySlowDown: simulationSpeed != null);
        base.ScrubToTime(t);
    }

    private void ApplyPlayMode(ParticleSystem particles)
    {
        // Any mode other than Start stops the emission, so Clear passes through both branches: it
        // stops new particles and then clears the system. Null changes nothing.
        if (targetMode == ParticlePlayMode.Start) particles.Play();
        else if (targetMode != null) particles.StopEmitting();
        if (targetMode == ParticlePlayMode.Clear) particles.Clear();
    }

    private void ApplyInstantChanges(scrParticleDecoration decoration)
    {
        ParticleSystem particles = decoration.particleSystem;
        particles.SizeOverLife = sizeOverLifetime ?? particles.SizeOverLife;
        particles.Drag = limitVelocityOverLifetime ?? particles.Drag;
        // Ignore colours over lifetime if the decoration itself doesn't set any.
        if (decoration.sourceLevelEvent.IsUsed("colorOverLifetime"))
            particles.ColorOverLife = colorOverLifetime ?? particles.ColorOverLife;
        particles.ArcMode = arcMode ?? particles.ArcMode;
        if (shapeType is { } shape) particles.Shape = scrParticleDecoration.ShapeOf(shape);
        // Leaves the method if the event has no colour, so changes that don't depend on the colour
        // belong above this line.
        if (color is not { } colors) return;
        // ApplyColor takes no argument, so the gradient has to be stored in the decoration first.
        decoration.colorGradient = colors;
        decoration.ApplyColor();
    }

    private void ChangeEmission(scrParticleDecoration decoration)
    {
        ParticleSystem particles = decoration.particleSystem;
        // Builds its tween directly, because the overloads with a nullable target take a float or
        // a MinMaxCurve and this value is an int.
        if (maxParticles is { } max)
            StartTween(decoration, TweenType.MaxParticles,
                Tweens.To(() => particles.MaxParticles, value => particles.MaxParticles = value, max, duration));
        StartTween(decoration, TweenType.ParticleLifetime, particleLifetime,
            () => particles.StartLifetimeSeconds, value => particles.StartLifetimeSeconds = value);
        StartTween(decoration, TweenType.ParticleSize, particleSize, () => particles.StartSize, value => particles.StartSize = value);
        StartTween(decoration, TweenType.ParticleRadius, shapeRadius,
            () => particles.ShapeRadius, value => particles.ShapeRadius = value);
        // Starts from the upper end of the current rate and writes single numbers: a rate of 5 to
        // 10 with the target 20 begins at 10.
        StartTween(decoration, TweenType.ParticleEmissionRate, emissionRate,
            () => particles.ParticlesPerSecond.Max, value => particles.ParticlesPerSecond = value);
        StartTween(decoration, TweenType.ParticleArc, arc, () => particles.ArcDeg, value => particles.ArcDeg = value);
    }

    private void ChangeMovement(scrParticleDecoration decoration)
    {
        ParticleSystem particles = decoration.particleSystem;
        StartTween(decoration, TweenType.ParticleSimulationSpeed, simulationSpeed,
            () => decoration.simulationSpeed, value => decoration.simulationSpeed = value);
        StartTween(decoration, TweenType.ParticleRotation, rotationOverTime,
            () => particles.TurnSpeedDeg, value => particles.TurnSpeedDeg = value);
        if (velocity is not { } range) return;
        // Splits the two vectors into one range per axis. Slowest (1, 0) and Fastest (3, 2) give 1
        // to 3 tiles for x and 0 to 2 for y. Each axis has its own TweenType, otherwise the second
        // tween would replace the first.
        MinMaxCurve x = QelUtils.ToRandomCurve((range.Slowest.X, range.Fastest.X), ctrl.tileSize);
        MinMaxCurve y = QelUtils.ToRandomCurve((range.Slowest.Y, range.Fastest.Y), ctrl.tileSize);
        StartTween(decoration, TweenType.ParticleVelocityX, x, () => particles.VelocityX, value => particles.VelocityX = value);
        StartTween(decoration, TweenType.ParticleVelocityY, y, () => particles.VelocityY, value => particles.VelocityY = value);
    }

    private void StartTween(scrParticleDecoration decoration, TweenType type, float? target, Func<float> get, Action<float> set)
    {
        if (target is { } end) StartTween(decoration, type, Tweens.To(get, set, end, duration));
    }

    /// <summary>Tweens both ends of a range.</summary>
    private void StartTween(
        scrParticleDecoration decoration, TweenType type, MinMaxCurve? target, Func<MinMaxCurve> get, Action<MinMaxCurve> set)
    {
        if (target is not { } end) return;
        // A Vector2 carries the range, with Min in X and Max in Y, so that one tween moves both
        // ends together. From 1 to 2 towards 3 to 6, the range halfway is 2 to 4.
        StartTween(decoration, type, Tweens.To(
            () => new Vector2(get().Min, get().Max), ends => set(MinMaxCurve.Between(ends.X, ends.Y)),
            new Vector2(end.Min, end.Max), duration));
    }

    /// <summary>Replaces a running tween of the same property, and continues from its current value.</summary>
    private void StartTween(scrParticleDecoration decoration, TweenType type, Tween tween)
    {
        // The old tween is killed without being completed, so the property keeps its value: if it
        // is at 3 on its way from 1 to 5, the new tween goes on from 3. As the value doesn't jump,
        // the caller can create the new tween before this call, unlike in ffxSetObjectPlus.
        if (decoration.eventTweens.Remove(type, out Tween? old)) old.Kill();
        StartTween(decoration.eventTweens, type, decoration, tween);
    }
}

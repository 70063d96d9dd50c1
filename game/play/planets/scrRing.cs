namespace Tessaroon;

/// <summary>The orbit, a dashed circle. It grows around each new pivot, and turns in the direction of play.</summary>
public class scrRing : QuorBase
{
    private const float TurnDegPerSecond = 30;

    public scrPlanet? planet;
    public Vector3 scaleStart, scaleEnd;
    public float scaletimer;
    public float scaleduration = 0.1f;
    /// <summary>Whether the ring is shown around a pivot.</summary>
    public bool modeflag = true;
    public bool scaleHasResetOnDeath;

    public override void Update()
    {
        float turnDeg = TurnDegPerSecond * Time.Delta;
        Transform.LocalRotation *= Rotations.AboutZDeg(controller.OrNull() is { isCW: false } ? turnDeg : -turnDeg);
        if (!planet.Exists()) return;
        if (planet.dead && !scaleHasResetOnDeath)
        {
            ScaleTo(Vector3.One, Vector3.Zero);
            scaleHasResetOnDeath = true;
        }
        if (planet.isChosen != modeflag) SetIsPivot(planet.isChosen);
        scaletimer += Time.Delta;
        Vector3 scale = Vector3.Lerp(scaleStart, scaleEnd, Numbers.Clamp01(scaletimer / scaleduration));
        Transform.LocalScale = planet.planetScale == 0 ? Vector3.Zero : scale / planet.planetScale;
    }

    /// <summary>
    /// Sets the full size, so that the ring passes through the orbiting planet when it reaches the next tile, whatever the
    /// pivot's size.
    /// </summary>
    public void UpdateScaleEnd()
    {
        float scale = controller.tileSize / scrPlanet.basePlanetScale;
        if (planet is { dead: false } && planet.currfloor.OrNull() is { } floor)
            scale *= (floor.nextfloor.OrNull() ?? floor).radiusScale;
        scaleEnd = new Vector3(scale);
    }

    /// <summary>Shrinks the ring to nothing.</summary>
    public void Close() => ScaleTo(scaleEnd, Vector3.Zero);

    /// <summary>Continues the animation of the ring that belongs to another look.</summary>
    internal void CopyAnimationFrom(scrRing other)
    {
        scaleStart = other.scaleStart;
        scaleEnd = other.scaleEnd;
        scaletimer = other.scaletimer;
        (modeflag, scaleHasResetOnDeath) = (other.modeflag, other.scaleHasResetOnDeath);
        Transform.LocalScale = other.Transform.LocalScale;
    }

    private void SetIsPivot(bool isPivot)
    {
        modeflag = isPivot;
        scaleHasResetOnDeath = false;
        if (!isPivot)
        {
            ScaleTo(Vector3.One, Vector3.Zero);
            return;
        }
        UpdateScaleEnd();
        ScaleTo(Vector3.Zero, scaleEnd);
    }

    private void ScaleTo(Vector3 start, Vector3 end)
    {
        scaleStart = start;
        scaleEnd = end;
        scaletimer = 0;
    }
}

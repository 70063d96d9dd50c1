namespace Tessaroon;

/// <summary>The dashed circle on which the others move: it grows around a new pivot and turns with the play.</summary>
public class scrRing : QuorBase
{
    public scrPlanet? planet;
    public Vector3 scaleStart, scaleEnd;
    public float scaletimer;
    public float scaleduration = 0.1f;
    /// <summary>The ring shows a pivot.</summary>
    public bool modeflag = true;
    public bool scaleHasResetOnDeath;

    public void UpdateScaleEnd() { } // declared only
}

namespace Tessaroon;

/// <summary>
/// One planet of the player's ring. The pivot stands on the current tile and works out, from the song's position alone,
/// where the others are around it. Angles are clockwise from straight up, in radians.
/// </summary>
[FrameOrder(FrameOrders.Planets)]
[LateOrder(FrameOrders.LatePlanets)]
public partial class scrPlanet : QuorBase
{
    /// <summary>The size of a planet whose <see cref="planetScale"/> is 1.</summary>
    public const float basePlanetScale = 0.9f;

    public PlanetRenderer planetRenderer = null!;
    public PlanetarySystem planetarySystem = null!;
    /// <summary>The partner of the red and blue pair.</summary>
    public scrPlanet other = null!;
    public scrPlanet redPlanet = null!, bluePlanet = null!;
    public bool isRed;
    /// <summary>One of the six beyond red and blue.</summary>
    public bool isExtra;

    /// <summary>The place in the ring; <see cref="next"/> circles this planet while it is the pivot.</summary>
    public int planetIndex = -1;
    public scrPlanet next = null!, prev = null!;
    /// <summary>Leaves the ring while it shrinks.</summary>
    public bool toDelete;

    public scrFloor? currfloor;
    /// <summary>Where the circling planet is around this pivot.</summary>
    public double angle;
    /// <summary>The angle at which a press is perfect.</summary>
    public double targetExitAngle;
    /// <summary>Where the orbit on this tile began.</summary>
    public double snappedLastAngle;
    /// <summary>The angle at the moment of the press that is judged.</summary>
    public double cachedAngle;
    /// <summary>Added for drawing only.</summary>
    public float cosmeticAngle;
    /// <summary>The distance at which the circling planet is drawn.</summary>
    public float cosmeticRadius;

    public float planetScale = 1;
    public Tween? scaleTween;

    public Vector3 storedPosition;
    public Vector3 holdOffsetPos;
    public int scrubbedStartPos;
    /// <summary>Seconds in which hazards do no harm.</summary>
    public float iFrames;
    public float aliveTime;
    public bool dead;
    public bool hittable;
    public bool onlyRing;
    public bool hifi;
    /// <summary>Only shows a planet: does nothing by itself.</summary>
    public bool dummyPlanets;

    public float endingTween;
    public float swirlTween;
    public float mpHoldTween;
    /// <summary>The planet that circles now.</summary>
    public scrPlanet movingToNext = null!;

    public float radius => controller.tileSize;
    public bool isChosen => planetarySystem.chosenPlanet == this;

    public void Update_RefreshAngles() { } // declared only

    public void Die(float explosionSize = 1) { } // declared only
    /// <summary>Hides the planet, all but its ring if asked to.</summary>
    public void Destroy(bool keepRing, bool atOnce = false) { } // declared only
    public void Revive(bool lightRevive = false) { } // declared only
    public void Rewind() { } // declared only
    public scrMissIndicator MarkMiss() => null!; // declared only
    public scrMissIndicator MarkFail() => null!; // declared only
    public void TweenSnappedLastAngle(double start, double end) { } // declared only

    public static Vector3 ClockwiseAngleToVector(double angle) => new((float)Math.Sin(angle), (float)Math.Cos(angle), 0);
    public static double Modulo(double a, double b) => a - Math.Floor(a / b) * b;
}

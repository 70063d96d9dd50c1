namespace Tessaroon;

/// <summary>Where the tile stands, and how events move, turn and fade it.</summary>
public sealed partial class scrFloor
{
    /// <summary>Place, turn in degrees and size at the start of the level.</summary>
    public Vector3 startPos;
    public Vector3 startRot;
    public Vector3 startScale;
    /// <summary>What level events add to the place on the path.</summary>
    public Vector3 offsetPos;
    public float rotationOffset;
    /// <summary>The turn in degrees as it is being tweened.</summary>
    public Vector3 tweenRot;
    /// <summary>Planets move along with the tile.</summary>
    public bool stickToFloor;

    public float opacity = 1;
    /// <summary>The opacity at the start of the level.</summary>
    public float opacityVal = 1;
    /// <summary>Progress of growing out of the tile before, from 0 to 1; -1 when it does not.</summary>
    public float extendAnim = -1;
    public readonly Dictionary<TweenType, Tween> moveTweens = [];

    public bool isTweening;
    public bool isFading;
    public bool isChangingGlowMult;

    /// <summary>Kept by scripted levels, which move tiles on their own.</summary>
    public Vector3 storedPos;
    public Vector3 storedRot;
    public Vector3 perpendicularAngleVector;

    public Transform thisTransform => Transform;

    public void ResetToLevelStart() { } // declared only

    /// <summary>Turns to its resting rotation plus an angle in degrees; always settles with a sine, as callers expect.</summary>
    public Tween TweenRotation(float angle, float duration, Ease ease) => null!; // declared only

    public void SetRotation(float angle) { } // declared only

    /// <summary>Fades; without a duration at once and with no tween. The tile then keeps its look when it is landed on.</summary>
    public Tween? TweenOpacity(float opacity, float duration, Ease ease) => null; // declared only

    public void SetOpacity(float opacity) => TweenOpacity(opacity, 0, Ease.Linear);

    /// <summary>Puts the pivot planet on this tile.</summary>
    public void ForceSnap() { } // declared only
}

/*
 * Puts its object at a new random offset from a saved resting position on each update.
 * activateThingJitter saves that position and sets the time, Update counts it down, and StopShake
 * moves the object back. Offsets are added to the saved position, not the present one, so they
 * don't pile up.
 */
namespace Tessaroon;

/// <summary>Shakes its object for a moment, then restores its position. Also works during a pause.</summary>
public sealed class scrThingShake : Component
{
    public float thingJitterTime;
    public int thingJitterAmountX = 20;
    public int thingJitterAmountY = 20;
    public float saveThingX;
    public float saveThingY;

    public float x { get => Transform.LocalPosition.X; set => Transform.LocalMoveX(value); }
    public float y { get => Transform.LocalPosition.Y; set => Transform.LocalMoveY(value); }

    /// <summary>
    /// The count is in sixtieths of a second: 30 lasts 0.5 seconds.
    /// </summary>
    public void activateThingJitter(int jitterCount, int jitterAmount) =>
        activateThingJitter(jitterCount / 60f, jitterAmount, jitterAmount);

    /// <summary>Does nothing while an equal or stronger shake is running.</summary>
    public void activateThingJitter(float duration, int amountX, int amountY)
    {
        bool isIdle = thingJitterTime <= 0;
        // Being larger on one axis is enough to replace the running shake, including its time and
        // both amounts.
        if (!isIdle && amountX <= thingJitterAmountX && amountY <= thingJitterAmountY) return;
        // During a shake the object is already displaced, so saving then would make it come to
        // rest in the wrong place.
        if (isIdle) (saveThingX, saveThingY) = (x, y);
        thingJitterTime = duration;
        thingJitterAmountX = amountX;
        thingJitterAmountY = amountY;
    }

    public void StopShake()
    {
        thingJitterTime = 0;
        Transform.LocalMoveXY(saveThingX, saveThingY);
    }

    public override void Update()
    {
        if (thingJitterTime <= 0) return;
        thingJitterTime -= Time.RealDelta;
        if (thingJitterTime <= 0)
        {
            StopShake();
            return;
        }
        float offsetX = Jitter(thingJitterAmountX);
        Transform.LocalMoveXY(saveThingX + offsetX, saveThingY + Jitter(thingJitterAmountY));
    }

    /// <summary>
    /// One draw gives the size and a second the sign, so 20 yields values between -20 and 20.
    /// </summary>
    private static float Jitter(int amount)
    {
        float size = Chance.Fraction * amount;
        return Chance.Fraction < 0.5f ? -size : size;
    }
}

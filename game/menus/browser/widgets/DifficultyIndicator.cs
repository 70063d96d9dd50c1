/*
 * SetStars fixes the number and colour of the visible stars and starts a wave with Spin. Update
 * then counts down in real time and calls Spin again, which resets the countdown.
 */
namespace Tessaroon;

/// <summary>A difficulty as a row of stars, which spin one after another.</summary>
public sealed class DifficultyIndicator : QuorBase
{
    private const float SpinSeconds = 1.2f, SecondsBetweenStars = 0.12f;

    public Image[] stars = [];
    public int starCount;
    /// <summary>Seconds between two spins, and until the next one.</summary>
    public float loopDelay, timeTillSpin;

    public void SetStars(int val)
    {
        // Clamping keeps the loops inside the array, and the colour follows the clamped count
        // rather than the given value.
        starCount = Math.Clamp(val, 0, stars.Length);
        Color color = starCount switch
        {
            < 4 => gc.difficultyEasy,
            <= 6 => gc.difficultyMedium,
            <= 9 => gc.difficultyHard,
            _ => gc.difficultyHardest,
        };
        for (int i = 0; i < stars.Length; i++)
        {
            stars[i].Color = color;
            stars[i].Object.SetActive(i < starCount);
        }
        Spin();
    }

    public void Spin()
    {
        // Five stars give 1.8 seconds: the last starts at 0.48 and ends at 1.68, leaving a pause
        // of 0.12.
        loopDelay = timeTillSpin = starCount * SecondsBetweenStars + SpinSeconds;
        for (int i = 0; i < starCount; i++)
        {
            RectTransform star = stars[i].RectTransform;
            // Ends a spin still running and resets the angle, so an interrupted star isn't left
            // tilted.
            Tweens.Kill(star);
            star.LocalEulerDeg = Vector3.Zero;
            star.TurnBy(360, SpinSeconds, Ease.InOutSine).WithDelay(i * SecondsBetweenStars).OnRealTime();
        }
    }

    public override void Update()
    {
        timeTillSpin -= Time.RealDelta;
        if (timeTillSpin <= 0 && starCount > 0) Spin();
    }
}

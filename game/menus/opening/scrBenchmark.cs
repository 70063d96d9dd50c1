/*
 * Measures the frame rate at the current window size, then halves the range between a size that
 * was fast enough and one that was not. Update skips the first frames, sums real time and frames
 * for a second, and passes the verdict to ChooseNewTarget, which resizes the window and starts the
 * next measurement. Finish ends the search after five new targets, or at once if the full size is
 * fast enough.
 */
namespace Tessaroon;

/// <summary>
/// Searches for the largest share of the display's resolution at which the game runs smoothly, by halving the range.
/// </summary>
public sealed class scrBenchmark : QuorBase
{
    private const int TargetFPS = 45;
    private const float TargetTime = 1;
    private const int maxIterations = 5;
    private const int waitFramesBeforeStarting = 30;

    private float target = 1, minResolution = 0.3f, maxResolution = 1;
    private double t;
    private int framesRecorded, waitFrames, iterations;
    private bool running;

    public override void OnCreate()
    {
        running = true;
        Show($"target: {target}");
    }

    public override void Update()
    {
        if (!running || waitFrames++ < waitFramesBeforeStarting) return;
        if (t >= TargetTime)
        {
            double average = t / framesRecorded, fps = 1 / average;
            Show($"averageDeltaTime: {average}, averageFPS: {fps}, higherTarget {fps >= TargetFPS}");
            ChooseNewTarget(fps >= TargetFPS);
        }
        t += Time.RealDelta;
        framesRecorded++;
    }

    public void ChooseNewTarget(bool higher)
    {
        // Target equals 1 only before the first change, since each later midpoint lies below 1.
        if (higher && target == 1)
        {
            Finish();
            return;
        }
        if (higher) minResolution = target;
        else maxResolution = target;
        // If 1 is too slow, the range 0.3 to 1 gives 0.65.
        target = (minResolution + maxResolution) / 2;
        t = framesRecorded = 0;
        Window.SetSize((int)MathF.Round(target * GetDisplayWidth()), (int)MathF.Round(target * GetDisplayHeight()));
        Show($"new target: {target}");
        if (++iterations == maxIterations) Finish();
    }

    public void Finish()
    {
        running = false;
        Show($"Benchmark complete! Your resolution has been set to {MathF.Round(target * 100)}%");
    }

    private static void Show(string text)
    {
        if (uiController.OrNull()?.txtLevelName is { } line) line.Content = text;
    }
}

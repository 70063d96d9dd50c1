namespace Tessaroon;

/// <summary>One source of presses and actions. Each answer is worked out at most once a frame.</summary>
public abstract class QelInputType
{
    /// <summary>The keys found in one button state, and the frame they belong to.</summary>
    public sealed class MainStateCount
    {
        public int lastFrameUpdated = -1;
        public List<AnyKeyCode> keys = [];
        public int count => keys.Count;
    }

    public int schemeIndex;
    public bool isActive = true;
    public readonly MainStateCount pressCount = new(), releaseCount = new(), heldCount = new(), isReleaseCount = new(), dummyCount = new();

    public abstract int Main(ButtonState state);
    public abstract bool Restart();
    public abstract bool Cancel();
    public abstract bool Quit();
    public abstract bool Left(ButtonState state);
    public abstract bool Right(ButtonState state);
    public abstract bool Up(ButtonState state);
    public abstract bool Down(ButtonState state);
    public abstract bool LeftAlt(ButtonState state);
    public abstract bool RightAlt(ButtonState state);
    public abstract bool UpAlt(ButtonState state);
    public abstract bool DownAlt(ButtonState state);
    public abstract bool Action1(ButtonState state);
    public abstract bool Action2(ButtonState state);
    public abstract bool Confirm(ButtonState state);
}

/*
 * Turns one device's raw state into beat keys and named actions. Main collects the beat keys of a
 * state through CollectMainKeys at the first call in a frame and keeps them in that state's
 * MainStateCount, where later calls find them. Get passes an action to its own overridable method
 * and caches nothing. GetStateCount hands out the cached list without refreshing it, so Main must
 * run first in the same frame.
 */
namespace Tessaroon;

/// <summary>A source of beat presses and actions, such as the keyboard. Presses are collected once a frame at most.</summary>
public abstract class QelInputType(int schemeIndex)
{
    /// <summary>The beat keys in one button state, cached for a frame.</summary>
    public sealed class MainStateCount
    {
        public int lastFrameUpdated = -1;
        public readonly List<AnyKeyCode> keys = [];
        public int count => keys.Count;
    }

    /// <summary>Number of the player or control scheme.</summary>
    public readonly int schemeIndex = schemeIndex;
    /// <summary>
    /// While false, Main gives 0, Get gives false and GetStateCount gives the empty dummyCount.
    /// </summary>
    public bool isActive = true;
    public readonly MainStateCount pressCount = new(), releaseCount = new(), heldCount = new(), isReleaseCount = new(),
        dummyCount = new();

    /// <summary>
    /// False without a controller as well as during a pause.
    /// </summary>
    protected static bool isPlaying => QuorBase.controller.Exists() && !QuorBase.controller.paused;

    /// <summary>Whether left and right are reserved for choosing the difficulty.</summary>
    protected static bool IsChoosingDifficulty =>
        QuorBase.controller.Exists() && QuorBase.controller.currentState is not (States.PlayerControl or States.Fail2)
        && !QuorBase.isLevelEditor && QuorBase.uiController.OrNull() is { difficultyUIMode: not DifficultyUIMode.DontShow };

    /// <summary>Number of the source's beat keys that are in a state.</summary>
    public int Main(ButtonState state)
    {
        if (!isActive) return 0;
        MainStateCount stateCount = GetStateCount(state);
        // In frame 100, the first call for WentDown collects and a second one returns the same
        // count; IsDown has its own stamp and collects separately.
        if (stateCount.lastFrameUpdated == Time.Frame) return stateCount.count;
        stateCount.lastFrameUpdated = Time.Frame;
        // The list is reused, so code that needs the keys after this frame must copy them.
        stateCount.keys.Clear();
        CollectMainKeys(state, stateCount.keys);
        return stateCount.count;
    }

    public MainStateCount GetStateCount(ButtonState state) => !isActive ? dummyCount : state switch
    {
        ButtonState.WentDown => pressCount,
        ButtonState.WentUp => releaseCount,
        ButtonState.IsDown => heldCount,
        _ => isReleaseCount,
    };

    /// <summary>
    /// Main and Skip fall through to false, and Cancel, Quit and Restart are asked without the
    /// state.
    /// </summary>
    public bool Get(InputAction action, ButtonState state) => isActive && action switch
    {
        InputAction.Cancel => Cancel(),
        InputAction.Quit => Quit(),
        InputAction.Restart => Restart(),
        InputAction.Left => Left(state),
        InputAction.Right => Right(state),
        InputAction.Up => Up(state),
        InputAction.Down => Down(state),
        InputAction.LeftAlt => LeftAlt(state),
        InputAction.RightAlt => RightAlt(state),
        InputAction.UpAlt => UpAlt(state),
        InputAction.DownAlt => DownAlt(state),
        InputAction.Action1 => Action1(state),
        InputAction.Action2 => Action2(state),
        InputAction.Confirm => Confirm(state),
        _ => false,
    };

    /// <summary>
    /// Implementations only add: the list arrives emptied, and the result is kept for the rest of
    /// the frame.
    /// </summary>
    protected abstract void CollectMainKeys(ButtonState state, List<AnyKeyCode> keys);

    public virtual bool Restart() => false;
    public virtual bool Cancel() => false;
    public virtual bool Quit() => false;
    public virtual bool Left(ButtonState state) => false;
    public virtual bool Right(ButtonState state) => false;
    public virtual bool Up(ButtonState state) => false;
    public virtual bool Down(ButtonState state) => false;
    public virtual bool LeftAlt(ButtonState state) => false;
    public virtual bool RightAlt(ButtonState state) => false;
    public virtual bool UpAlt(ButtonState state) => false;
    public virtual bool DownAlt(ButtonState state) => false;
    public virtual bool Action1(ButtonState state) => false;
    public virtual bool Action2(ButtonState state) => false;
    public virtual bool Confirm(ButtonState state) => false;
}

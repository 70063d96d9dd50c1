namespace Tessaroon.Studio;

/// <summary>The hedgehog of world 11, who has dandelion seeds for hair. Lists call the two "hedgehog" and "hair".</summary>
internal sealed class Hedgehog(Stage stage)
{
    /// <summary>The origin of the hair, in steps from that of the hedgehog.</summary>
    private static readonly (double X, double Y) sitting = (25, 150), flying = (25, 114);

    /// <summary>Where each seed is attached, in steps from the origin of the hair, and how far it leans to the right.</summary>
    private static readonly (double X, double Y, double TurnDeg)[] seeds =
    [
        (0, -49, 6), (34, -50, 34), (-30, -52, -22), (52, -63, 53), (-48, -61, -41), (12, -42, 15), (-21, -50, -13), (44, -56, 43), (-39, -56, -31),
        (24, -45, 25), (-11, -49, -3), (58, -71, 62), (-55, -66, -50), (-5, -40, 1), (24, -55, 29),
    ];

    public static int MaxSeeds => seeds.Length;

    public Pose PoseAt(double beat) => stage["hedgehog"].At(beat) is var state ? new(state.X, state.Y, state.TurnDeg) : default;

    /// <summary>Moves the hedgehog with his hair.</summary>
    public void Go(double beat, double beats, Pose pose, string ease = "InOutSine", bool isSitting = false, bool isEssential = false)
    {
        stage["hedgehog"].Go(beat, beats, pose.X, pose.Y, turn: pose.TurnDeg, ease: ease, isEssential: isEssential);
        Pose hair = HairOf(pose, isSitting);
        stage["hair"].Go(beat, beats, hair.X, hair.Y, turn: hair.TurnDeg, ease: ease, isEssential: isEssential);
    }

    public void SetSeeds(double beat, int count) => stage["hair"].Go(beat, opacity: 100, picture: $"hedgehog/hair-{count}", isEssential: true);

    /// <summary>Position and angle of a seed in his hair, for a pose of the hedgehog.</summary>
    public Pose SeedPose(int seed, Pose pose, bool isSitting = false)
    {
        (double x, double y, double turnDeg) = seeds[seed];
        (double width, double height) = Size;
        int side = Math.Sign(width);
        (double seedX, double seedY) = HairOf(pose, isSitting).Find((side * x, y), height);
        return new(seedX, seedY, pose.TurnDeg - side * turnDeg);
    }

    private (double Width, double Height) Size => stage["hedgehog"].At(0) is var state ? (state.Width, state.Height) : default;

    private Pose HairOf(Pose pose, bool isSitting)
    {
        (double x, double y) = isSitting ? sitting : flying;
        (double hairX, double hairY) = pose.Find((Math.Sign(Size.Width) * x, y), Size.Height);
        return new(hairX, hairY, pose.TurnDeg);
    }
}

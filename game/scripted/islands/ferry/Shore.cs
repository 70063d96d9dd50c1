namespace Tessaroon;

/// <summary>The land where the path begins: a house between trees, and a jetty that leads out to the first boat.</summary>
public sealed class Shore : StoryPiece
{
    /// <summary>The beat on which the planets step into the first boat.</summary>
    private const double FirstBoatBeat = 23;
    private const float LandLength = 9;

    /// <summary>Positions relative to the first tile in X and Y, sizes in Z.</summary>
    private static readonly Vector3[] treeOffsets =
    [
        new(-8.4f, 3.4f, 1.7f), new(-5.6f, -4.4f, 1.4f), new(-4.6f, 5.4f, 1.1f), new(1.2f, -5.2f, 1.6f), new(2.6f, 5.2f, 1.2f), new(5.2f, 3.9f, 1.4f),
        new(5.8f, -4.6f, 1), new(-10.5f, -1.6f, 1.3f), new(-12.4f, 4.6f, 1.5f), new(-12.8f, -5, 1.7f),
    ];

    private static readonly Vector3 houseOffset = new(-1.2f, 3.7f, 0);

    /// <summary>X position of the shore; the land is to the left of it.</summary>
    public float X { get; private set; }

    public override void SetUp()
    {
        Vector3 first = lm.listFloors[0].Transform.Position;
        X = first.X + LandLength;
        foreach (Vector3 tree in treeOffsets)
        {
            Transform crown = AddSprite("tree", first + new Vector3(tree.X, tree.Y, 0), -240);
            crown.LocalScale = new Vector3(tree.Z);
            crown.LocalEulerDeg = new Vector3(0, 0, 77 * tree.X);
        }
        AddSprite("house", first + houseOffset, -239);
        for (int tile = 0; tile < level.FirstTileFrom(FirstBoatBeat); tile++)
            if (lm.listFloors[tile].Transform.Position.X > X - 1) AddSprite("jetty", lm.listFloors[tile].Transform.Position, -230);
    }

    private Transform AddSprite(string picture, Vector3 position, int order)
    {
        Transform transform = WorldParts.Picture(level.Transform, picture, Content.FindSprite($"figures/lake/{picture}"), order, "Bg").Transform;
        transform.Position = position;
        return transform;
    }
}

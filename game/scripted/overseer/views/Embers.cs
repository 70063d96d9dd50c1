namespace Tessaroon;

/// <summary>Embers that rise in two parts of the level, except in practice mode.</summary>
public sealed class Embers : StoryPiece
{
    private const int EmberCount = 28;

    [Part] private SceneObject embers = null!;

    private EmberPool pool = null!;

    public override void SetUp()
    {
        pool = EmberPool.Make(EmberCount, embers.Transform, order: 18);
        pool.squish = new Vector3(0.6f, 1, 1);
    }

    public override void Update()
    {
        if (level.HasFullScenery) pool.Update(stopsSpawning: songBeat is not (> 534 and < 600 or > 32 and < 172));
    }
}

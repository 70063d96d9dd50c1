namespace Tessaroon;

/// <summary>Embers rise while he is angry.</summary>
public sealed class Embers : StoryPiece
{
    private const int Count = 28;

    [Part] private SceneObject embers = null!;

    private EmberPool pool = null!;

    public override void SetUp()
    {
        pool = new EmberPool(Enumerable.Range(0, Count).Select(MakeEmber)) { squish = new Vector3(0.6f, 1, 1) };
    }

    public override void Update()
    {
        if (level.IsStaged) pool.Update(isHeld: songBeat is not (> 534 and < 600 or > 32 and < 172));
    }

    private Vorivi_Sprite MakeEmber(int number)
    {
        Vorivi_Sprite ember = Vorivi_Sprite.AddTo(new SceneObject($"Ember {number}", embers.Transform),
            Content.LoadDrawing("figures/ember")!.Row("glow"));
        ember.curFrame = number % 3;
        (ember.render.SortingLayerName, ember.render.SortingOrder) = ("Bg", 18);
        return ember;
    }
}

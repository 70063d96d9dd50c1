namespace Tessaroon;

/// <summary>Lays out a story world's medals in its window: a zigzag, or three rows when there are many.</summary>
public sealed class MedalLayout : Component
{
    private const int MaxInZigzag = 8;

    public float medalSpacing = 1;
    public SceneObject medalPrefab = null!;
    public List<Vorivi_Medal> medals = [];

    public void Generate(int count)
    {
        medals = [];
        if (count <= MaxInZigzag)
        {
            for (int i = 0; i < count; i++) Add(0.5f * (i - (count - 1) / 2f), i % 2 == 0 ? 0.25f : -0.25f);
            return;
        }
        int middle = count / 3 + (count % 3 == 1 ? 1 : 0), outer = count / 3 + (count % 3 == 2 ? 1 : 0);
        AddRow(outer, 0.25f);
        AddRow(middle, -0.25f);
        AddRow(outer, -0.75f);
    }

    private void AddRow(int count, float y)
    {
        for (int i = 0; i < count; i++) Add(i - (count - 1) / 2f, y);
    }

    /// <summary>Adds a medal at a position relative to the middle, in multiples of the spacing.</summary>
    private void Add(float x, float y)
    {
        SceneObject medal = medalPrefab.Copy(Transform);
        medal.Transform.LocalPosition = new Vector3(x, y, 0) * medalSpacing;
        medals.Add(medal.Get<Vorivi_Medal>()!);
    }
}

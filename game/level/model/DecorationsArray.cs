namespace Tessaroon;

/// <summary>
/// The decorations of a level. At the same depth, later ones are drawn in front. <c>Add</c> and <c>Insert</c> notify an open
/// editor.
/// </summary>
public sealed class DecorationsArray<T> : List<T>
{
    public static Action? Updated { get; set; }

    public new void Add(T item)
    {
        base.Add(item);
        CallDecorationUpdate();
    }

    public new void Insert(int index, T item)
    {
        base.Insert(index, item);
        CallDecorationUpdate();
    }

    public static void CallDecorationUpdate() => Updated?.Invoke();
}

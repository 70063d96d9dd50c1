/*
 * Keeps a list of additions and removals that Apply replays on any number of dictionaries. Order
 * matters: adding a key and then removing it leaves it absent, the reverse leaves it present.
 */
namespace Tessaroon;

/// <summary>Records changes to a dictionary, in order to apply them to several dictionaries later.</summary>
public sealed class DeltaDictionary<TKey, TValue> where TKey : notnull
{
    public enum ActionType
    {
        Add,
        Remove,
    }

    public readonly record struct Change(ActionType actionType, TKey key, TValue? value);

    public readonly List<Change> changes = [];

    public TValue this[TKey key] { set => Add(key, value); }

    public void Add(TKey key, TValue value) => changes.Add(new Change(ActionType.Add, key, value));

    /// <summary>
    /// The default value only fills the record; Apply doesn't read it for removals.
    /// </summary>
    public void Remove(TKey key) => changes.Add(new Change(ActionType.Remove, key, default));

    public void Clear() => changes.Clear();

    /// <summary>Applies all changes in order. They stay recorded.</summary>
    public void Apply(IDictionary<TKey, TValue> dictionary)
    {
        foreach (Change change in changes)
        {
            // Assigning through the indexer replaces an existing entry, where the dictionary's own
            // Add would throw. Removing a missing key does nothing.
            if (change.actionType == ActionType.Add) dictionary[change.key] = change.value!;
            else dictionary.Remove(change.key);
        }
    }

    public void Apply(IEnumerable<IDictionary<TKey, TValue>> dictionaries)
    {
        foreach (IDictionary<TKey, TValue> dictionary in dictionaries) Apply(dictionary);
    }
}

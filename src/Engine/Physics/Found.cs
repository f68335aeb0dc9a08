using System.Runtime.CompilerServices;

namespace Gildrun.Engine;

/// <summary>
/// The results of a query, nearest first. They lie inside this value: it makes no garbage, and no other query overwrites it.
/// </summary>
public struct Found<T>
{
    Items m_Items;

    public int Count { get; private set; }

    public readonly T this[int index] => (uint)index < Count ? m_Items[index] : throw new ArgumentOutOfRangeException(nameof(index));

    public readonly Enumerator GetEnumerator() => new(this);

    internal void Add(T item) => m_Items[Count++] = item;

    /// <summary>Walks a copy of the results, so that a routine may wait inside its loop.</summary>
    public struct Enumerator(Found<T> found)
    {
        int m_Index = -1;

        public readonly T Current => found[m_Index];

        public bool MoveNext() => ++m_Index < found.Count;
    }

    [InlineArray(Physics.MostResults)]
    struct Items
    {
        T m_First;
    }
}

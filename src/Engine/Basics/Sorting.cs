/*
 * Sorts a list in place by recursive merging: each half is sorted first, runs of up to 12 by
 * insertion, and one rented buffer serves every merge.
 */
namespace Gildrun.Engine;

/// <summary>Sorting that keeps equal things in their order and never throws on a comparer that contradicts itself.</summary>
public static class Sorting
{
    const int ShortRun = 12;

    public static void SortStable<T>(this List<T> list, Comparison<T> compare)
    {
        // The rented array may be longer than asked. It is cleared on return, so that the pool
        // keeps no sorted object alive.
        var spare = System.Buffers.ArrayPool<T>.Shared.Rent(list.Count);
        Sort(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list), spare, compare);
        System.Buffers.ArrayPool<T>.Shared.Return(spare, clearArray: true);
    }

    static void Sort<T>(Span<T> things, Span<T> spare, Comparison<T> compare)
    {
        if (things.Length <= ShortRun)
        {
            InsertOneByOne(things, compare);
            return;
        }

        int middle = things.Length / 2;
        Sort(things[..middle], spare, compare);
        Sort(things[middle..], spare, compare);

        things[..middle].CopyTo(spare);
        // Only the left half was copied out: writing can't overtake the unread right half, whose
        // leftovers already stand in place. On a tie the left one goes first, which keeps equal
        // things in order.
        for (int left = 0, right = middle, next = 0; left < middle; next++)
            things[next] = right < things.Length && compare(spare[left], things[right]) > 0 ? things[right++] : spare[left++];
    }

    static void InsertOneByOne<T>(Span<T> things, Comparison<T> compare)
    {
        for (int sorted = 1; sorted < things.Length; sorted++)
            for (int at = sorted; at > 0 && compare(things[at - 1], things[at]) > 0; at--)
                (things[at - 1], things[at]) = (things[at], things[at - 1]);
    }
}

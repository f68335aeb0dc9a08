namespace Gildrun.Engine;

/// <summary>All contacts, oldest first: the order in which they are solved and told.</summary>
static class Contacts
{
    const int Expected = 4096;

    static readonly Dictionary<long, Contact> s_ByKey = new(Expected);
    static readonly Stack<Contact> s_Spare = new(Expected);

    public static List<Contact> All { get; } = new(Expected);

    /// <summary>The contact of two colliders that this step has found, begun now if they had none.</summary>
    public static Contact Between(Collider one, Collider other)
    {
        long key = Contact.KeyOf(one.Visit, other.Visit);
        if (!s_ByKey.TryGetValue(key, out var contact))
        {
            if (!s_Spare.TryPop(out contact)) contact = new Contact(one, other);
            contact.Begin(one, other);
            s_ByKey.Add(key, contact);
            All.Add(contact);
        }
        contact.IsSeen = true;
        return contact;
    }

    /// <summary>Tells all exits, then all enters and stays, and forgets the contacts that are over.</summary>
    public static void Tell()
    {
        for (int index = 0; index < All.Count; index++) All[index].TellIfParted();
        for (int index = 0; index < All.Count; index++) All[index].TellIfTouching();

        int kept = 0;
        for (int index = 0; index < All.Count; index++)
        {
            var contact = All[index];
            if (contact.IsSeen) All[kept++] = contact;
            else Forget(contact);
            contact.IsSeen = contact.IsTouching = false;
        }
        All.RemoveRange(kept, All.Count - kept);
    }

    static void Forget(Contact contact)
    {
        s_ByKey.Remove(contact.Key);
        contact.LetGo();
        s_Spare.Push(contact);
    }

    [OnReset]
    static void Reset()
    {
        s_ByKey.Clear();
        s_Spare.Clear();
        All.Clear();
    }
}

namespace Gildrun.Battle.Skills;

/// <summary>The summons of one skill that are on the field.</summary>
public sealed class Troop
{
    readonly List<Summon> m_Members = [];
    readonly Action<Summon> m_Leave;

    public Troop() => m_Leave = summon => m_Members.Remove(summon);

    public int Count => m_Members.Count;

    public void Add(Summon summon)
    {
        m_Members.Add(summon);
        summon.m_OnDone += m_Leave;
    }

    /// <summary>Takes them all off the field at once.</summary>
    public void Dismiss()
    {
        foreach (var summon in m_Members)
            if (summon != null) summon.ForceEnd();
        m_Members.Clear();
    }
}

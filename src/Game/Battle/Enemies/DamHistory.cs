namespace Gildrun.Battle.Enemies;

/// <summary>The hits that an enemy has had in this life, so that one projectile or swing lands only once.</summary>
public sealed class DamHistory
{
    readonly HashSet<int> m_ListDam = [];

    /// <summary>Spends an id; false when it was spent before.</summary>
    public bool ReceiveDam(int instanceID) => m_ListDam.Add(instanceID);

    public bool CheckCanReceiveDam(int instanceID) => !m_ListDam.Contains(instanceID);

    public void ResetData() => m_ListDam.Clear();
}

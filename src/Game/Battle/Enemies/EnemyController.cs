namespace Gildrun.Battle.Enemies;

/// <summary>What every enemy, boss and breakable thing on a battlefield has in common.</summary>
public class EnemyController : Component
{
    /// <summary>Loads and pools the templates that this kind of enemy spawns.</summary>
    public virtual void LoadPrefabs() { }
}

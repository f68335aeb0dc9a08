using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Enemies;

/// <summary>What every enemy, boss and breakable thing on a battlefield has in common.</summary>
public class EnemyController : CharacterBase
{
    /// <summary>Loads and pools the templates that this kind of enemy spawns.</summary>
    public virtual void LoadPrefabs() { }
}

/*
 * Hands each strike a second prefab, which it leaves behind when its lightning has played out.
 */
using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>The evolved hammer: each strike leaves the ground crackling.</summary>
public sealed class StormbreakerSkill : MjolnirSkill
{
    public Template? m_SubStrike;

    Template? m_SubPrefab;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        m_SubPrefab = Pooled(m_SubStrike);
    }

    /// <summary>
    /// A ratio that is missing or not above 0 counts as 1.
    /// </summary>
    protected override void SpawnLightningObject(Vector2 point) =>
        Spawn<Mjolnir>(point, Size)?.Strike(m_SubPrefab, Tuned("sub_dmg_ratio", 1));
}

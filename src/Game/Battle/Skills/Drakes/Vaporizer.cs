using Gildrun.Config;

namespace Gildrun.Battle.Skills;

/// <summary>A drake with two heads that never rests: fire and frost start straight up, and sweep round in opposite ways.</summary>
public sealed class Vaporizer : Drake
{
    const float Up = 90;

    /// <summary>The frost.</summary>
    public Template? m_DrakeBulletPrefab2;

    protected override bool Rests => false;

    protected override void SpitOnce()
    {
        Spit(m_DrakeBulletPrefab, Up - Swept);
        Spit(m_DrakeBulletPrefab2, Up + Swept);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        GamePrefabManager.CreateRecyleBin(m_DrakeBulletPrefab2, BulletBin);
    }
}

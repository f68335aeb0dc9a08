using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Boomerangs, the first at the nearest target. With the right gear, catching one brings the next volley at once.</summary>
public class BoomerangSkill : PerkSkill
{
    public override void SetIncreaseStat(ActivePerkStat row)
    {
        base.SetIncreaseStat(row);
        Stat.projectileCount += Math.Max(0, Gear.m_Stat_Boomerang_Count);
    }

    protected override void Fire(int index) => Spawn<Boomerang>(Chest, Size)?.StartMove(FirstAimedOthersAnywhere(index, Chest), Speed);

    protected override void OnEnable()
    {
        if (m_Hero != null) m_Hero.m_OnRecollectBoomerang += CheckToRecollectBoomerang;
    }

    protected override void OnDisable()
    {
        if (m_Hero != null) m_Hero.m_OnRecollectBoomerang -= CheckToRecollectBoomerang;
    }

    bool CheckToRecollectBoomerang()
    {
        if (m_Active) currentCooldown = 0;
        return m_Active;
    }
}

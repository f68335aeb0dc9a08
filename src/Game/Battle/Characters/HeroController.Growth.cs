using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

// How he grows stronger in a run: perks, and the stacks that kills, gold and potions earn.
public sealed partial class HeroController
{
    const int KillsPerStack = 200;
    const int GoldPerStack = 1000;
    const int MostArmorStacks = 10, MostAttackStacks = 10, MostCooldownStacks = 15, MostMobStacks = 4;
    const int MostGoldStacks = 5, MostPotionStacks = 6;
    const float AttackByRevive = 0.15f, HealthByRevive = 0.2f;

    int m_GoldStacks, m_PotionStacks;

    /// <summary>How near a drop must lie to fly to him, before any bonus.</summary>
    public float m_BaseRangeMagnetItem = 0.65f;

    /// <summary>His attack with its boosts.</summary>
    public float m_ATKCache { get; private set; } = 1;

    /// <summary>What a weapon's hit starts from.</summary>
    public float m_DmgWithBuff { get; private set; } = 1;

    /// <summary>What a skill's hit starts from.</summary>
    public float m_DmgSkillWithBuff { get; private set; } = 1;
    public float m_MobDmgRatio { get; private set; } = 1;
    public float m_EliteDmgRatio { get; private set; } = 1;
    public float m_BossDmgRatio { get; private set; } = 1;
    public float m_CurrentRangeMagnet { get; private set; }
    public float m_CurrentSqrRangeMagnet => m_CurrentRangeMagnet * m_CurrentRangeMagnet;

    public void CalcMagnetRange()
    {
        int level = RunData.m_Blessings.GetValueOrDefault(BlessingType.Magnet);
        float blessed = level > 0 ? RunData.GetBlessingStat(BlessingType.Magnet)?.stats.ElementAtOrDefault(level - 1) ?? 0 : 0;
        m_CurrentRangeMagnet = m_BaseRangeMagnetItem * (1 + blessed + m_HeroDataCurrent.m_Stat_BonusMagnetRange);
    }

    /// <summary>Draws nothing in until the range is next worked out.</summary>
    public void SuspendMagnet() => m_CurrentRangeMagnet = 0;

    public void OnReloadBlessing() => CalcMagnetRange();

    public void CalcATKStat()
    {
        var live = m_HeroDataCurrent;
        m_ATKCache = live.GetDMG() * (m_IsHPUpper50 ? 1 + m_HeroData.m_ATKUpHP50 : 1);
        m_DmgWithBuff = m_ATKCache * (1 + live.CalculateDmgBonusRatio(isSkill: false));
        m_DmgSkillWithBuff = m_ATKCache * (1 + live.CalculateDmgBonusRatio(isSkill: true));
        m_MobDmgRatio = RatioWith(live.m_Stat_BonusDmgMob);
        m_EliteDmgRatio = RatioWith(live.m_Stat_BonusDmgElite);
        m_BossDmgRatio = RatioWith(live.m_Stat_BonusDmgBoss);

        float RatioWith(float bonus)
        {
            float ratio = 1 + bonus + live.m_Stat_BonusDmgAll;
            return ratio > 0 ? ratio : 1;
        }
    }

    public void ReCalcStat()
    {
        CalcATKStat();
        CalcMagnetRange();
        CalcMovingSpeed();
    }

    public void ApplyPerk(PerkModel perk, bool applyMaxLevel = false)
    {
        if (perk.m_Category is PerkCategory.PassiveSkill or PerkCategory.Supply) m_SkillsController.ApplyPassivePerk(perk, applyMaxLevel);
        else m_SkillsController.ApplyActivePerkSkill(perk);
        UpdateHP(updateSub: true);
    }

    public void ApplyBoost(EquipmentStat stat)
    {
        m_HeroData.ApplyStat(stat);
        m_HeroDataCurrent.ApplyStat(stat);
        UpdateHP(updateSub: true);
        ReCalcStat();
    }

    /// <summary>Adds what the run has earned so far, and switches on the skills of his gear.</summary>
    public void ApplyStatBuffs()
    {
        var run = m_HeroData;
        if (RunData.m_FirstRevived == run.m_NameCode) GrowByRevive();
        if (run.m_AutoReviveFullATK && RunData.m_CountSaveMe >= 2) m_HeroDataCurrent.m_ATKBoostOnRevive = AttackByRevive;
        AddKillStacks(0, RunData.m_KilledEnemiesTotal / KillsPerStack);
        m_GoldStacks = m_PotionStacks = 0;
        AddGoldStacks();
        AddPotionStacks();
        m_SkillsController.ApplyEquipmentPerkSkills();
    }

    /// <summary>What his gear makes of an early revive, for the rest of the run.</summary>
    public void GrowByRevive()
    {
        if (m_HeroData.m_Revive20) m_HeroData.m_HP += HealthByRevive * Original.m_HP;
        if (!m_HeroData.m_AutoReviveFullATK) return;

        m_HeroDataCurrent.m_ATKBoostOnRevive = AttackByRevive;
        CalcATKStat();
    }

    /// <summary>Told once the run has counted the kill.</summary>
    public void OnEnemyDie(EnemyController enemy)
    {
        var (stacks, over) = Math.DivRem(RunData.m_KilledEnemiesTotal, KillsPerStack);
        if (stacks > 0 && over == 0)
        {
            if (m_HeroData.m_RegenOn200Kill > 0) HealHeroRatio(m_HeroData.m_RegenOn200Kill, showText: true);
            AddKillStacks(stacks - 1, stacks);
        }
        if (m_HeroData.m_RadiationOnKill) m_SkillsController.Trigger(EquipmentPerkSkill.RadiationKill, enemy.Position);
    }

    /// <summary>Told once the run has counted the gold.</summary>
    public void OnHeroCollectGold()
    {
        AddGoldStacks();
        StartBoostSpeedGold();
    }

    /// <summary>How many of the stacks between two counts lie within a perk's limit.</summary>
    static int Gained(int from, int to, int most) => Math.Min(to, most) - Math.Min(from, most);

    void AddKillStacks(int from, int to)
    {
        var run = m_HeroData;
        var live = m_HeroDataCurrent;
        live.m_Stat_Armor += run.m_ArmorOn200Kill * run.m_Stat_Armor * Gained(from, to, MostArmorStacks);
        live.m_Dmg += run.m_ATKOn200Kill * run.m_Dmg * Gained(from, to, MostAttackStacks);
        live.m_Stat_CooldownReductionPerk += run.m_ReduceCD200Kill * Gained(from, to, MostCooldownStacks);
        live.m_Stat_BonusDmgMob += run.m_DamageMobOn200Kill * Gained(from, to, MostMobStacks);
        CalcATKStat();
    }

    // Gold comes in piles, which pass a thousand more often than they land on it.
    void AddGoldStacks()
    {
        int from = m_GoldStacks, to = (int)(RunData.m_CoinCollected / GoldPerStack);
        if (from == to) return;

        m_GoldStacks = to;
        var run = m_HeroData;
        var live = m_HeroDataCurrent;
        live.m_Dmg += run.m_ATKOnGold * run.m_Dmg * Gained(from, to, MostGoldStacks * (run.m_ATKOnGoldx2 ? 2 : 1));
        live.m_Stat_Armor += run.m_ArmorOnGold * run.m_Stat_Armor * Gained(from, to, MostGoldStacks * (run.m_ArmorOnGoldx2 ? 2 : 1));
        CalcATKStat();
    }

    void AddPotionStacks()
    {
        int from = m_PotionStacks, to = m_PotionStacks = RunData.m_PotionPickedUp;
        m_HeroDataCurrent.m_MoveSpeed += m_HeroData.m_SpeedUpOnPotion * m_HeroData.m_MoveSpeed * Gained(from, to, MostPotionStacks);
        CalcMovingSpeed();
    }
}

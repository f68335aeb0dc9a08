/*
 * Turns perks into totals, counts and flags on the hero's record, one perk at a time. Calc builds
 * a bare record, feeds it the abilities of the evolve steps, then the perks of weapon, gear and
 * stones, and only afterwards works the HP and attack bonuses into the final stats. Everything
 * meets in ApplyEquipmentPerk, which offers the perk to three switches, for amounts, counts and
 * flags. Bare copies none of the fields declared here, so the sums start afresh with each
 * computation; applying the same perks twice to one record would double them.
 */
namespace Gildrun.Data;

// What the perks of gear, stones and evolve steps give; the hero and the skills read it.
public sealed partial class HeroModel
{
    /// <summary>
    /// The shield gets this number of stacks whatever the perk's value is; the value only decides
    /// whether the mode is on.
    /// </summary>
    const int BulletArmorStacks = 10;

    // Revives.
    public int m_FreeRevive;
    /// <summary>
    /// Independent flags: several may be on at once, and nothing here ranks them or clears one for
    /// another.
    /// </summary>
    public bool m_AutoRevive50, m_AutoReviveFullATK, m_Revive20, m_AutoReviveFull;

    // What depends on how he stands.
    public float m_RegenWhileMoving, m_SpeedUpHP50, m_ArmorUpHP50, m_InstaKillMob, m_DodgeOnMove, m_ATKUpHP50, m_DmgOnHP;
    /// <summary>
    /// Set by the perk itself, unlike m_DodgeOnArmorBulletActivated below, which applying a perk
    /// leaves alone.
    /// </summary>
    public bool m_DodgeOnArmorBullet, m_ImmuneGroundPoison;

    // What kills, gold and potions earn.
    public float m_SpeedUpOnPotion, m_RegenOn200Kill, m_ArmorOn200Kill, m_ATKOn200Kill, m_ReduceCD200Kill, m_DamageMobOn200Kill;
    public float m_ArmorOnGold, m_ATKOnGold, m_SpeedOnGold, m_SpeedOnGoldATK;
    /// <summary>
    /// These do not touch the sums above: with m_ArmorOnGoldx2 on, m_ArmorOnGold still holds the
    /// plain total of its perks.
    /// </summary>
    public bool m_ArmorOnGoldx2, m_ATKOnGoldx2;

    // The skills that gear brings along.
    public float m_ATKonRadiation, m_MoveSpeedOnRadiation;
    public bool m_ArrowRain, m_ArrowRainDMGx2, m_Freeze, m_RadiationDmgX2, m_RadiationOnHeal, m_RadiationOnHit, m_RadiationOnKill;
    public bool m_RadiationRangeX2, m_RadiationOnMove, m_PirateCannon, m_PirateCannonDMGx2, m_RadiationWhileIdle;

    // Weapons.
    public float m_CrossbowDmgBonus, m_WeaponCDReduction, m_StaffAOE, m_StaffSplitBlast, m_ScarecrowRate, m_IceDmgIncrease;
    public int m_FirecrackerPlus;
    /// <summary>
    /// Some fields go by another name than their perk: CrossbowLV2 sets m_CrossbowStartNextLevel,
    /// Bleed sets m_MaceBleed, KnockbackX2 sets m_X2Knockback and SlashPlus sets m_SwordPlus.
    /// SetFlag holds the pairs.
    /// </summary>
    public bool m_SuperSlash, m_SwordWave, m_SwordCyclone, m_DragonBusterSide, m_CrossbowStartNextLevel, m_MaceBleed, m_X2Knockback;
    public bool m_SwordPlus, m_WeaponDmgX2, m_PumpkinAOEX2, m_DragonSwordFlame;

    // Active perks.
    public float m_Stat_MysticalArrow_Speed, m_Stat_Mjolnir_Range, m_Stat_Chakram_DMG, m_Stat_Chakram_Duration, m_Stat_Torch_Slow;
    public float m_Stat_Torch_Burn, m_Stat_FireDrake_DMG, m_Stat_Shroom_Range, m_Stat_Shroom_AOE, m_Stat_Cross_RangeDMG;
    public float m_Stat_Cross_DMG, m_Stat_Axe_Knockback, m_Stat_Axe_Dmg, m_Stat_Axe_Size, m_Stat_MagicBall_CD, m_Stat_MassiveRock_Size;
    public float m_Stat_MassiveRock_Bleed;
    /// <summary>
    /// Whole numbers, filled by AddCount; the fractional stats of the same skills go through
    /// AddAmount, so one skill may draw on both.
    /// </summary>
    public int m_Stat_MysticalArrow_Count, m_Stat_Mjolnir_Count, m_Stat_FireDrake_Bullet, m_Stat_Boomerang_Count;
    public int m_Stat_MagicBall_Count, m_Stat_Brick_DMGCount, m_Stat_Brick_Count;
    public bool m_Stat_Boomerang_Collect;

    // The shield against bullets.
    public int m_ArmorBulletStack;
    /// <summary>
    /// Applying perks sets only the mode, together with the stack above.
    /// </summary>
    public bool m_ArmorBulletMode, m_DodgeOnArmorBulletActivated;

    /// <summary>Amounts and counts add up; of two perks on one flag, the later holds.</summary>
    public void ApplyEquipmentPerk(EquipmentPerkModel? perk)
    {
        // ApplyPerksOf passes on whatever it finds at a step of rarity, so a step without a perk
        // ends here and changes nothing.
        if (perk is null) return;
        // Each perk has a case in at most one of the three switches, so the order of these calls
        // does not matter. A perk given a second case would take effect twice, and one without any
        // case is passed over silently.
        AddAmount(perk.Perk, perk.value);
        // The cast drops the fraction of each perk before the sum is made: two perks of 1.5 add 2,
        // not 3, and one of 0.5 adds nothing.
        AddCount(perk.Perk, (int)perk.value);
        // Zero or less does not merely fail to set the flag, it clears one that an earlier perk
        // has set.
        SetFlag(perk.Perk, perk.value > 0);
    }

    /// <summary>
    /// Shares are summed, not compounded: BonusHP of 0.1 and 0.2 gives 0.3, so Calc multiplies by
    /// 1.3 and not by 1.32. A negative value lowers the total, as there is no floor here.
    /// </summary>
    void AddAmount(EquipmentPerk perk, float value)
    {
        switch (perk)
        {
            case EquipmentPerk.BonusHP: m_BonusHPPercent += value; break;
            case EquipmentPerk.BonusATK: m_BonusATKPercent += value; break;
            case EquipmentPerk.RegenWhileMoving: m_RegenWhileMoving += value; break;
            // Adds to the chance that Bare took from the hero's configuration; CritDMG and
            // MoveSpeed below start from configured values in the same way.
            case EquipmentPerk.CritRate: m_CritChance += value; break;
            case EquipmentPerk.CritDMG: m_Crit += value; break;
            // An absolute amount, not a share: a base speed of 5 with a value of 0.5 becomes 5.5,
            // not 7.5.
            case EquipmentPerk.MoveSpeed: m_MoveSpeed += value; break;
            // Attack speed is kept as a reduction of cooldown, and the value goes in unconverted.
            case EquipmentPerk.AttackSpeed: m_Stat_CooldownReduction += value; break;
            case EquipmentPerk.HealAll: m_Stat_BonusHealing += value; break;
            case EquipmentPerk.HealPotion: m_Stat_BonusHealthKit += value; break;
            case EquipmentPerk.SpeedOnPotion: m_SpeedUpOnPotion += value; break;
            case EquipmentPerk.RegenOn200Kill: m_RegenOn200Kill += value; break;
            case EquipmentPerk.DamageMob: m_Stat_BonusDmgMob += value; break;
            case EquipmentPerk.ArmorMob: m_Stat_ReduceDmgMob += value; break;
            case EquipmentPerk.ArmorOnKill: m_ArmorOn200Kill += value; break;
            case EquipmentPerk.ATKOnKill: m_ATKOn200Kill += value; break;
            case EquipmentPerk.ReduceCDOnKill: m_ReduceCD200Kill += value; break;
            case EquipmentPerk.DamageOnKillMob: m_DamageMobOn200Kill += value; break;
            case EquipmentPerk.SpeedHP50: m_SpeedUpHP50 += value; break;
            case EquipmentPerk.ArmorHP50: m_ArmorUpHP50 += value; break;
            case EquipmentPerk.InstaKill: m_InstaKillMob += value; break;
            case EquipmentPerk.DodgeOnMove: m_DodgeOnMove += value; break;
            case EquipmentPerk.ATKOnRadiation: m_ATKonRadiation += value; break;
            case EquipmentPerk.MoveSpeedOnRadiation: m_MoveSpeedOnRadiation += value; break;
            case EquipmentPerk.ATKHP50: m_ATKUpHP50 += value; break;
            case EquipmentPerk.DmgOnHP: m_DmgOnHP += value; break;
            case EquipmentPerk.ArrowDMG: m_CrossbowDmgBonus += value; break;
            case EquipmentPerk.WeaponCD: m_WeaponCDReduction += value; break;
            case EquipmentPerk.AOEPlus: m_StaffAOE += value; break;
            case EquipmentPerk.SplitBlast: m_StaffSplitBlast += value; break;
            case EquipmentPerk.GoldValue: m_Stat_BonusGoldEquipment += value; break;
            case EquipmentPerk.ArmorOnGold: m_ArmorOnGold += value; break;
            case EquipmentPerk.ATKOnGold: m_ATKOnGold += value; break;
            case EquipmentPerk.SpeedOnGold: m_SpeedOnGold += value; break;
            case EquipmentPerk.SpeedOnGoldATK: m_SpeedOnGoldATK += value; break;
            // Calc adds the flat bonus before it applies the percentage, whichever perk came
            // first: 100 attack, 20 flat and a share of 0.5 make (100 + 20) * 1.5 = 180. HP
            // follows the same rule.
            case EquipmentPerk.BonusATKFlat: m_BonusATKFlat += value; break;
            case EquipmentPerk.BonusHPFlat: m_BonusHPFlat += value; break;
            case EquipmentPerk.MysticalArrow_Speed: m_Stat_MysticalArrow_Speed += value; break;
            case EquipmentPerk.Mjolnir_AOE: m_Stat_Mjolnir_Range += value; break;
            case EquipmentPerk.Chakram_BonusDMG: m_Stat_Chakram_DMG += value; break;
            case EquipmentPerk.Chakram_Duration: m_Stat_Chakram_Duration += value; break;
            case EquipmentPerk.Torch_Slow: m_Stat_Torch_Slow += value; break;
            case EquipmentPerk.Torch_Burn: m_Stat_Torch_Burn += value; break;
            case EquipmentPerk.FireDrake_BonusDMG: m_Stat_FireDrake_DMG += value; break;
            case EquipmentPerk.Shroom_Range: m_Stat_Shroom_Range += value; break;
            case EquipmentPerk.Shroom_AOE: m_Stat_Shroom_AOE += value; break;
            case EquipmentPerk.Cross_RangeDMG: m_Stat_Cross_RangeDMG += value; break;
            // Despite the perk's name the values are added: two of 0.5 make 1.
            case EquipmentPerk.Cross_DMGMultiply: m_Stat_Cross_DMG += value; break;
            case EquipmentPerk.Axe_Knockback: m_Stat_Axe_Knockback += value; break;
            case EquipmentPerk.Axe_BonusDMG: m_Stat_Axe_Dmg += value; break;
            case EquipmentPerk.Axe_Size: m_Stat_Axe_Size += value; break;
            case EquipmentPerk.MagicBall_CD: m_Stat_MagicBall_CD += value; break;
            case EquipmentPerk.MassiveRock_Size: m_Stat_MassiveRock_Size += value; break;
            case EquipmentPerk.MassiveRock_Bleed: m_Stat_MassiveRock_Bleed += value; break;
            case EquipmentPerk.ScarecrowRate: m_ScarecrowRate += value; break;
            case EquipmentPerk.IceDmgIncrease: m_IceDmgIncrease += value; break;
            // Elites and bosses each get the full value, not half of it; ArmorBoss does the same
            // for the damage taken from them.
            case EquipmentPerk.DamageBosses:
                m_Stat_BonusDmgElite += value;
                m_Stat_BonusDmgBoss += value;
                break;
            case EquipmentPerk.ArmorBoss:
                m_Stat_ReduceDmgElite += value;
                m_Stat_ReduceDmgBoss += value;
                break;
        }
    }

    /// <summary>
    /// Takes counts already cut to whole numbers. A negative one lowers its total, except for
    /// FirecrackerPlus.
    /// </summary>
    void AddCount(EquipmentPerk perk, int count)
    {
        switch (perk)
        {
            case EquipmentPerk.FreeRevive: m_FreeRevive += count; break;
            case EquipmentPerk.MysticalArrow_Count: m_Stat_MysticalArrow_Count += count; break;
            case EquipmentPerk.Mjolnir_Count: m_Stat_Mjolnir_Count += count; break;
            case EquipmentPerk.FireDrake_Bullet: m_Stat_FireDrake_Bullet += count; break;
            case EquipmentPerk.Boomerang_Count: m_Stat_Boomerang_Count += count; break;
            case EquipmentPerk.MagicBall_Count: m_Stat_MagicBall_Count += count; break;
            case EquipmentPerk.Brick_DMGCount: m_Stat_Brick_DMGCount += count; break;
            case EquipmentPerk.Brick_Count: m_Stat_Brick_Count += count; break;
            // A negative count is taken as 0, so this total can only grow: 2 and then -1 leaves 2,
            // where the other counts would end at 1.
            case EquipmentPerk.FirecrackerPlus: m_FirecrackerPlus += Math.Max(count, 0); break;
        }
    }

    /// <summary>
    /// The order of application decides a flag: evolve abilities, weapon, helmet, gloves, armor,
    /// belt, boots, then attack and HP stones, and within an item from the lowest rarity up. A
    /// value of 1 on the helmet and 0 on the boots therefore ends as off.
    /// </summary>
    void SetFlag(EquipmentPerk perk, bool on)
    {
        switch (perk)
        {
            case EquipmentPerk.AutoRevive50: m_AutoRevive50 = on; break;
            case EquipmentPerk.AutoReviveFullATK: m_AutoReviveFullATK = on; break;
            case EquipmentPerk.DodgeOnArmorBullet: m_DodgeOnArmorBullet = on; break;
            case EquipmentPerk.ArrowRain: m_ArrowRain = on; break;
            case EquipmentPerk.ArrowRainDMGx2: m_ArrowRainDMGx2 = on; break;
            case EquipmentPerk.Freeze: m_Freeze = on; break;
            case EquipmentPerk.RadiationDmgX2: m_RadiationDmgX2 = on; break;
            case EquipmentPerk.RadiationOnHeal: m_RadiationOnHeal = on; break;
            case EquipmentPerk.RadiationOnHit: m_RadiationOnHit = on; break;
            case EquipmentPerk.RadiationOnKill: m_RadiationOnKill = on; break;
            case EquipmentPerk.RadiationRangeX2: m_RadiationRangeX2 = on; break;
            case EquipmentPerk.RadiationOnMove: m_RadiationOnMove = on; break;
            case EquipmentPerk.Revive20: m_Revive20 = on; break;
            case EquipmentPerk.AutoReviveFull: m_AutoReviveFull = on; break;
            case EquipmentPerk.SuperSlash: m_SuperSlash = on; break;
            case EquipmentPerk.SwordWave: m_SwordWave = on; break;
            case EquipmentPerk.PirateCannon: m_PirateCannon = on; break;
            case EquipmentPerk.PirateCannonDMGx2: m_PirateCannonDMGx2 = on; break;
            case EquipmentPerk.ArmorOnGoldx2: m_ArmorOnGoldx2 = on; break;
            case EquipmentPerk.ATKOnGoldx2: m_ATKOnGoldx2 = on; break;
            case EquipmentPerk.ImmuneGroundPoison: m_ImmuneGroundPoison = on; break;
            case EquipmentPerk.SwordCyclone: m_SwordCyclone = on; break;
            case EquipmentPerk.DragonBusterSide: m_DragonBusterSide = on; break;
            case EquipmentPerk.RadiationIdle: m_RadiationWhileIdle = on; break;
            case EquipmentPerk.CrossbowLV2: m_CrossbowStartNextLevel = on; break;
            case EquipmentPerk.Bleed: m_MaceBleed = on; break;
            case EquipmentPerk.KnockbackX2: m_X2Knockback = on; break;
            case EquipmentPerk.SlashPlus: m_SwordPlus = on; break;
            case EquipmentPerk.WeaponDMGx2: m_WeaponDmgX2 = on; break;
            case EquipmentPerk.Boomerang_Recollect: m_Stat_Boomerang_Collect = on; break;
            case EquipmentPerk.PumpkinAOEx2: m_PumpkinAOEX2 = on; break;
            // Both trails share one flag, so the hero does not record which of them set it, and
            // the later perk of either kind decides.
            case EquipmentPerk.FireDragonTrail or EquipmentPerk.IceDragonTrail: m_DragonSwordFlame = on; break;
            // The stack is assigned, not added, so a second perk of this kind leaves it at 10
            // instead of 20.
            case EquipmentPerk.ArmorBullet:
                m_ArmorBulletMode = on;
                m_ArmorBulletStack = BulletArmorStacks;
                break;
        }
    }
}

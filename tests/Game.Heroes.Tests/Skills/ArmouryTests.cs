using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>
/// All that can hurt in a duel, cast by either side. The caster fights as in the arena, from across the field; the other one only
/// stands there, and has to be hurt. Nothing may hurt the caster.
/// </summary>
public sealed class ArmouryTests : DuelTest
{
    const float MostSeconds = 25;
    static readonly Vector2 s_Corner = new(2.4f, 0);

    /// <summary>What hurts no hero by its nature.</summary>
    static readonly HashSet<PerkType> s_Harmless =
    [
        PerkType.Shroom, PerkType.DeadlyTruffle,    // draw mobs, and burst among them
        PerkType.Thornvines,                        // prick enemies
        PerkType.StopBarrier,                       // freezes mobs
        PerkType.RadiationKill,                     // burns where an enemy has fallen
    ];

    /// <summary>What is not aimed at anybody: the opponent walks into it.</summary>
    static readonly HashSet<PerkType> s_Unaimed =
    [
        PerkType.MassiveRock, PerkType.SweepOfMagic, PerkType.ThornBall, PerkType.InfernoShroom, PerkType.ThunderboltShroom,
        PerkType.RadiationIdle, PerkType.RadiationMove, PerkType.PirateCannon,
    ];

    readonly List<string> m_Faults = [];

    public ArmouryTests()
    {
        Hero.CAN_NOT_DIE = false;
        Hero.m_HeroData.m_HP = 1e6f;
    }

    [Theory]
    [InlineData(PerkCategory.Weapon)]
    [InlineData(PerkCategory.ActiveSkill)]
    public void EverySkillFindsTheOtherSideAndSparesItsOwn(PerkCategory category)
    {
        foreach (var perk in DBHelper.GetListPerkModels().FindAll(perk => perk.m_Category == category))
            OnEitherSide((caster, victim) =>
            {
                Arm(caster, perk);
                bool isHurt = Fight(caster, victim, $"{perk.m_PerkName}", s_Unaimed.Contains(perk.m_PerkName));
                if (isHurt == s_Harmless.Contains(perk.m_PerkName)) Blame(caster, $"{perk.m_PerkName} {(isHurt ? "hurts" : "never hurts")}");
                Disarm(caster);
            });
        Assert.Empty(m_Faults);
    }

    [Fact]
    public void EveryPetFindsTheOtherSideAndSparesItsOwn()
    {
        foreach (var kind in DBHelper.GetListPet())
            OnEitherSide((caster, victim) =>
            {
                var pet = Bring(kind.namecode, caster);
                if (!Fight(caster, victim, kind.namecode)) Blame(caster, $"{kind.namecode} never hurts");
                pet.Object.Destroy();
            });
        Assert.Empty(m_Faults);
    }

    void OnEitherSide(Action<HeroController, HeroController> cast)
    {
        cast(Hero, m_Other);
        cast(m_Other, Hero);
    }

    static void Arm(HeroController caster, PerkModel perk)
    {
        // He gets it before the round.
        InGameManager.IS_ENDED_PVP_ROUND = true;
        var stats = caster.m_HeroData;
        stats.m_RadiationWhileIdle = stats.m_RadiationOnMove = true;
        stats.m_HeroSkills = perk.m_IsHeroUnique ? [new HeroSkillNameLevel(perk.m_PerkName, 1)] : [];
        if (perk.m_IsFromEquipment)
            caster.m_SkillsController.ApplyEquipmentPerkSkill(Enum.Parse<EquipmentPerkSkill>(perk.m_NameCode));
        else if (!perk.m_IsHeroUnique)
            caster.ApplyPerk(perk);
    }

    static void Disarm(HeroController caster)
    {
        var skills = caster.m_SkillsController;
        skills.m_ActiveSkills.Clear();
        skills.m_ListActiveSkill.Clear();
        skills.m_EquipmentPerkSkills.Clear();
        skills.m_UniqueSkills.Clear();
    }

    /// <summary>Whether the victim is hurt in time.</summary>
    bool Fight(HeroController caster, HeroController victim, string name, bool isUnaimed = false)
    {
        Place(caster, -s_Corner);
        Place(victim, s_Corner);
        StartFight(caster);
        for (float end = Clock.Time + MostSeconds; Clock.Time < end && victim.GetHeroHPRatio() >= 1; Frames(1))
            if (isUnaimed && InFlight<SkillProjectile>() is [{ IS_ACTIVE: true } shot, ..])
                victim.Position = shot.Position + shot.m_MoveDirection / 2;

        // What it leaves behind must spare the caster too.
        Seconds(0.5f);
        if (caster.GetHeroHPRatio() < 1) Blame(caster, $"{name} hurts its owner");
        bool isHurt = victim.GetHeroHPRatio() < 1;
        EndFight(caster);
        Seconds(1.5f);
        if (SkillParts() is [var left, ..]) Blame(caster, $"{name} leaves a {left.GetType().Name}");
        return isHurt;
    }

    /// <summary>All that skills have on the field.</summary>
    static List<Component> SkillParts() =>
        OnField<Component>().FindAll(part => part is not HeroActiveSkill && part.GetType().Namespace == typeof(Foes).Namespace);

    static void Place(HeroController hero, Vector2 at)
    {
        hero.Position = at;
        hero.RemoveListDamFX();
        hero.m_HeroDataCurrent.m_HP = hero.m_HeroData.m_HP;
    }

    void Blame(HeroController caster, string what) => m_Faults.Add($"{caster.m_PlayTeam}: {what}");
}

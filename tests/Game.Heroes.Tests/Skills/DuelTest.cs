using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Two heroes who face each other as in the arena. They stand still until they are told to fight. The other one outlasts any test.</summary>
public abstract class DuelTest : SkillTest
{
    protected HeroController m_Other { get; }

    protected DuelTest()
    {
        RunData.GoOnAs(GameMode.Arena);
        Physics.SetTouching(Layer.Hero | Layer.HeroHitBox, Layer.Bullet, touching: true);

        InGameManager.getInstance().m_OpponentHero = m_Other = Some(Hero.Object.Template).Instantiate<HeroController>();
        var stats = Hero.Original.Clone();
        stats.m_HP = 1e6f;
        stats.m_Stat_DodgeChance = -1;
        m_Other.SetHeroData(stats, isInGame: false);
        m_Other.m_PlayTeam = PlayTeam.Team_B;
        m_Other.Position = new Vector2(1.5f, 0);
        m_Other.StartControl(resetState: true);
        Hero.Object.Add<AIHeroController>().m_Target = m_Other;
        m_Other.Object.Add<AIHeroController>().m_Target = Hero;
        Hero.m_AIController?.SetDesiredRange();
    }

    protected bool IsHurt => m_Other.GetHeroHPRatio() < 1;

    /// <summary>A round begins for a hero: he fights by himself, with the skills that he has.</summary>
    protected static void StartFight(HeroController hero)
    {
        InGameManager.IS_ENDED_PVP_ROUND = false;
        hero.StartMission(startControl: true);
        var driver = Some(hero.m_AIController);
        driver.SetDesiredRange();
        driver.Deploy();
    }

    /// <summary>The round is over for him and for all pets.</summary>
    protected static void EndFight(HeroController hero)
    {
        InGameManager.IS_ENDED_PVP_ROUND = true;
        Some(hero.m_AIController).StopActivity();
        OnField<BasePetController>().ForEach(pet => pet.Deactivate());
        Scene.StopHeroSkill();
    }

    /// <summary>A pet at a hero's side, in the fight.</summary>
    protected static BasePetController Bring(string kind, HeroController hero)
    {
        var row = new DBPlayerPetItem { name_code = kind, rarity = 2, level = 1 };
        var pet = Some(BattlePets.Make(Some(PetModel.CalcStat(row, heroHP: 1000, heroATK: 100)), hero, place: 0));
        pet.Revive();
        pet.Activate();
        return pet;
    }
}

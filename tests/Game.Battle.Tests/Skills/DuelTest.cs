using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>Two heroes who face each other as in the arena. The other one outlasts any test.</summary>
public abstract class DuelTest : SkillTest
{
    protected HeroController m_Other { get; }

    protected DuelTest()
    {
        RunData.m_GameMode = GameMode.Arena;
        Physics.SetTouching(Layer.Hero | Layer.HeroHitBox, Layer.Bullet, touching: true);

        var template = Hero.Object.Template;
        Assert.NotNull(template);
        InGameManager.getInstance().m_OpponentHero = m_Other = template.Instantiate<HeroController>();
        m_Other.SetHeroData(new HeroModel { m_NameCode = "Knight", m_HP = 1e6f, m_Stat_DodgeChance = -1 }, isInGame: false);
        m_Other.m_PlayTeam = PlayTeam.Team_B;
        m_Other.Position = new Vector2(1.5f, 0);
        m_Other.StartControl(resetState: true);
        Hero.Object.Add<AIHeroController>().m_Target = m_Other;
        m_Other.Object.Add<AIHeroController>().m_Target = Hero;
    }

    protected bool IsHurt => m_Other.GetHeroHPRatio() < 1;
}

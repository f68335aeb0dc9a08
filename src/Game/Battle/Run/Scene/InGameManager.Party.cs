using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Run;

// Handing the controls from one hero of a party to another.
public sealed partial class InGameManager
{
    /// <summary>The new hero takes the last one's place. False for one who is dead, not of the party, or in play already.</summary>
    public bool SwitchHero(HeroController newHero)
    {
        var last = Hero;
        if (!newHero.IS_ALIVE || !m_ListHeroParty.Contains(newHero) || last == newHero) return false;
        if (last is not null) Bench(last);

        m_Hero = newHero;
        newHero.Position = last?.Position ?? Vector2.Zero;
        newHero.Show();
        newHero.Face(last?.m_TowardDirect ?? MoveDirect.Right);
        Battle?.SetHeroControl(newHero);
        BringIn(newHero);

        NotifyChangeEnemiesTarget();
        Battle?.SetBlackout();
        BattlePets.GatherAround(newHero);
        IngameNotificationCenter.DefaultCenter.PostNotification(NotificationKey.OnSwitchHero);
        return true;
    }

    static void Bench(HeroController hero)
    {
        hero.m_SkillsController.DeactiveSkill();
        hero.StopControl();
        hero.RemoveListDamFX();
        hero.IS_ACTIVE = false;
        hero.Hide();
    }

    static void BringIn(HeroController hero)
    {
        hero.ReCalcStat();
        hero.StartControl(resetState: false);
        hero.ResetBuff();
        hero.SetUniqueSkillDisplay();
        hero.m_SkillsController.ReActivateSkill();
        hero.RemoveListDamFX();
        hero.m_CharacterAlignmentManager.SetBuffOnTakingControl();
    }
}

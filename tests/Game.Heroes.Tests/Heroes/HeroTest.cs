/*
 * Gives tests a playable hero with simple stats and short ways to hurt him or set his health. The
 * hero is made on the first use of Hero or Live, or earlier by a call to Begin with other stats.
 * Whatever has to be in place when he starts, such as the run's mode, must therefore be set before
 * either is touched.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>A hero of round numbers, under the player's control and alone in the world.</summary>
public abstract class HeroTest : GuestTest
{
    protected const float MostHP = 1000, Attack = 100, Speed = 3;

    HeroController? m_Hero;

    protected HeroController Hero => m_Hero ?? Begin();
    protected HeroModel Live => Hero.m_HeroDataCurrent;

    /// <param name="stats">Fields of the model as "name=value", apart by spaces. He never dodges unless they say so.</param>
    protected HeroController Begin(string stats = "")
    {
        var model = new HeroModel { m_NameCode = "Knight", m_HP = MostHP, m_Dmg = Attack, m_MoveSpeed = Speed, m_Stat_DodgeChance = -1 };
        foreach (string[] stat in stats.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')))
        {
            // "HP=200" sets m_HP to 200. The text is converted to the field's own type, in the
            // invariant culture so that "0.5" reads the same on any machine; enum fields can't be
            // set this way, as Convert.ChangeType refuses them.
            var field = Some(typeof(HeroModel).GetField($"m_{stat[0]}"));
            field.SetValue(model, Convert.ChangeType(stat[1], field.FieldType, System.Globalization.CultureInfo.InvariantCulture));
        }
        return Begin(model);
    }

    protected HeroController Begin(HeroModel model)
    {
        var hero = m_Hero = Some(GameUtils.LoadPrefabHero(model)).Instantiate<HeroController>();
        var canvas = new SceneObject("Canvas").Add<Canvas>().Object;
        hero.SetHeroControl(Some(Template.Load("HeroControls")).Instantiate<HeroControlEventHandler>(canvas));
        // Controls and data are attached and the hero is made known to InGameManager before
        // StartMission, which hands over control.
        hero.SetHeroData(model, isInGame: true);
        (InGameManager.getInstance().m_Hero, InGameManager.IS_ON_GAME) = (hero, true);
        hero.StartMission(startControl: true);
        return hero;
    }

    protected bool Hit(float damage, DamType type = DamType.Melee, DamEffectModel effect = default)
    {
        var hit = new DamModel { m_Dam = damage, m_DamType = type, m_DamEffect = effect };
        return Hero.DoHittedByEnemies(ref hit, null);
    }

    /// <summary>
    /// SetHPChange takes a difference, so going from 1000 to 300 passes -700.
    /// </summary>
    protected void SetHealth(float health) => Hero.SetHPChange(health - Live.m_HP, showTextHP: false);

    protected static PerkModel Perk(PerkType type) => Some(DBHelper.GetPerkModelByPerkNameType(type));
}

/*
 * Changes what the player owns outside battle, begins a new battle and looks at the hero's stats
 * there. Fighter reads the current hero at each use, so values from before must be put aside
 * before Begin if they are to be compared.
 */
using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Meta.Talents;
using Gildrun.Rules;

namespace Gildrun.Tests;

/// <summary>What the player has chosen and bought at home, as the hero has it in the next battle.</summary>
public sealed class GrowthInBattleTests : BattleTest
{
    static HeroModel Fighter => Hero.m_HeroDataCurrent;

    [Fact]
    public void AllTalentsGiveWhatTheirTilesSayAndTheRunBeginsWithAPerk()
    {
        // A copy, so that changes to the live stats cannot move the baseline.
        var bare = Fighter.Clone();
        Data.level = 999;
        Data.gold = int.MaxValue;
        State.rune = 99;
        // Runs once for each upgrade there is, but buys whatever CheckUpgradeStatus names next.
        // Level, gold and runes were raised first so that none is refused for want of them.
        foreach (var _ in DBHelper.GetListUpgrades()) Assert.Equal(1, OfflineLogic.DoUpgrade(OfflineLogic.CheckUpgradeStatus()).success);

        Begin(waves: false);

        // Read adds up the numbers after the last plus sign, so tooltips ending in "+5" and "+10"
        // stand for 15 damage.
        Assert.Equal(Read("Strength", "Fury", "StartPerk", "RerollPerk"), Fighter.m_Dmg - bare.m_Dmg, 0.01f);
        Assert.Equal(Read("Vitality", "Endurance"), Fighter.m_HP - bare.m_HP, 0.01f);
        Assert.Equal(Read("Guard"), Fighter.m_Stat_Armor - bare.m_Stat_Armor, 0.01f);
        // This tooltip is a percentage of the bare speed: "+5%" on a speed of 4 adds 0.2.
        Assert.Equal(Read("Swiftness") / 100 * bare.m_MoveSpeed, Fighter.m_MoveSpeed - bare.m_MoveSpeed, 0.002f);
        PlayUntil(() => PopupPerkStart.IsOpen);
    }

    [Fact]
    public void TheChosenHeroFights()
    {
        // Looked up again at each call, so the unlocking sees the shards granted just before.
        HeroModel Ninja() => DBHelper.GetListHero().Single(hero => hero.m_NameCode == "Ninja");
        DBHelper.SetHeroShard("Ninja", 100);
        OfflineLogic.UnlockHero(OfflineLogic.CheckLevelUpStatus(Ninja()), Ninja());
        GamePlayerPrefs.SaveCurHeroID(Ninja().m_PlayerHeroUId);

        Begin(waves: false);

        Assert.Equal("Ninja", Fighter.m_NameCode);
    }

    [Fact]
    public void ANewClanCountsInThePlayersPowerAtOnceAndInTheNextBattle()
    {
        GameUtils.CalcPowerHero();
        float alone = Data.total_power, attack = Fighter.m_Dmg;
        var clan = ClanManager.getInstance();
        (clan.m_JoinedClan, clan.m_ClanLevel) = (1, 8);
        clan.UpdateGameData();
        Assert.True(Data.total_power > alone);

        // The clan is already joined here, yet fresh stats given in the middle of a battle must
        // leave the attack alone; only the next battle may raise it.
        Hero.SetHeroData(DBHelper.GetCurrentHero()!.CalcStats(), isInGame: true);
        Assert.Equal(attack, Fighter.m_Dmg);
        Begin(waves: false);
        Assert.True(Fighter.m_Dmg > attack);
    }

    /// <summary>The sum of the amounts with which the tooltips of these talents end.</summary>
    static float Read(params string[] talents) =>
        talents.Sum(name => float.Parse(TalentWords.Tooltip(Some(DBHelper.GetPlayerUpgrade(name))).Split('+')[^1].TrimEnd('%')));
}

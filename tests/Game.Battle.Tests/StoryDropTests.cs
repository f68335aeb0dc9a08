using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class StoryDropTests : BattleTest
{
    static readonly Vector2 s_Afar = new(0, 4);

    public StoryDropTests() => Disarm();

    [Theory]
    [InlineData(GameMode.StoryMode, EnemyRank.Mob, 0, "1 Exp")]
    [InlineData(GameMode.StoryMode, EnemyRank.Elite, 2, "1 Chest")]
    [InlineData(GameMode.StoryMode, EnemyRank.Boss, 0, "1 Meat, 1 Magnet, 1 Chest")]
    [InlineData(GameMode.StoryMode, EnemyRank.Boss, 2, "")]
    [InlineData(GameMode.GoldRush, EnemyRank.Mob, 0, "1 Gold")]
    [InlineData(GameMode.GoldRush, EnemyRank.Boss, 0, "15 Gold, 1 Meat, 1 Chest, 1 GoldMagnet")]
    public void LootFollowsRankModeAndRound(GameMode mode, EnemyRank rank, int round, string loot)
    {
        RunData.GoOnAs(mode);
        Scene.m_MissionController.currentRound = round;
        RunData.SetExpDropRate([new GachaRate<EXPItem> { rate = 101, rewards = [EXPItem.Green] }]);
        var enemy = Place(EnemyNameCode.act1_orc1, s_Afar);
        enemy.m_ZombieData.m_EnemyRank = rank;
        enemy.m_ZombieData.m_DropGold = true;

        Scene.OnEnemyDie(enemy);
        Assert.Equal(loot, Loot());
        Assert.Equal(1, Scene.m_KilledEnemies);
    }

    [Fact]
    public void SummonedEnemiesCountButDropNothing()
    {
        var enemy = Place(EnemyNameCode.act1_orc1, s_Afar);
        enemy.m_NotFromGroup = true;
        Scene.OnEnemyDie(enemy);
        Assert.Equal(("", 1), (Loot(), Scene.m_KilledEnemies));
    }

    [Fact]
    public void AnEnemyWhoseTimeIsOverLeavesTheFieldUncounted()
    {
        var enemy = Place(EnemyNameCode.act1_orc1, s_Afar);
        Assert.Contains(enemy, Scene.m_ListEnemies);
        enemy.Expire(animDie: false);
        Assert.Equal(("", 0, 0), (Loot(), Scene.m_KilledEnemies, Scene.m_ListEnemies.Count));
    }

    [Fact]
    public void OnlyTheFirstBoxOfAHeroInTroubleHoldsAPotion()
    {
        RunData.m_ListBoxItemChance.Clear();
        RunData.ConfigDropBoxRate(101, BoxItem.Gold);
        Hero.m_HeroDataCurrent.m_HP = 1;
        Hero.UpdateHP(updateSub: false);

        for (int box = 0; box < 2; box++)
            EnemyObserverCenter.DefaultCenter.PostNotification(NotificationKey.OnBoxDestroyed, Place(EnemyNameCode.act1_orc1, s_Afar));
        Assert.Equal("1 Gold, 1 Meat", Loot());
    }

    static string Loot() => string.Join(", ", Scene.m_ListItemDrops
        .GroupBy(drop => drop.m_ItemDropType).OrderBy(kind => kind.Key).Select(kind => $"{kind.Count()} {kind.Key}"));
}

/*
 * Tests the passage between two tower floors: a hero falling on the way, a chest still to be
 * opened, items left behind, and whether each map can be won in each of its rounds.
 * Tower.SkipRound wins the current floor and starts the passage, and the tests then step in after
 * a chosen number of seconds. For the survey of maps, Lay sets up a given map and round directly,
 * and Win jumps to its boss and kills whatever appears.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The way from one floor to the next, with whatever may come in between, and each floor that it may lead to.</summary>
public sealed class EndlessPassageTests : EndlessTest
{
    /// <summary>In the rest before the cover, as it falls, behind it, and as it lifts.</summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(3.3f)]
    [InlineData(4.5f)]
    [InlineData(6f)]
    [InlineData(6.6f)]
    public void AFallOnTheWayUpIsDecidedAndTheClimbGoesOn(float secondsAfterTheBoss)
    {
        var (first, second) = (Party[0], Party[1]);
        Tower.SkipRound();
        Seconds(secondsAfterTheBoss);
        Fell(first);
        // All three have to hold: the new floor is reached, the passage is over and the fall is
        // decided, in whatever order they come about.
        PlayChoosingPerks(() => Floor == 2 && !InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING && !Scene.IS_WAIT_REVIVE, 20);

        Assert.Equal((second, true, false), (Hero, Hero.IS_ALIVE, first.Object.Active));
        Assert.True(Scene.TakesPresses);
        // A hero who is alive but cannot be steered would pass the checks above, so he is made to
        // walk.
        Controls.Press(Key.D);
        var from = Hero.Position;
        Seconds(1);
        Assert.True((Hero.Position - from).Length() > 0.5f);
    }

    [Fact]
    public void AChestThatWasCalledComesBeforeTheNextFloor()
    {
        // The chest is tied to this body and appears only when it is gone; a million health keeps
        // it standing meanwhile.
        var body = Place(EnemyNameCode.act1_orc1, Hero.Position + Vector2.One, health: 1e6f);
        Scene.SpawnItemDrop(new(RewardType.perk_chest), body, Hero.Position);
        Tower.SkipRound();
        Seconds(5);
        // After five seconds the passage would normally be under way, but the waiting chest holds
        // the climb on floor 1.
        Assert.Equal((1, false, false), (Floor, InGameManager.IS_ENDLESS_TRANSITIONING, PopupLuckyWheel.IsOpen));

        TrashMan.despawn(body.Object);
        PlayUntil(() => PopupLuckyWheel.IsOpen, 3);
        PlayChoosingPerks(() => Floor == 2, 20);
    }

    [Fact]
    public void AChestThatStillWaitsForABodyComesAlongWhenTheWindowIsClosed()
    {
        var body = Place(EnemyNameCode.act1_orc1, Hero.Position + Vector2.One, health: 1e6f);
        Scene.SpawnItemDrop(new(RewardType.perk_chest), body, Hero.Position);
        Tower.SkipRound();
        Seconds(1);
        // Closing saves the run while the chest has not appeared yet, so the debt itself must be
        // saved and paid on floor 2.
        Platform.Close();

        CrashAndClimbOn();
        PlayUntil(() => PopupLuckyWheel.IsOpen, 5);
        Assert.Equal(2, Floor);
    }

    /// <summary>There is never more than one of a kind about, until it is picked up.</summary>
    [Fact]
    public void HelpThatWasLeftOnTheLastFloorMayComeAgain()
    {
        BreakBoxAmongMany();
        BreakBoxAmongMany();
        Assert.Equal(1, Bombs());

        ClimbTo(2);
        // A bomb left lying is cleared away with its floor and no longer counts as the one
        // allowed, so the next box can give another.
        Assert.Equal(0, Bombs());
        BreakBoxAmongMany();
        Assert.Equal(1, Bombs());

        static int Bombs() => Scene.m_ListItemDrops.Count(drop => drop.m_ItemDropType == ItemDropType.Bomb);
    }

    [Fact]
    public void EachMapCanBeWonInEachOfItsRounds()
    {
        List<string> stuck = [];
        foreach (var map in EndlessMapInfo.Own().Concat(EndlessMapInfo.Borrowed()))
        {
            // The number of rounds is known only once the map is laid, so the loop starts with one
            // and corrects itself. A map with three zones is laid for zone 0, zones becomes 3, and
            // zones 1 and 2 follow.
            for (int zone = 0, zones = 1; zone < zones; zone++)
            {
                Lay(map, zone);
                zones = Mission.m_RoomModel.m_ListZoneData.Count;
                // Failures are gathered, so one run names every map and round that cannot be won.
                if (!Win()) stuck.Add($"{map} {zone}");
            }
        }
        Assert.Empty(stuck);
    }

    static void BreakBoxAmongMany()
    {
        RunData.m_ListBoxItemChance.Clear();
        RunData.ConfigDropBoxRate(101, BoxItem.Gold);
        GameConfigManager.CF_ENEMY_BOMB_SPAWN_THRESHOLD = 0;
        var box = Place(EnemyNameCode.act1_orc1, Hero.Position + new Vector2(8, 8));
        // No real box is broken: an ordinary enemy is passed off as one in the notice that a
        // destroyed box would send.
        EnemyObserverCenter.DefaultCenter.PostNotification(NotificationKey.OnBoxDestroyed, box);
    }

    /// <summary>
    /// The old mission has to stop first. Map, world and round are written after the step to the
    /// next round and before PickSpecific, which reads them; TakeFloor comes last.
    /// </summary>
    static void Lay(EndlessMapInfo map, int zone)
    {
        Mission.StopMission();
        Tower.OntoNextRound();
        (RunData.m_EndlessMapMissionType, RunData.m_CurWorld, RunData.m_ChosenRoundNumEndless) = (map.mapMode, map.mapIds, zone);
        Assert.True(Mission.PickSpecific(), $"{map} {zone}");
        Tower.TakeFloor();
    }

    /// <summary>Goes to the floor's boss, and beats whatever comes as one.</summary>
    bool Win()
    {
        Mission.ContinueLevel(int.MaxValue, Mission.currentRound);
        PlayChoosingPerks(() =>
        {
            // The condition is checked again and again, so bosses that come later are killed as
            // well. The copy is needed because a death may change the list while it is being
            // walked through.
            foreach (var boss in Scene.m_Bosses.Where(boss => boss.IS_ALIVE).ToList()) boss.DoDie(1000, DamType.Bullet, true);
            return MissionEndlessController.IsFloorWon;
        }, 30);
        return MissionEndlessController.IsFloorWon;
    }
}

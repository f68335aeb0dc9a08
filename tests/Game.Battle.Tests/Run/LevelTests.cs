/*
 * Reads story worlds through RoomModel.ParseData and checks that the enemies they name exist in
 * the game's data and prefabs. Read turns a world number into a room, GroupsOf flattens that room
 * to its enemy groups, and KindsWithout boils groups down to the names that lack something. The
 * last two tests need no story world: one parses small faulty JSON texts, the other loads the
 * defence formations.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class LevelTests : GuestTest
{
    [Fact]
    public void EveryStoryLevelReadsWithoutComplaintAndNamesOnlyKnownEnemies()
    {
        var complaints = new List<string>();
        void Note(LogLevel level, string line) => complaints.AddRange(level == LogLevel.Info ? [] : [line]);
        // Log.Written outlives this test, so the handler is taken off again below. ToList makes
        // the lazy Select read the rooms while the handler still listens.
        Log.Written += Note;
        var rooms = Enumerable.Range(1, 42).Select(Read).ToList();
        Log.Written -= Note;

        Assert.Empty(complaints);
        Assert.Equal(Enumerable.Range(1, 42), rooms.Select(room => room.m_WorldID));
        // Zones of 900 seconds in total demand the mode Minutes15; a broken minute gives a text
        // like Minutes7.5, which no enum name can match.
        Assert.All(rooms, room => Assert.Equal($"Minutes{room.m_ListZoneData.Sum(zone => zone.Seconds) / 60f}", $"{room.m_TimeMode}"));
        var groups = rooms.SelectMany(GroupsOf).ToList();
        Assert.All(groups, group => Assert.NotEmpty(group.m_FormationPos));
        Assert.Equal("", KindsWithout(
            group => GameDataManager.GetBossData(group.m_BossClass) ?? GameDataManager.GetEnemyData(group.m_EnemyClass), groups));
    }

    [Fact]
    public void EveryoneInTheOpenWorldsHasATemplate()
    {
        var groups = Enumerable.Range(1, GameUtils.GetMaxWorldAvail()).Select(Read).SelectMany(GroupsOf);
        Assert.Equal("", KindsWithout(group => GamePrefabManager.getInstance().GetPrefabEnemy(group.m_EnemyClass, group.m_BossClass), groups));
    }

    [Fact]
    public void WhatALevelLeavesOutOrGetsWrongIsMadeSound()
    {
        // X and Y are paired by index, so the third X, having no Y, is dropped.
        var group = Assert.IsType<EnemyGroupModel>(LevelRecord.Parse<EnemyGroupModel>(
            """{"EnemyClass": 10000, "aoe_on_death_type": 1, "FormationPosX": [1, 2, 3], "FormationPosY": [4, 5]}"""));
        Assert.Equal((EnemyNameCode.act1_orc1, 1, 3, 0),
            (group.m_EnemyClass, group.m_NumberEnemy, group.m_ImmortalShieldCD, group.m_DeltaTime));
        Assert.Equal((1, 1), (group.m_DmgEffectOnDeath.m_EffectTime, group.m_DmgEffectOnDeath.m_EffectValue));
        Assert.Equal([new(1, 4), new(2, 5)], group.m_FormationPos);

        var room = new RoomModel();
        // Zones are JSON texts inside JSON; the unreadable first one is left out without failing
        // the parse.
        Assert.True(room.ParseData(
            """{"ListZoneData": ["{broken", "{\"ListEXPChance\": [{\"rate\": 101, \"rewards\": [\"Blue\", 3]}]}"]}"""));
        Assert.Equal([EXPItem.Blue, EXPItem.Yellow], Assert.Single(room.m_ListZoneData).m_EXPDropChance[0].rewards);
    }

    [Fact]
    public void EveryDefenceFormationHasTargets() => Assert.All(
        Enum.GetValues<DefenseFormationType>(), type => Assert.NotEmpty(DefenseFormationConfig.LoadFormationConfig(type)?.TargetPlaces ?? []));

    /// <summary>
    /// Names a boss group by its boss, others by their enemy; an empty string means nothing is
    /// missing.
    /// </summary>
    static string KindsWithout(Func<EnemyGroupModel, object?> need, IEnumerable<EnemyGroupModel> groups) => string.Join(", ",
        groups.DistinctBy(group => (group.m_EnemyClass, group.m_BossClass)).Where(group => need(group) is null)
            .Select(group => group.m_BossClass != BossNameCode.None ? $"{group.m_BossClass}" : $"{group.m_EnemyClass}"));

    static RoomModel Read(int world)
    {
        var room = new RoomModel();
        room.ParseData(GameUtils.LoadMapStory(world)?.Text);
        return room;
    }

    static IEnumerable<EnemyGroupModel> GroupsOf(RoomModel room) => room.m_ListZoneData
        .SelectMany(zone => zone.m_ListWaveData.Concat(zone.m_ListBigWaveData).Concat(zone.m_ListEliteData).Append(zone.m_BossWaveData))
        .SelectMany(wave => wave.m_ListSubwaveData).SelectMany(subwave => subwave.m_ListGroupData);
}

/*
 * Checks that a run stored in the player prefs can be taken up again, and that a bad record does
 * not spoil the current run. The tests change RunData and the hero and store them with
 * SaveMission, or store JSON written by hand. They then open the room again or ask whether a saved
 * run exists, and compare. Record is the stored text, while SavedRun.Write gives the text of the
 * run as it stands now.
 */
using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class SavedRunTests : RunStateTest
{
    static string Record => GamePlayerPrefs.GetCurMissionStats();

    [Theory]
    [InlineData(GameMode.StoryMode)]
    [InlineData(GameMode.Challenge)]
    [InlineData(GameMode.BossRaid)]
    [InlineData(GameMode.Endless)]
    public void ARunComesBackAfterACrash(GameMode mode)
    {
        RunData.GoOnAs(mode);
        RunData.m_CurWorld = 2;
        RunData.m_CurRound = 1;
        RunData.m_Level = 7;
        RunData.m_CurrentChallengeModel = new() { m_ChapNumber = 2, m_MissionNumber = 3 };
        RunData.m_Blessings[BlessingType.Magnet] = 2;
        RunData.RecordDmgPerk(PerkType.Axe, 12.5f);
        RunData.CollectCoin(41);
        Hold("Crossbow:3 Axe:5 GiantBelt:2");
        Hero.Position = new(3, -4);
        // Half of the full health must come back below as the ratio 0.5.
        Hero.m_HeroDataCurrent.m_HP = Hero.m_HeroData.m_HP / 2;
        RunData.SaveMission(isClearData: false, timePlayed: 75);

        KillAndStart();
        RunData.InitRoom();

        Assert.True(RunData.IS_PLAY_SAVED_MISSION);
        Assert.Equal((mode, 2, 1, 7), (RunData.m_GameMode, RunData.m_CurWorld, RunData.m_CurRound, RunData.m_Level));
        Assert.Equal((75, 0.5f, new Vector2(3, -4), 41),
            (RunData.m_TimePlayed, RunData.m_HPRatio, RunData.m_SavedPos, RunData.m_CoinCollected));
        Assert.Equal(("Crossbow:3 Axe:5 GiantBelt:2", 12.5f), (Held(), RunData.GetDmgPerk(PerkType.Axe)));
        // Writing the restored run must give the stored text again, which also catches written
        // values that the checks above do not name.
        Assert.Equal(Record, SavedRun.Write(RunData));
    }

    [Fact]
    public void SavingTwiceCountsTheTimeOnce()
    {
        for (int save = 0; save < 2; save++)
        {
            // Two saves after 2 seconds each must total 4. If the second save added the whole time
            // since the start, the total would be 2 + 4 = 6.
            Seconds(2);
            RunData.SaveMission(isClearData: false, timePlayed: 0);
        }
        Assert.Equal(4, RunData.m_TotalTimeMission, 0.05f);
    }

    /// <summary>
    /// The first two rows are refused for their mode although the hero has health left, the third
    /// for his health of 0 in a mode that can be saved.
    /// </summary>
    [Theory]
    [InlineData(GameMode.Arena, 1)]
    [InlineData(GameMode.ClanBattle_Boss, 1)]
    [InlineData(GameMode.StoryMode, 0)]
    public void ARunThatCannotGoOnRemovesTheSavedOne(GameMode mode, float health)
    {
        RunData.SaveMission(isClearData: false, timePlayed: 1);
        // The first save has to succeed, or the empty record at the end would not prove a removal.
        Assert.NotEmpty(Record);

        RunData.GoOnAs(mode);
        Hero.m_HeroDataCurrent.m_HP = health;
        RunData.SaveMission(isClearData: false, timePlayed: 1);
        Assert.Empty(Record);
    }

    /// <summary>
    /// The rows are a text cut off midway, a word in place of the health data, a word in place of a
    /// perk's level, and an array in place of an object. The first three open with readable values,
    /// so a reader that applied them as it went would leave level 9 behind.
    /// </summary>
    [Theory]
    [InlineData("""{"game_mode": 6, "cur_act": 3, "level": 9, "list_ActivePerk": [{"name": "Ax""")]
    [InlineData("""{"game_mode": 6, "cur_act": 3, "level": 9, "list_HeroHPStart": "full"}""")]
    [InlineData("""{"game_mode": 6, "cur_act": 3, "level": 9, "list_ActivePerk": [{"name": "Axe", "level": "high"}]}""")]
    [InlineData("[1, 2]")]
    public void ADamagedRecordChangesNothing(string record)
    {
        string before = SavedRun.Write(RunData);
        GamePlayerPrefs.SaveCurMissionStats(record);

        Assert.False(GameDataManager.IsSavedMission());
        Assert.Equal(before, SavedRun.Write(RunData));
    }

    [Fact]
    public void UnknownNamesAndValuesOutOfRangeArePassedOver()
    {
        // The limit of 9 must come back as 6 and the -3 as 0. Spoon is dropped both as a perk and
        // as a damage entry, and of the drops just the Exp one stays, its missing x read as 0.
        GamePlayerPrefs.SaveCurMissionStats("""
            {"game_mode": 8, "cur_act": 1, "perk_limit": 9, "endless_atk_gem": -3, "dmg_record": {"None": 1, "Spoon": 2, "Axe": 3},
             "list_ActivePerk": [{"name": "Spoon", "level": 1}, {"name": "Axe", "level": 2}],
             "list_ItemDrop": [{"item_type": "Ruby"}, {"x": 1}, {"item_type": "Exp", "exp_type": "Blue", "y": 2}]}
            """);
        // The record written by hand has no resume count. The 4 is set and saved before InitRoom
        // and must still be there after it.
        RunData.m_CountResume = 4;
        RunData.SaveMissionWithResumeTime();
        RunData.InitRoom();

        Assert.Equal((6, 0, 4, "Axe:2"), (RunData.m_PerkLimit, RunData.m_ATK_Gem, RunData.m_CountResume, Held()));
        Assert.Equal([PerkType.Axe], RunData.m_DmgPerkCounter.Keys);
        Assert.Equal([new(ItemDropType.Exp, (int)EXPItem.Blue, new(0, 2))], RunData.m_DropCache);
    }
}

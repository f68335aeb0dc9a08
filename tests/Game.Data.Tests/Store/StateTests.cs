/*
 * Checks the rules of the player's state in memory: its JSON form, quests and achievements,
 * streaks, the season event, free upgrades, the inventory and gear. The tests that need a whole
 * state share m_State, which the constructor makes anew for each test, and the others build the
 * small object they examine. Methods are called in the order of play, and the results are then
 * read back through the getters or the JSON text.
 */
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class StateTests : GameTest
{
    readonly DBUserProperty m_State;

    // Not where the field is declared: a state asks the server for the date, and that would run before the test has its folder.
    public StateTests() => m_State = new();

    [Fact]
    public void TheStateIsWrittenInTheFormThatTheServerKnows()
    {
        // The pair is written as Item1 and Item2, and 30 hours become "1.06:00:00", one day and
        // six hours.
        m_State.mini_event_time["event"] = (new DateTime(2027, 1, 4), TimeSpan.FromHours(30));
        m_State.season_event_data.UpdateQuestPoint(SeasonEventQuestType.KillEnemy, 4);
        string text = Json.Write(new DBGameData { data = m_State });

        Assert.Contains("""{"event":{"Item1":"2027-01-04T00:00:00","Item2":"1.06:00:00"}}""", text);
        Assert.Contains("""{"KillEnemy":4}""", text);
        // Columns such as db_data must stay out of the JSON, which has the state itself under
        // data.
        Assert.DoesNotContain("\"db_", text);
    }

    [Fact]
    public void AFreshAchievementFollowsItsOwnProgressAndStoredFlagsOnlyRise()
    {
        m_State.UpdateDailyQuestPoint("Login", 2);
        Assert.Equal(0, m_State.GetPlayerGameAchievement("Login_2").m_IsComplete);
        m_State.UpdateGameAchievementPoint("Login", 2);
        Assert.Equal(1, m_State.GetPlayerGameAchievement("Login_2").m_IsComplete);
        // Completion was worked out from the points when asked for, and asking has stored nothing.
        Assert.Empty(m_State.game_achievement_st);

        m_State.UpdatePlayerDailyQuest(new() { questId = "daily_1", m_IsClaimed = 1 });
        // This update carries m_IsClaimed as 0, yet the claim from the line before must survive.
        m_State.UpdatePlayerDailyQuest(new() { questId = "daily_1", m_IsReclaimed = 1 });
        Assert.True(m_State.IsDailyQuestClaimed("daily_1"));
        Assert.Equal(1, m_State.GetPlayerDailyQuest("daily_1").m_IsReclaimed);
    }

    [Fact]
    public void AWinEndsALosingStreakAndCountsAfterAPurchaseOnly()
    {
        m_State.AddLoseCount(3);
        m_State.count_win_after_purchase = 0;
        m_State.AddWinCount(3);

        Assert.Equal((0, 1), (m_State.GetLoseCountByChap(3), m_State.GetWinCountByChap(3)));
        Assert.Equal((0, 1), (m_State.count_seri_lose, m_State.count_seri_win));
        // Setting a counter to 0 starts it, so the win raises it to 1. The other still has its
        // initial -1, and wins leave it alone.
        Assert.Equal((1, -1), (m_State.count_win_after_purchase, m_State.count_win_after_purchase_10_usd));
    }

    [Fact]
    public void ANewEventDayCountsTheLoginAndStartsQuestsAndSpinsAnew()
    {
        var season = m_State.season_event_data;
        season.SetLogin(1, false);
        season.SetLogin(2, false);
        season.ClaimDailyQuest("easy");
        season.today_spin = 5;
        season.season_event_spin_ad = 0;
        // Spins and the claim were set after the second call, so it is this third one, with the
        // same arguments, that has to clear them.
        season.SetLogin(2, false);

        Assert.Equal((1, 1, 0), (season.login_count, season.GetQuestPoint(SeasonEventQuestType.Login), season.today_spin));
        Assert.True(season.season_event_spin_ad > 0);
        Assert.False(season.IsDailyQuestClaimed("easy"));
    }

    [Fact]
    public void AFreeUpgradeIsCountedByTheDayAndWithdrawnWhenPassedOver()
    {
        // The last showing was a month ago, with the same day number in most months. The count
        // must begin again at 1 instead of going on to 7, so comparing day numbers alone would not
        // do.
        var offer = new AdUpgradeData { cumulativeNormalUpgrade = 3, showCount = 6, lastShowTime = Noon.AddMonths(-1) };
        Assert.False(offer.IsFreeAdUpgradeAvailable());

        offer.SetShowAdUpgrade(true);
        offer.IncreasePlayCount(2);
        Assert.Equal((1, true), (offer.showCount, offer.IsFreeAdUpgradeAvailable()));

        // The offer outlasts two plays. The third withdraws it and sets the collected upgrades and
        // the plays back to 0.
        offer.IncreasePlayCount(1);
        Assert.Equal((false, 0, 0), (offer.isShowingAdUpgrade, offer.cumulativeNormalUpgrade, offer.playCount));
    }

    [Fact]
    public void TheInventoryListsWhatIsHeldInItsOrder()
    {
        var gameData = new DBGameData { data = m_State, revive = -1 };
        m_State.SetChestSSelectByRarity(ItemRarity.Epic, 1);
        m_State.SetKey_Gold(2);
        m_State.SetKey_Silver(0);

        // The silver key with 0 and the revive of -1 are left out. The key comes first although
        // the chest was set before it.
        Assert.Equal(
            [(RewardType.key, 2, 0, false), (RewardType.equipment, 1, 3, true)],
            gameData.GetListInventoryItems().Select(item => (item.type, item.count, item.rarity, item.select_item)));
    }

    /// <summary>
    /// Merge material of rarity 8 folds to 6 and loses its level, while 15 stays. Other gear keeps
    /// rarity 8 and level 20, and a rarity of -1 is raised to 0.
    /// </summary>
    [Theory]
    [InlineData("merge_material_boots", 8, 6, 0)]
    [InlineData("merge_material_boots", 15, 15, 0)]
    [InlineData("Crossbow", 8, 8, 20)]
    [InlineData("Crossbow", -1, 0, 20)]
    public void OnlyMergeMaterialFoldsToItsTier(string name, int rarity, int foldedRarity, int level)
    {
        var item = new EquipmentModel { m_NameCode = name, m_Rarity = rarity, m_Level = 20 }.Clone();
        Assert.Equal((foldedRarity, level), (item.m_Rarity, item.m_Level));
    }

    [Fact]
    public void EachRarityHasItsOwnPerkAndEachSlotItsOwnItem()
    {
        // A perk is written as name:value. Without a name there is no perk, and a value that is no
        // number still leaves the name. Rarity 20 has no perk of its own and gets the common one.
        var written = new DBEquipmentPerk { common_perk = "BonusATK:0.15", rare_perk = ":5", legendary_2_perk = "Freeze:abc" };
        var perks = EquipmentPerkModel.GetListEquipmentPerkModel(written);
        Assert.Equal(0.15f, perks?.GetEquipmentPerkModelByRarity(20)?.value);
        Assert.Null(perks?.rare_perk);
        Assert.Equal("Freeze", perks?.GetEquipmentPerkModelByRarity(ItemRarity.Legendary_2)?.namecode);

        var loadout = new DBPlayerEquipment();
        foreach (var slot in Enum.GetValues<EquipmentSlot>())
        {
            loadout.SetItem(slot, $"{slot}");
            // Looking for the slot's name with its own value would reveal two slots that share a
            // field.
            Assert.Contains($"\"{slot}\":\"{slot}\"", Json.Write(loadout));
        }
        Assert.Equal((6, ""), (loadout.CountEquippedSlots(), loadout.GetItem((EquipmentSlot)13)));
    }
}

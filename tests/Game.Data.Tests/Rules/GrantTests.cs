/*
 * Tests that rewards reach the player's balances once, in full, and survive a restart. Most tests
 * build an OfferData by hand or from a configured row or string, pass it to OfflineLogic.Grant and
 * compare the returned reward with what Data, State and the item tables then hold. Balances takes
 * a snapshot through the readers in s_Balances, so a change to an unrelated balance is noticed as
 * well. KillAndStart separates what was stored from what was only in memory.
 */
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class GrantTests : GuestTest
{
    /// <summary>
    /// The entries are functions, so each snapshot reads the current Data and State, also after a
    /// restart. Material and shards are summed over their kinds, while key reads only the gold one,
    /// which is the token name used in the first test.
    /// </summary>
    static readonly Dictionary<RewardType, Func<long>> s_Balances = new()
    {
        [RewardType.gold] = () => Data.gold,
        [RewardType.ruby] = () => Data.ruby,
        [RewardType.exp] = () => Data.exp,
        [RewardType.stamina] = () => Data.stamina.value,
        [RewardType.revive] = () => Data.revive,
        [RewardType.rune] = () => State.rune,
        [RewardType.hero_material] = () => State.hero_material,
        [RewardType.pet_material] = () => State.pet_material,
        [RewardType.pet_evolve_material] = () => State.pet_evolve_material,
        [RewardType.training_material] = () => State.training_material,
        [RewardType.training_special_material] = () => State.training_special_material,
        [RewardType.skip_ads_token] = () => State.skip_ads_token,
        [RewardType.arena_token] = () => State.arena_token,
        [RewardType.arena_ticket] = () => State.arena_ticket,
        [RewardType.challenge_token] = () => State.challenge_7days.challenge_token,
        [RewardType.daily_quest_token] = () => State.daily_quest_record.daily_quest_token,
        [RewardType.weekly_quest_token] = () => State.weekly_quest_record.weekly_quest_token,
        [RewardType.season_event_token] = () => State.season_event_data.season_event_token,
        [RewardType.season_event_coin] = () => State.season_event_data.season_event_coin,
        [RewardType.mini_event_monopoly_token] = () => State.mini_event_monopoly_data.mini_event_monopoly_token,
        [RewardType.mini_event_monopoly_elective_dice] = () => State.mini_event_monopoly_data.mini_event_monopoly_elective_dice,
        [RewardType.mini_event_whackamole_token] = () => State.mini_event_whackamole_data.mini_event_whackamole_token,
        [RewardType.mini_event_bouncewick_token] = () => State.mini_event_bouncewick_data.mini_event_bouncewick_token,
        [RewardType.graveyard_pickaxe] = () => State.graveyard_pickaxe,
        [RewardType.graveyard_sword] = () => State.graveyard_sword,
        [RewardType.graveyard_TNT] = () => State.graveyard_TNT,
        [RewardType.material] = () => State.material.Values.Sum(),
        [RewardType.key] = () => State.keys.GetValueOrDefault("gold"),
        [RewardType.shard] = () => State.shards.Values.Sum(),
        [RewardType.equipment] = () => DBHelper.GetList<DBPlayerEquipmentItem>().Count,
        [RewardType.alchemy_stone] = () => DBHelper.GetList<DBPlayerAlchemyStoneItem>().Count,
        [RewardType.pet] = () => DBHelper.GetList<DBPlayerPetItem>().Count,
    };

    [Fact]
    public void EachKindOfConfiguredRewardRaisesItsOwnBalanceAndIsShown()
    {
        foreach (var kind in s_Balances.Keys)
        {
            var expected = Balances();
            // The one expected change is 3 on the kind's own balance. As whole snapshots are
            // compared, a reward that also touches another balance fails.
            expected[kind] += 3;
            var row = new ItemRewardDataConfig { item_type = kind.ToString(), amount = 3, tokenName = "gold" };

            var shown = BaseRewardData.GetListItemRewardData(OfflineLogic.Grant(row.ConvertToOfferData(), "test").data);

            Assert.Equal(expected, Balances());
            // The entries are summed because a reward may be shown in several parts. Arena tokens
            // are checked by balance only.
            if (kind != RewardType.arena_token) Assert.Equal(3, shown.Where(entry => entry.type == kind).Sum(entry => entry.count));
        }
        // One restart after the loop checks the stored value of all the kinds together.
        var beforeTheKill = Balances();
        KillAndStart();
        Assert.Equal(beforeTheKill, Balances());
    }

    [Fact]
    public void BalancesNeitherWrapNorShrink()
    {
        // Gold is a long and takes both grants on top of the starting 500, giving 4294967794.
        // Runes are an int and must stop at int.MaxValue, and the negative revive is ignored
        // instead of subtracted.
        for (int time = 0; time < 2; time++)
            OfflineLogic.Grant(new OfferData { gold = int.MaxValue, rune = int.MaxValue, revive = -5 }, "test");

        Assert.Equal((500 + 2L * int.MaxValue, int.MaxValue), (Data.gold, State.rune));
        Assert.Equal(DBHelper.GetConfigInt("init_revive", 0), Data.revive);
    }

    [Fact]
    public void ExperienceClimbsSeveralLevelsAndPaysForEach()
    {
        DBPlayerLevel[] levels = [DBHelper.GetPlayerLevel(1)!, DBHelper.GetPlayerLevel(2)!];
        var bonus = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(levels.SelectMany(level => level.rewards));
        var before = (Data.ruby, State.rune);

        // The experience covers levels 1 and 2 exactly, plus 1. The player therefore ends at level
        // 3 with 1 left over and has the rewards of both levels.
        var reward = OfflineLogic.Grant(new OfferData { exp = (int)levels.Sum(level => level.xp) + 1 }, "test").data!;

        Assert.True(bonus is { ruby: > 0, rune: > 0 } && reward.is_next_level);
        Assert.Equal((3, 1, before.ruby + bonus.ruby, before.rune + bonus.rune), (Data.level, Data.exp, Data.ruby, State.rune));
        Assert.Equal(Json.Write(bonus), Json.Write(reward.level_up_rewards));
        // Even boundless experience must stop one level above the last row, and what is left over
        // may not lift the player further.
        var top = OfflineLogic.CheckLevelUp(1, long.MaxValue);
        Assert.Equal(DBHelper.GetList<DBPlayerLevel>().Count + 1, top.next_level);
        Assert.False(OfflineLogic.CheckLevelUp(top.next_level, top.new_exp).can_level_up);
    }

    [Fact]
    public void AnOlderSaveGetsTheRunesOfItsLevelsOnce()
    {
        // Setting the level directly skips the rewards for the levels before it, as in a save that
        // was never paid for them.
        Data.level = 9;
        int before = State.rune;
        // Both numbers are differences from the start: the first climb brings 2 runes and the
        // second adds none. The level is read anew each time, so each grant carries just the
        // experience for one more level.
        Assert.Equal([2, 2], Enumerable.Range(0, 2).Select(_ =>
        {
            OfflineLogic.Grant(new OfferData { exp = (int)DBHelper.GetPlayerLevel(Data.level)!.xp }, "test");
            return State.rune - before;
        }));
    }

    /// <summary>
    /// Up to world 5 prizes stay at their base; after that each world adds a tenth of it. World 6
    /// gives 200 * 1.1 = 220, and world 33 gives 200 * 3.8 = 760 and 800 * 3.8 = 3040.
    /// </summary>
    [Theory]
    [InlineData(1, 200, 800)]
    [InlineData(5, 200, 800)]
    [InlineData(6, 220, 880)]
    [InlineData(33, 760, 3040)]
    public void FromTheSixthWorldOnThePrizesOfQuestsAndRoomsGrowWithIt(int world, int quest, int room)
    {
        UserData.SetDataInt(UserData.BEST_WORLD, world);
        var shown = DBHelper.GetList<DBDailyQuest>()[0].rewards.ConvertAll(reward => reward.Clone()).Find(reward => reward.type == RewardType.gold)!;
        var paid = OfflineLogic.Grant(ItemRewardDataConfig.ConvertListRewardConfigToOfferData([shown]), "test").data!;
        // The shown and the paid amount must match, so the growth may be applied only once on the
        // way from the table to the purse.
        Assert.Equal((quest, quest), (shown.count, paid.gold));
        Assert.Equal(room, GachaManager.GetBPOffer(DBHelper.GetAchievement("World201.0-1")!.gachabox)!.gold);
    }

    [Fact]
    public void ANewHeroIsUnlockedAndAnOwnedOneTurnsIntoShards()
    {
        // A new guest already owns Knight but not Ninja, so one bundle covers both cases.
        var reward = OfflineLogic.Grant(new OfferData { heroes = { ["Knight"] = 1, ["Ninja"] = 1 } }, "test").data!;

        Assert.Equal("Ninja", Assert.Single(reward.unlock_heros).hero_name_code);
        // The owned hero is taken out of the heroes and appears only as shards, so the player is
        // not told of a hero gained twice.
        Assert.Equal(["Ninja"], reward.heroes.Keys);
        Assert.True(reward.shards["Knight"] > 0 && reward.shard_inc.Count == 0);
        Assert.Equal(reward.shards["Knight"], DBHelper.GetHeroShard("Knight"));
    }

    [Fact]
    public void OnlyConfiguredHeroesAreEverStored()
    {
        // Ten draws may well repeat a hero, which must not add a second row, and an unknown name
        // must be dropped without one.
        for (int time = 0; time < 10; time++) OfflineLogic.Grant(GachaManager.GetByBoxItemByName("Hero", "", 1), "test");
        OfflineLogic.Grant(new OfferData { heroes = { ["Nobody"] = 1 } }, "test");

        var names = DBHelper.GetListPlayerHeros().ConvertAll(hero => hero.hero_name_code);
        Assert.True(names.Count > 1);
        Assert.Distinct(names);
        Assert.All(names, name => Assert.NotNull(DBHelper.GetHeroConfigByNameCode(name)));
    }

    [Fact]
    public void VouchersAreCountedInsteadOfItems()
    {
        var bundle = GachaManager.GetByBoxItemByName("Equipment", "select_item", 2, rarity: 3)!;
        bundle.AddOffer(GachaManager.GetByBoxItemByName("SpecialEquipment", "select_item", 1, rarity: 3));
        bundle.AddOffer(GachaManager.GetByBoxItemByName("SpecialPet", "select_item", 1, rarity: 3));

        var reward = OfflineLogic.Grant(bundle, "test").data!;

        Assert.Empty(reward.equipments);
        Assert.Equal(2, State.GetChestSelectByRarity(ChestSelectItemType.Equipment, ItemRarity.Epic));
        // The voucher for special equipment and the one for a special pet add up to 2 here, while
        // the reward below lists them apart.
        Assert.Equal(2, State.GetChestSSelectByRarity(ItemRarity.Epic));
        Assert.Equal(2, reward.chest_select_rarity["Epic"]);
        Assert.Equal((1, 1), (reward.chest_S_select_rarity["Epic"], reward.chest_pet_S_select_rarity["Epic"]));
    }

    [Fact]
    public void EveryWayToGrantKeepsItemsBalancesAndQueueThroughAKill()
    {
        const string Weapon = "Weapon:1:1";
        // Each entry is a function, so that one way at a time runs, directly followed by its own
        // restart. Each brings exactly one weapon, which lets the counts rise by one per round.
        Func<BaseResponse>[] ways =
        [
            () => OfflineLogic.ReceiveInterReward(GachaManager.GetBPOffer(Weapon), "test"),
            () => OfflineLogic.WatchAdReward("test", GachaManager.GetBPOffer(Weapon)),
            () => OfflineLogic.GetRewardGacha("Chest1_Gear", "test"),
            () => OfflineLogic.GetEndlessRewardString(Weapon, "test"),
            () => OfflineLogic.GetEventAchievement([new DBAchievement { achieveId = "a", gachabox = Weapon }]),
            () => OfflineLogic.FinishEndless(3, 60, GachaManager.GetBPOffer(Weapon)),
            () => OfflineLogic.FinishGoldRush(true, GachaManager.GetBPOffer(Weapon)),
            () => OfflineLogic.FinishBossRaid(false, GachaManager.GetBPOffer(Weapon)),
        ];
        foreach (var (done, way) in ways.Index())
        {
            Assert.Equal(1, way().success);
            KillAndStart();
            Assert.Equal((done + 1, done + 1), (DBHelper.GetList<DBPlayerEquipmentItem>().Count, State.item_collected));
            // The queued task has to survive as well as the item, or the two would no longer match
            // after a restart.
            Assert.Equal(done + 1, Queued().Count(name => name == "task_add_player_equipment_item"));
        }
    }

    [Fact]
    public void AnOperationThatBreaksHalfWayLeavesNothingBehind()
    {
        var before = Balances();

        // The outer bundle is empty, so a change could only come from the callback, which saves
        // gold and a weapon and then throws inside the operation.
        Assert.Throws<InvalidOperationException>(() => OfflineLogic.Grant(new OfferData(), "test", markClaimed: gameData =>
        {
            DBHelper.SaveBaseReward(OfflineLogic.GetReward(GachaManager.GetListBPOffer("Gold:5;Weapon:1:1"), gameData, "test"));
            throw new InvalidOperationException();
        }));

        Assert.Equal(before, Balances());
        // Time passes before the restart so that a write put off for a moment would also be
        // caught.
        Seconds(2);
        KillAndStart();
        Assert.Equal(before, Balances());
    }

    [Fact]
    public void AMailPaysOnceAndKeepsItsGift()
    {
        // The mail expires a day ahead, so the second refusal cannot be due to its age.
        var mail = new DBMail { id = 7, email_type = DBMail.GiftType, expire_time = Clock.UtcNow.AddDays(1) };
        mail.gift = new OfferData { gold = 40, shards = { ["random"] = 2 } };
        Assert.Equal(40, OfflineLogic.ReceiveMailReward(mail).data!.gold);
        // Paying has to turn "random" into a real hero's shards on a copy; the mail's own gift
        // keeps its entry.
        Assert.Equal(2, mail.gift.shards["random"]);

        KillAndStart();

        // A copy of the mail is presented after the restart and must be refused. The gold stays at
        // the starting 500 + 40 = 540.
        Assert.Equal(0, OfflineLogic.ReceiveMailReward(Json.Clone(mail)).success);
        Assert.Equal(540, Data.gold);
    }

    [Fact]
    public void AnAchievementIsMultipliedAndMarked()
    {
        var achievement = new DBAchievement { achieveId = "Login", rewards = [new() { item_type = "gold", amount = 10 }] };

        // The amount of 10 times the multiplier 3 gives 30, while the mark set under the
        // achievement's id is 1 whatever the multiplier.
        Assert.Equal(30, Await(APIHelper.ReceiveAchievement(achievement, 3)).data!.gold);
        Assert.Equal(1, UserData.GetDataInt("Login_rc", 0));
    }

    /// <summary>
    /// Returns a new dictionary of plain numbers, so a test may alter it as its expectation and
    /// later grants do not change it.
    /// </summary>
    static Dictionary<RewardType, long> Balances() => s_Balances.ToDictionary(kind => kind.Key, kind => kind.Value());
}

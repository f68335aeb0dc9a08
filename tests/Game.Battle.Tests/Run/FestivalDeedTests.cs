/*
 * Checks that actions in the game raise the points of the festival quests that ask for them. The
 * constructor opens a festival, stocks the player and writes one daily quest for each deed. Deeds
 * then pairs a deed with the action that performs it and the points it should bring, and the first
 * test runs through them. Finish stands in for a played battle by filling RunData and recording a
 * win. The deeds share one player, so what one spends or merges is gone for the next.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Pets;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.Services;
using static Gildrun.Data.SeasonEventDailyQuestType;

namespace Gildrun.Tests;

/// <summary>Whatever a festival's quest can ask for counts where it is done.</summary>
public sealed class FestivalDeedTests : BattleTest
{
    const string Gloves = "HunterGloves", Stone = "ArrowStone";

    public FestivalDeedTests()
    {
        // The festival is opened only once the time comes from the server.
        PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);
        FestivalStage.Open();
        Data.level = 200;
        Data.stamina.value = 100;
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        // Stock for the deeds that follow: gold, rubies and materials for upgrades and purchases,
        // and several copies of the same glove, stone and pet, because merging needs equal pieces.
        OfflineLogic.Grant(new OfferData
        {
            gold = 100_000,
            ruby = 500,
            hero_material = 500,
            pet_material = 500,
            material = { [OfflineLogic.AnyOne] = 500 },
            equipments = [.. Enumerable.Range(0, 3).Select(_ => new EquipmentItem { e_name_code = Gloves, level = 1 })],
            alchemy_stones = [.. Enumerable.Range(0, 3).Select(_ => new AlchemyStoneItem { e_name_code = Stone })],
            pets = [.. Enumerable.Range(0, 4).Select(_ => new PetItem { name_code = DBHelper.GetListPet()[0].namecode, level = 1 })],
        }, "test");

        // One quest for each deed, all of them on today's list.
        var deeds = Enum.GetNames<SeasonEventDailyQuestType>();
        string code = SeasonEventUtils.GetSeasonEventConfigModel()!._EventCode;
        // The name of the deed serves as quest id and as variable, so a test can ask for points by
        // that name. The target of 1000 lies far above the largest step of 70, and ids start at 1.
        DBHelper.SaveConfigs([.. deeds.Select((deed, id) =>
            new DBSeasonEventDailyQuest { id = id + 1, event_code = code, questId = deed, difficult = "easy", variable = deed, value = 1000 })]);
        Festival.list_showed_easy_quest = [.. deeds];
        // Starts the counts at 0 after the grant above, which itself handed out gold and rubies.
        foreach (string deed in deeds) Festival.SetDailyQuest(deed, 0);
    }

    static SeasonEventData Festival => SeasonEventUtils.GetSeasonEventUserData();

    /// <summary>
    /// The number is the rise expected from that single action. The dictionary is built anew on
    /// each read, so the test keeps one copy for both its loop and its last check.
    /// </summary>
    static Dictionary<SeasonEventDailyQuestType, (int Points, Action Do)> Deeds => new()
    {
        [PlayMainChapter] = (1, () => Finish(GameMode.StoryMode)),
        [PlayChallengeMode] = (1, () => Finish(GameMode.Challenge)),
        [PlayDailyChallenge] = (1, () => Finish(GameMode.DailyChallenge)),
        [PlayEndlessMode] = (1, () => Finish(GameMode.Endless)),
        [PlayBossRaid] = (1, () => Finish(GameMode.BossRaid)),
        [PlayGoldMine] = (1, () => Finish(GameMode.GoldRush)),
        [KillEnemy] = (12, () => Finish(GameMode.StoryMode)),
        [KillBoss] = (2, () => Finish(GameMode.BossRaid)),
        [ReceivePerks] = (3, () => Finish(GameMode.Endless)),
        [UpgradeMaxSkillMainChapter] = (1, () => Finish(GameMode.StoryMode)),
        [CompleteMatchMainChapter] = (1, () => Scene.m_MissionController.Object.GetInChildren<EnemyRoundController>()!.m_OnFinish!()),
        [GetGold] = (70, () => OfflineLogic.Grant(new OfferData { gold = 70 }, "test")),
        [GetRuby] = (7, () => OfflineLogic.Grant(new OfferData { ruby = 7 }, "test")),
        [SpendRuby] = (5, () => OfflineLogic.BuySeasonEventToken(1, 5)),
        [SpendStamina] = (6, () => OfflineLogic.StartMission(6)),
        [GetAlchemyStone] = (2, () => OfflineLogic.Grant(new OfferData { alchemy_stones = [new(), new()] }, "test")),
        [NormalPatrol] = (1, () =>
        {
            // Puts the last claim five hours back, so that there is patrol time to be claimed.
            State.patrol_data.last_receive = MyTimeManager.Now.AddHours(-5);
            OfflineLogic.ClaimPatrol();
        }
        ),
        [SeasonEventDailyQuestType.QuickPatrol] = (1, () => OfflineLogic.ClaimQuickPatrol(QuickPatrolType.Stamina)),
        [UpgradeEquipment] = (1, () =>
        {
            var piece = DBHelper.GetListPlayerEquipmentItems()[0];
            OfflineLogic.DoUpgradeEquipment(EquipmentUtils.GetUpgradeValue(piece), piece);
        }
        ),
        [UpgradeHero] = (1, () => OfflineLogic.LevelUp(OfflineLogic.CheckLevelUpStatus(DBHelper.GetCurrentHero()!), DBHelper.GetCurrentHero()!)),
        [UpgradeTalent] = (1, () => OfflineLogic.DoUpgrade(OfflineLogic.CheckUpgradeStatus())),
        [UpgradePet] = (1, () =>
        {
            var pet = PetUtils.GetListedPets()[0];
            OfflineLogic.DoUpgradePet(PetUtils.GetUpgradeValue(pet), pet);
        }
        ),
        [MergeEquipment] = (1, () => OfflineLogic.DoFuseAll()),
        [MergeAlchemy] = (1, () => OfflineLogic.DoFuseAllAlchemy()),
        [MergePet] = (1, () => OfflineLogic.DoFuseAllPet()),
        [SeasonEventDailyQuestType.OpenChest] = (10, () => OfflineLogic.Buy10ShopItem(Row("HeroShardChest1"), Paid, watchAds: false)),
        [BuyItemBlackMarket] = (1, () => OfflineLogic.BuyShopDailyItem(Row("DailyRune"), new(true, 1, "ruby"))),
        [PurchaseShop] = (1, () => GameTracking.TrackPurchase(Data, 1, "test", new PurchaseItemData(), 1)),
        [WatchAdsReward] = (1, () =>
        {
            DBHelper.IsNewDailyAdRewards();
            OfflineLogic.ClimbAdLadder(AdRewardsManager.GetDBAdRewards()[0]);
        }
        ),
        [InviteFriend] = (1, () => OfflineLogic.CountInvitation()),
        [ReferFriend] = (1, () =>
        {
            OfflineLogic.NoteReferralCode("TOWNBELL");
            OfflineLogic.EnterReferralCode("TOWNBELL");
        }
        ),
        [WatchQuestAd] = (1, () => OfflineLogic.AdvanceEventQuestByAd(
            SeasonQuestBook.Festival, SeasonQuestBook.Festival.Rows.First(row => row.variable == nameof(WatchQuestAd)))),
    };

    static ShopSaleStatus Paid => new(1, "ruby") { alt_price = 10, alt_price_unit = "ruby" };

    [Fact]
    public void EveryDeedCountsWhereItIsDone()
    {
        var deeds = Deeds;
        foreach (var (deed, (points, act)) in deeds)
        {
            // Only the rise is compared, because deeds overlap: a finished story run counts as a
            // chapter and also adds 12 kills, long before the turn of KillEnemy.
            int before = Festival.GetDailyQuestPoint($"{deed}");
            act();
            // The deed is part of the compared pair, so a failure names the one that went wrong.
            Assert.Equal((deed, points), (deed, Festival.GetDailyQuestPoint($"{deed}") - before));
        }

        // A visit is its own deed.
        Assert.Equal([Login], Enum.GetValues<SeasonEventDailyQuestType>().Except(deeds.Keys));
    }

    [Fact]
    public void TheMissionsCountToo()
    {
        Finish(GameMode.StoryMode);
        Finish(GameMode.BossRaid);
        Finish(GameMode.GoldRush);
        OfflineLogic.ClaimQuickPatrol(QuickPatrolType.Stamina);
        OfflineLogic.Buy10ShopItem(Row("HeroShardChest1"), Paid, watchAds: false);
        // The points come in the order of the enum's values. The 36 is three finished runs of 12
        // enemies each, and the 10 comes from the ten chests bought at once.
        Assert.Equal([1, 1, 10, 1, 36, 2], Enum.GetValues<SeasonEventQuestType>().Select(Festival.GetQuestPoint));
    }

    static DBShopItem Row(string name) => DBHelper.GetShopByNameCode(name)!;

    /// <summary>
    /// Records a won run without playing it, and its figures are the source of the points expected
    /// above: 12 enemies, 2 bosses and 3 perks.
    /// </summary>
    static void Finish(GameMode mode)
    {
        // A fresh id makes each call a run of its own, though several modes are finished one after
        // another.
        RunData.m_RunID = Guid.NewGuid().ToString();
        RunData.GoOnAs(mode);
        (RunData.m_KilledEnemiesTotal, RunData.m_KilledBossTotal) = (12, 2);
        RunData.m_PerkTypeCollected = [.. Enum.GetValues<PerkType>().Take(3)];
        // The deed for a skill at its height needs an evolved perk among those of the run.
        RunData.m_ListPerks = [RunData.m_ListAllPerks.First(perk => perk.IsEvolved)];
        RunRecords.Record(RunData, isWin: true);
    }
}

using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Pets;
using Gildrun.Rules;
using Gildrun.Services;
using static Gildrun.Meta.Offers.LimitedOfferUtils.TriggerType;

namespace Gildrun.Tests;

/// <summary>Whatever can bring up a limited offer is noted where it is done.</summary>
public sealed class OfferDeedTests : GuestTest
{
    const string Gloves = "HunterGloves", SpecialGloves = "DragonGloves";

    public OfferDeedTests()
    {
        Data.level = 40;
        OfflineLogic.Grant(new OfferData
        {
            gold = 10_000_000,
            ruby = 10_000,
            hero_material = 500,
            pet_material = 500,
            pet_evolve_material = 500,
            material = { [OfflineLogic.AnyOne] = 5000 },
            shards = { ["Knight"] = 100, ["Ninja"] = 100 },
            alchemy_stones = [.. Enumerable.Range(0, 4).Select(_ => new AlchemyStoneItem { e_name_code = "ArrowStone" })],
        }, "test");
    }

    static Dictionary<LimitedOfferUtils.TriggerType, Action> Acts => new()
    {
        [LevelUpAccount] = () => OfflineLogic.Grant(new OfferData { exp = 10_000_000 }, "test"),
        [Lose] = () => OfferDeeds.Fight(wins: false),
        [LoseSeri] = () => OfferDeeds.Fight(wins: false),
        [Win] = () => OfferDeeds.Fight(wins: true),
        [WinSeri] = () => OfferDeeds.Fight(wins: true),
        [FinishChap] = () => OfferDeeds.Fight(wins: true),
        [AdsWatch] = () => GameTracking.TrackRewardAds("test"),
        [ClaimPatrol] = () => OfflineLogic.ClaimQuickPatrol(QuickPatrolType.Ruby),
        [PlayDailyChallenge] = () => new DailyChallengeRules().RecordRun(isWin: false),
        [OpenChest] = () => Buy("Chest1"),
        [OpenChestS] = () => Buy("SpecialChest1"),
        [OpenChestHeroShard] = () => Buy("HeroShardChest1"),
        [SpendRuby] = () => Buy("HeroShardChest1"),
        [SpendGold] = () => Buy("AlchemyChest1", "gold"),
        [EarnRuby] = () => OfflineLogic.Grant(new OfferData { ruby = 1 }, "test"),
        [EarnGold] = () => OfflineLogic.Grant(new OfferData { gold = 1 }, "test"),
        [LevelUpHero] = () => OfflineLogic.LevelUp(OfflineLogic.CheckLevelUpStatus(Hero("Knight")), Hero("Knight")),
        [EvolveHero] = () => OfflineLogic.Evolve(OfflineLogic.CheckEvolveStatus(Hero("Knight")), Hero("Knight")),
        [UnlockHero] = () => OfflineLogic.UnlockHero(OfflineLogic.CheckLevelUpStatus(Hero("Ninja")), Hero("Ninja")),
        [UpgradeTalent] = () => OfflineLogic.DoUpgrade(OfflineLogic.CheckUpgradeStatus()),
        [UpgradeTalentSeri] = OfferDeeds.LearnTalents,
        [EquipAlchemyStone] = () => OfflineLogic.DoEquip(DBHelper.GetListPlayerAlchemyItems()[0], AlchemySlotType.ATK_Slot_1),
        [FuseAlchemyStone] = () => OfflineLogic.DoFuse([.. DBHelper.GetListPlayerAlchemyItems().Take(3)]),
        [Fuse] = () => Merge(Gloves),
        [FuseSeri] = () => Merge(Gloves),
        [FuseS] = () => Merge(SpecialGloves),
        [FuseSSeri] = () => Merge(SpecialGloves),
        [LevelUpEquipment] = () => Raise(Gloves),
        [LevelUpEquipmentS] = () => Raise(SpecialGloves),
        [LevelUpPet] = () => Feed("Kitten"),
        [LevelUpPetS] = () => Feed("Unicorn"),
    };

    [Fact]
    public void EachDeedBringsUpItsOfferForItsWhile()
    {
        var acts = Acts;
        foreach (var (deed, act) in acts)
        {
            // An empty value asks only whether it was ever done.
            var offer = new DBShopItem
            {
                name_code = $"{deed}",
                box = "Pack2",
                cond_type = "Limited",
                data = { trigger = $"{deed}||", duration = "6h" },
            };
            bool IsOffered() => LimitedOfferUtils.CanShowLimitedOfferItem(offer, MyUserSegment.Unknow);

            LimitedOfferUtils.RemoveAllTriggers();
            bool before = IsOffered();
            act();
            bool after = IsOffered();
            Clock.Fake(Clock.UtcNow.AddHours(6));
            Assert.Equal((deed, false, true, false), (deed, before, after, IsOffered()));
        }
        Assert.Empty(Enum.GetValues<LimitedOfferUtils.TriggerType>().Except(acts.Keys));
    }

    static HeroModel Hero(string name) => DBHelper.GetAllPlayersHeroModels().First(hero => hero.m_NameCode == name);

    static void Buy(string chest, string unit = "ruby") =>
        OfflineLogic.BuyShopItem(DBHelper.GetShopByNameCode(chest)!, new(1, unit), watchAds: false);

    static EquipmentModel Own(string name) => DBHelper.GetPlayerEquipmentFromDB(OfflineLogic.Grant(
        new OfferData { equipments = [new EquipmentItem { e_name_code = name, rarity = (int)ItemRarity.Epic, level = 1 }] }, "test")
            .data!.equipments[0])!;

    static void Merge(string name) => OfflineLogic.DoFuse([Own(name), Own(name), null]);

    static void Raise(string name)
    {
        var gear = Own(name);
        OfflineLogic.DoUpgradeEquipment(EquipmentUtils.GetUpgradeValue(gear), gear);
    }

    static void Feed(string name)
    {
        var pet = DBHelper.GetPetModelByUid(OfflineLogic.Grant(new OfferData { pets = [new PetItem { name_code = name }] }, "test").data!.pets[0])!;
        OfflineLogic.DoUpgradePet(PetUtils.GetUpgradeValue(pet), pet);
    }
}

using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.Services;
using static Gildrun.Meta.Offers.LimitedOfferUtils;

namespace Gildrun.Tests;

public sealed class OfferConditionTests : GuestTest
{
    public OfferConditionTests() => Data.level = 5;

    [Theory]
    [InlineData("", true)]
    [InlineData("LevelAccount", true)]
    [InlineData("LevelAccount|5", true)]
    [InlineData("LevelAccount|=|05", false)]
    [InlineData("LevelAccount|!=|4", false)]
    [InlineData("levelaccount|5", false)]
    [InlineData("0|5", false)]
    [InlineData("LoseSeri", false)]
    [InlineData("LoseSeri|>=|3_OR_LevelAccount|>=|5", true)]
    [InlineData("LoseSeri|>=|3_AND_LevelAccount|>=|5", false)]
    [InlineData("LevelAccount|5_AND_LoseSeri|>|2_OR_WinSeri|>|3", true)]
    [InlineData("Nothing_OR_LevelAccount", true)]
    [InlineData("LoseSeri#LevelAccount", true)]
    [InlineData("_OR_LevelAccount", true)]
    [InlineData("LevelAccount_AND_", false)]
    [InlineData("RubyRemain|>=|1000.5", false)]
    [InlineData("GoldRemain|>|abc", true)]
    [InlineData("NotEnoughRune", false)]
    [InlineData("NotEnoughRune|=|False", true)]
    public void AConditionIsAllOfOrAnyOf(string condition, bool holds)
    {
        Data.ruby = 1000;
        Data.gold = 5_000_000_000;
        Assert.Equal(holds, CheckTriggers(condition, isCondition: true));
    }

    [Fact]
    public void EveryConditionHasAValueAndATriggerOnlyOnceItIsRecorded()
    {
        Assert.All(Enum.GetNames<ConditionType>(), name => Assert.NotEmpty(GetConditionValue(Data, name)));
        Assert.False(CheckTriggers("Lose|>=|0", isCondition: false));

        RecordTrigger(Data, TriggerType.Lose, 3);
        RecordTrigger(Data, TriggerType.UnlockHero, "Ninja");
        Assert.True(CheckTriggers("Lose_AND_UnlockHero|=|Ninja", isCondition: false));
        Assert.False(CheckTriggers("UnlockHero", isCondition: false));
    }

    [Theory]
    [InlineData("Spent", "usd>10", "", false)]
    [InlineData("Spent", "usd>=10", "usd>20", true)]
    [InlineData("Spent", "", "usd=10", false)]
    [InlineData("Level", "Hero_Knight>=1", "Hero_Knight>5", true)]
    [InlineData("Level", "Hero_Knight>=1", "", false)]
    [InlineData("Level", "Hero_Ninja>=0", "Hero_Knight>5", false)]
    [InlineData("LevelAccount", "", "Lvl2", true)]
    [InlineData("LevelAccount", "Lvl5", "Lvl5", true)]
    [InlineData("LevelAccount", "Lvl6", "", false)]
    [InlineData("BestChapter", "Chap2", "", false)]
    [InlineData("LoseChapter", "Chap1:2", "", true)]
    [InlineData("LoseChapter", "Chap1:3", "", false)]
    [InlineData("LoseChapter", "Chap0:9", "", true)]
    [InlineData("LoseChapter", "Chap1:2", "Lvl5", false)]
    [InlineData("LoseChapter", "Chap1:2", "Chap1", true)]
    [InlineData("LoseChapter", "Chap1:2", "Chap1:0", false)]
    [InlineData("Achievement", "NoSuchGoal", "", false)]
    [InlineData("Fuse", "", "", false)]
    [InlineData("Moon", "", "", false)]
    public void ARowShowsFromItsStartConditionToItsEnd(string kind, string start, string end, bool shows)
    {
        State.usd_spent = 10;
        State.GetGamePlayCount(GameMode.StoryMode, 1).m_LoseCount = 2;
        var row = new DBShopItem { name_code = "Row", box = "Pack2", cond_type = kind, a_cond = start, e_cond = end };
        Assert.Equal(shows, ShopOfferUtils.CheckCondition(row));
    }

    [Theory]
    [InlineData("NoSuchBox", "Lvl3", "1d")]
    [InlineData("Pack2", "Level three", "1d")]
    [InlineData("Pack2", "Lvl3", "a day")]
    public void ARowThatCannotBeReadIsLeftOutAndTheRestStands(string box, string condition, string duration)
    {
        var row = Some(DBHelper.GetShopByNameCode("StarterPack"));
        Assert.Contains(row, ShopOfferUtils.GetHomeMenuOffer());
        row.box = box;
        row.a_cond = condition;
        row.data.duration = duration;

        int warnings = 0;
        Log.Written += (_, line) => warnings += line.Contains(row.name_code) ? 1 : 0;
        ShopOfferUtils.GetHomeMenuOffer();
        Assert.Equal(["SuggestPack"], ShopOfferUtils.GetHomeMenuOffer().Select(offer => offer.name_code));
        Assert.Equal(1, warnings);
    }

    [Theory]
    [InlineData("1d", "", 1439, 60)]
    [InlineData("1d", "", 1440, 0)]
    [InlineData("1d", "7d", 10079, 0)]
    [InlineData("1d", "7d", 10080, 86400)]
    [InlineData("1d", "0m", 1440, 0)]
    [InlineData("1d", "", -60, 90000)]
    [InlineData("", "", 99999, double.PositiveInfinity)]
    public void ARowsWindowBeginsAtItsFirstCheck(string duration, string repeat, int minutesLater, double secondsLeft)
    {
        var row = new DBShopItem { name_code = "Row", cond_type = "Limited", data = { duration = duration, repeat = repeat } };
        Assert.False(ShopOfferUtils.CheckTimeAvail(passCondition: false, row));
        Assert.True(ShopOfferUtils.CheckTimeAvail(passCondition: true, row));

        Pass(minutesLater);
        Assert.Equal(secondsLeft > 0, ShopOfferUtils.CheckTimeAvail(passCondition: true, row));
        Assert.Equal(secondsLeft, ShopOfferUtils.GetSecondsLeft(row));
    }

    [Theory]
    [InlineData("", 1500, 0)]
    [InlineData("1440m", 100, 0)]
    [InlineData("1440m", 1500, 3600)]
    [InlineData("0m", 100, 3600)]
    public void AnOffersOwnWindowBeginsAnewAtTheFirstCheckAfterItsRepeat(string repeat, int minutesLater, double secondsLeft)
    {
        var window = new OfferWindow("60m", repeat);
        Assert.Equal(0, window.SecondsLeft("key"));
        Assert.True(window.Check("key"));

        Pass(minutesLater);
        Assert.Equal((secondsLeft > 0, secondsLeft), (window.Check("key"), window.SecondsLeft("key")));
    }

    [Theory]
    [InlineData("IAP_Whale", MyUserSegment.Unknow, true)]
    [InlineData("IAP_Whale", MyUserSegment.IAP_Minnow, false)]
    [InlineData("Unknow", MyUserSegment.IAP_Minnow, true)]
    [InlineData("Ad_NonSpender", MyUserSegment.Ad_SpamAds, true)]
    [InlineData("Ad_NonSpender", MyUserSegment.Tier_NonSpender, false)]
    public void ALimitedOfferKeepsToItsSegment(string wanted, MyUserSegment segment, bool shows) =>
        Assert.Equal(shows, CanShowLimitedOfferItem(new DBShopItem { box = "Pack2", data = { user_segment = wanted } }, segment));

    [Fact]
    public void TheFuseOfferCompletesAPairAndItsRestHoldsBackOnlyTheNext()
    {
        string GiveOne(string weapon = "MagicStaff") =>
            Some(OfflineLogic.Grant(GachaManager.GetByBoxItemByName("Weapon", weapon, 1, 2), "test").data).equipments[0].uid;
        bool IsOnSale() => OfferFuseMgr.CheckFuseItem() && ShopOfferUtils.GetHomeMenuOffer().Exists(row => row.name_code == "FusePack");

        GiveOne();
        Assert.False(IsOnSale());
        string later = GiveOne();
        Assert.True(IsOnSale());
        Assert.Equal(("MagicStaff", later), (OfferFuseMgr.offer_fuse?.itemNameCode, OfferFuseMgr.offer_fuse?.equipmentKey));

        Pass(2);
        DBHelper.StampOfferPopup(OfferFuseMgr.FUSE_OFFER_COND);
        Assert.True(IsOnSale());
        Assert.Equal(118 * 60, ShopOfferUtils.GetSecondsLeft(Some(DBHelper.GetShopByNameCode("FusePack"))));

        GiveOne();
        GiveOne("Crossbow");
        GiveOne("Crossbow");
        Assert.False(IsOnSale());
        Pass(5);
        Assert.True(IsOnSale());
    }

    [Fact]
    public void TheGoldPackIsTheFirstTenthLevelThatCostsTenTimesWhatWasNeeded()
    {
        var levels = DBHelper.GetListEquipmentUpgrades();
        (long Need, int Pack)[] cases = [(1, 10), (levels[9].price / 10 + 1, 20), (int.MaxValue, levels[^1].level)];
        foreach (var (need, pack) in cases)
        {
            OfferGoldUtils.RemoveOfferGoldPack();
            OfferGoldUtils.CheckValidOfferGold(need);
            OfferGoldUtils.CheckValidOfferGold(1);
            Assert.Equal(pack, OfferGoldUtils.GetCurrentOfferGoldPack());
        }
    }

    static void Pass(int minutes) => Clock.Fake(Clock.UtcNow.AddMinutes(minutes));
}

using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;
using static Gildrun.Rules.OfflineLogic;

namespace Gildrun.Meta.Testers;

// The commands. Each goes through the same operations as the game.
public sealed partial class UITestGame
{
    const string Equipment = "cheat_equipment";
    const int MaterialsGiven = 1000, StonesGiven = 10, BestRandomRarity = 9;

    public void OnClickResetEventData()
    {
        Change(_ => DBHelper.ResetSeasonEventData());
        PopupSeasonEventSpin.Dismiss();
        Clock.Scale = 1;
        UIHeader.ForceHide();
        Leave(() => ScreenLoading.getInstance().LoadScene(SceneConfig.SCENE_SPLASH, true));
    }

    public void OnClickResetIAPData()
    {
        Change(gameData => gameData.data.ResetPurchaseData());
        QLAdUtils.SetRemoveAds(false);
    }

    public void OnClickResetDailyChallenge()
    {
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.DailyChallenge)) Change(gameData => gameData.data.ResetDailyChallenge());
    }

    public void OnClickUnlockAndClearAllLevel() => Change(_ => UserData.SetBestWorld(GameUtils.GetMaxWorldConfig() + 1));

    public void OnClickResetBigAdReward() => Change(gameData => gameData.data.ResetBigAdReward());

    public void OnClickResetAdClaimSEquipment()
    {
        Change(gameData => gameData.data.ad_equipment_s_watched = gameData.data.ad_equipment_s_claimed = 0);
        Messages.Post(GameEvent.EVENT_SHOP_UPDATE_S_EQUIPMENT_OFFER);
    }

    public void OnClickResetHireHero() => Change(gameData => gameData.data.hire_hero_time = 0);

    public void OnClickResetAdHero() => Change(gameData =>
    {
        gameData.data.offer_ad_hero_data = new OfferAdHeroData();
        gameData.data.offer_ad_hero_used.Clear();
        DBHelper.RemoveOfferStartTime("offer_ad_hero", false);
    });

    public void OnClickResetDailyDeals()
    {
        Change(gameData =>
        {
            gameData.data.ClearShopDaily();
            foreach (var row in DBHelper.GetListShopItemsByCategory(ShopCategory.Daily)) gameData.data.GetShopDailyItem(row.name_code);
        });
        ShopHelper.UpdateItem("");
    }

    public void OnClickResetQuickPatrol() => Change(_ => DBHelper.ResetQuickPatrol());

    public void OnClickResetArenaShop() => Change(gameData => gameData.data.list_arena_shop_purchase = []);

    public void OnClickResetArenaDailyReward() => Change(_ => UserData.SetDataString("arena_daily_reward_claim", ""));

    public void OnClickTestGetEquipments() => Give(AllGear(ItemRarity.Epic), Equipment);

    public void OnClickTestGetEquipmentsMythical() => Give(AllGear(ItemRarity.Mythical), Equipment);

    public void OnClickTestGetAlchemyStones() => Give(
        new OfferData
        {
            alchemy_stones = [.. DBHelper.GetListAlchemyStones()
                .Select(row => new AlchemyStoneItem { e_name_code = row.name_code, rarity = (int)ItemRarity.Mythical })],
        },
        Equipment);

    public void OnClickTestGetRandomAlchemyStones() =>
        Give(GachaManager.RandomAlchemyStoneType("alchemy", StonesGiven, Dice.Range(1, BestRandomRarity + 1), false), Equipment);

    public void OnClickTestGetPets() => Give(
        new OfferData
        {
            pets = [.. DBHelper.GetList<DBPet>().Select(row => new PetItem { name_code = row.namecode, level = 1, special = row.special })],
        },
        "cheat_pet");

    public void OnClickGetAllMaterial()
    {
        var bundle = new OfferData();
        foreach (string slot in (string[])["weapon", "helmet", "gloves", "armor", "belt", "boots"]) bundle.material[slot] = MaterialsGiven;
        Give(bundle, "cheat_");
    }

    public void OnClickUnlockAllHeroes() => Claiming.Accept(UnlockHeroesForTest());

    public void OnClickGetAllTalent() => Claiming.Accept(MaximiseTalentsForTest());

    public void OnClickToggleCanPlayClanBattle() => ToggleClanBattle().Forget("Switching the clan's expedition");

    public void OnClickResetChanceClanBossBattle() => ResetClanBoss().Forget("Renewing the fights against the clan's boss");

    public void OnClickPlaySavedGameStrings()
    {
        if (FirstScene.PlaySavedRun(m_EdtProgressInGame.Text)) Collapse();
    }

    public void OnClickTestReceiveItemRewards()
    {
        var rows = Json.Read<List<ItemRewardDataConfig>>(m_EdtTestItemReward.Text);
        if (rows is not { Count: > 0 }) return;

        var answer = GrantForTest(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(rows), "cheat_test_item_reward");
        Claiming.Show(answer).Forget("Showing a test's reward");
    }

    static void Change(Action<DBGameData> change) => Claiming.Accept(ChangeForTest(change));

    static void Give(OfferData bundle, string location) => Claiming.Accept(GrantForTest(bundle, location));

    static OfferData AllGear(ItemRarity rarity) => new()
    {
        equipments = [.. DBHelper.GetListEquipment().Select(row => new EquipmentItem
        {
            e_name_code = row.name_code,
            level = 1,
            rarity = (int)rarity,
            special = row.special,
        })],
    };

    static async Task ToggleClanBattle()
    {
        if (await new ServerCall { IsQuiet = true }.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo) is not { data: { id: > 0 } clan }) return;

        string request = Json.Write(new { can_play_challenge = clan.can_play_challenge == 0 ? 1 : 0 });
        await new ServerCall { Errors = ErrorTexts.Clan }.Send<BaseClanResponse>(answered => APIHelper.UpdateClan(request, answered));
    }

    static async Task ResetClanBoss()
    {
        if (await new ServerCall { IsQuiet = true }.Send<CheckClanInfoResponse>(APIHelper.CheckClanInfo) is not { data: { id: > 0 } clan }) return;
        if (await new ServerCall { IsQuiet = true }.Send<PlayerClanChallengeModeResponse>(
            answered => APIHelper.GetCurrentPlayerClanChallengeMode(clan.id, answered)) is null) return;

        string request = Json.Write(new { clan_id = clan.id, slot_remain_phase3 = 0 });
        await new ServerCall { IsQuiet = true }.Send<PlayerClanChallengeModeResponse>(
            answered => APIHelper.UpdatePlayerClanChallengeMode(request, answered));
    }
}

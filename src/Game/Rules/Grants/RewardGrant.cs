using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

/// <summary>One application of a bundle to the player's game data, kind after kind, each reported to the log.</summary>
sealed partial class RewardGrant(OfferData bundle, DBGameData gameData, string location, Dictionary<string, string>? customData)
{
    const string LevelUp = "level_up", RunesOfLevels = "runes_of_levels";

    readonly BaseRewardData m_Result = new() { game_data = gameData, level_up_rewards = null };
    readonly DBUserProperty m_State = gameData.data;

    delegate void Increase(DBGameData gameData, long amount, string location, Dictionary<string, string>? customData);

    public BaseRewardData Apply()
    {
        AddEquipment();
        AddStones();
        AddPets();
        AddBalances();
        AddExperience();
        AddShards();
        AddHeroes();
        if (m_Result.is_next_level) LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.LevelUpAccount, gameData.level);

        m_Result.CopyCounters(bundle);
        m_Result.shards = bundle.shards;
        m_Result.heroes = bundle.heroes;
        m_Result.keys = bundle.keys;
        m_Result.element = bundle.element;
        m_Result.bp_boost = bundle.bp_boost;
        return m_Result;
    }

    void AddBalances()
    {
        AddCurrencies();
        AddMaterials();
        AddEventTokens();
        AddQuestTokens();
        AddTools();
    }

    void AddCurrencies()
    {
        Pay(DBHelper.IncreaseGold, bundle.gold);
        Pay(DBHelper.IncreaseRuby, bundle.ruby);
        Pay(DBHelper.IncreaseArenaTicket, bundle.arena_ticket);
        Pay(DBHelper.IncreaseArenaToken, bundle.arena_token);
        Pay(DBHelper.IncreaseSkipAdsToken, bundle.skip_ads_token);
        if (bundle.remove_ads > 0) (m_State.user_property ??= [])["remove_ad"] = bundle.remove_ads.ToString();
        gameData.stamina.value = Gain("stamina", gameData.stamina.value, bundle.stamina);
        gameData.revive = Gain("revive", gameData.revive, bundle.revive);
        if (bundle.skin_button > 0) DBHelper.SetSkinButton(Amounts.Add(DBHelper.GetSkinButton(gameData), bundle.skin_button));
        foreach (var (key, count) in bundle.keys.Where(key => key.Value > 0)) m_State.keys.Increase(key, count);
        foreach (var (boost, value) in bundle.bp_boost.Where(boost => boost.Value > 0)) m_State.bp_boost.Increase(boost, value);
    }

    void AddMaterials()
    {
        foreach (var (kind, count) in bundle.material.Where(kind => kind.Value > 0))
        {
            if (kind == OfflineLogic.AnyOne) m_Result.material.AddDict(DBHelper.GetRandomMaterialEquipment(count));
            else m_Result.material.Increase(kind, count);
        }
        foreach (var (kind, count) in m_Result.material)
            m_State.material[kind] = Gain($"materials_{kind}", m_State.material.GetValueOrDefault(kind), count);
        foreach (var (id, count) in bundle.element.Where(element => element.Value > 0)) m_State.element.Increase($"element_{id}", count);

        m_State.hero_material = Gain("hero_material", m_State.hero_material, bundle.hero_material);
        m_State.pet_material = Gain("pet_material", m_State.pet_material, bundle.pet_material);
        m_State.pet_evolve_material = Gain("pet_evolve_material", m_State.pet_evolve_material, bundle.pet_evolve_material);
        m_State.rune = Gain("rune", m_State.rune, bundle.rune);
    }

    void AddEventTokens()
    {
        var season = m_State.season_event_data;
        season.season_event_token = Gain("event_item", season.season_event_token, bundle.event_item);
        if (bundle.season_event_token > 0) OfflineLogic.UpdateAddTotalSpinToken(bundle.season_event_token);
        if (bundle.season_event_coin > 0) OfflineLogic.UpdateAddTotalSpinCoin(bundle.season_event_coin);
        Pay(DBHelper.IncreaseSeasonEventToken, bundle.season_event_token);
        Pay(DBHelper.IncreaseSeasonEventCoin, bundle.season_event_coin);
        Pay(DBHelper.IncreaseMiniEventMonopolyToken, bundle.mini_event_monopoly_token);
        Pay(DBHelper.IncreaseMiniEventMonopolyElectiveDice, bundle.mini_event_monopoly_elective_dice);
        Pay(DBHelper.IncreaseMiniEventWhackAMoleToken, bundle.mini_event_whackamole_token);
        Pay(DBHelper.IncreaseMiniEventBounceWickToken, bundle.mini_event_bouncewick_token);
        if (bundle.clan_token > 0) DBHelper.IncreaseClanToken(bundle.clan_token, location, customData);
    }

    void AddQuestTokens()
    {
        var challenge = m_State.challenge_7days;
        var daily = m_State.daily_quest_record;
        var weekly = m_State.weekly_quest_record;
        challenge.challenge_token = Gain("challenge_token", challenge.challenge_token, bundle.challenge_token);
        daily.daily_quest_token = GainForPass("daily_quest_token", daily.daily_quest_token, bundle.daily_quest_token);
        weekly.weekly_quest_token = GainForPass("weekly_quest_token", weekly.weekly_quest_token, bundle.weekly_quest_token);
    }

    void AddTools()
    {
        m_State.graveyard_pickaxe = Gain("graveyard_pickaxe", m_State.graveyard_pickaxe, bundle.graveyard_pickaxe);
        m_State.graveyard_sword = Gain("graveyard_sword", m_State.graveyard_sword, bundle.graveyard_sword);
        m_State.graveyard_TNT = Gain("graveyard_TNT", m_State.graveyard_TNT, bundle.graveyard_TNT);
        Pay(DBHelper.IncreasePetTrainingMaterial, bundle.training_material);
        Pay(DBHelper.IncreaseSpecialPetTrainingMaterial, bundle.training_special_material);
    }

    void AddExperience()
    {
        if (bundle.exp < 1) return;

        Report("exp", GameTracking.Change(bundle.exp, gameData.exp, gameData.exp + bundle.exp));
        var climb = OfflineLogic.CheckLevelUp(gameData.level, gameData.exp + bundle.exp);
        int before = gameData.level;
        gameData.level = climb.next_level;
        gameData.exp = climb.new_exp;
        if (!climb.can_level_up) return;

        // The levels of an older save have brought no runes, so its next one brings them, too.
        var bonus = climb.rewards;
        if ((m_State.user_property ??= []).TryAdd(RunesOfLevels, "1")) bonus.rune += OfflineLogic.GetRunesOfLevels(before);
        new RewardGrant(bonus, gameData, LevelUp, GameTracking.Details(("item_id", gameData.level))).AddBalances();
        m_Result.is_next_level = true;
        m_Result.level_up_rewards = bonus;
        QLGameLog.SetFirebaseUserProperty(UserProperty.LEVEL, gameData.level.ToString());
        Deeds.Record(Deed.ReachLevel, gameData.level);
    }

    void Pay(Increase increase, int amount)
    {
        if (amount > 0) increase(gameData, amount, location, customData);
    }

    /// <summary>Reports a gain and answers the new balance; an amount below 1 is no gain.</summary>
    int Gain(string asset, int balance, int amount)
    {
        if (amount < 1) return balance;

        Report(asset, GameTracking.Change(amount, balance, Amounts.Add(balance, amount)));
        return Amounts.Add(balance, amount);
    }

    /// <summary>A gain that counts for the battle pass too.</summary>
    int GainForPass(string asset, int balance, int amount)
    {
        if (amount > 0) DBHelper.IncreaseBPToken(gameData, amount, location, null);
        return Gain(asset, balance, amount);
    }

    void Report(string asset, Dictionary<string, string> details) => GameTracking.TrackAssetIncrease(gameData, asset, location, details);
}

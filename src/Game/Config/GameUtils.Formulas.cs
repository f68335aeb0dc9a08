/*
 * Turns stats, levels, rarities and rounds into the figures for enemies, rewards, prices and hero
 * power. Many methods hand ParseConfigFunc a key, a built-in formula and the names of its
 * variables, then invoke the result with the values in the same order; Power and Speed do so for
 * the common pairs of a stat or speed and n. Others calculate directly in code. CalcPowerHero also
 * changes state: it rates the current hero with CalcHeroPower, stores the figure in the game data,
 * and can save it and have AnnouncePower post the change.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using static Gildrun.Core.MyUtils;

namespace Gildrun.Config;

public static partial class GameUtils
{
    const int ChallengesPerWorld = 3;

    public static float CalcStat(float base_stat, int level, int evolve) => (float)GetStatsFunc().Invoke(base_stat, level, evolve);

    public static float CalcPowerItem(float basePower, int level, int evolve) => CalcStat(basePower, level, evolve);

    /// <summary>The main stat of a piece of gear, a weapon or a pet, by the formula of its kind.</summary>
    public static float CalcItemStat(string? formula, float baseValue, int level, int rarity) =>
        (float)ParseFunc(formula, "base", "level", "rarity").Invoke(baseValue, level, rarity);

    /// <summary>
    /// By the built-in formula, world 1 leaves the value as it is and each further world adds the
    /// base once more: 100 in world 3 is 100 + 100 * 2 = 300.
    /// </summary>
    public static float CalcStatByWorld(float base_hp, float n) =>
        (float)ParseConfigFunc("power_enemy_scale_world", "base_hp + (base_hp * (n-1))", "base_hp", "n").Invoke(base_hp, n);

    // In the next ten, the name says how many minutes the battle lasts, and n is the running minute, from 1.
    public static float CalcStatByTime15(float base_stat, float n) =>
        Power("power_enemy_scale_time_15", "base_stat*((n-1) *2)", base_stat, n);

    public static float CalcStatByTime9(float base_stat, float n) => Power("power_enemy_scale_time_9", "base_stat*n*1.1", base_stat, n);
    public static float CalcStatByTime8(float base_stat, float n) => Power("power_enemy_scale_time_8", "base_stat*n", base_stat, n);
    public static float CalcStatByTime6(float base_stat, float n) => Power("power_enemy_scale_time_6", "base_stat*n*1.5", base_stat, n);
    public static float CalcStatByTime3(float base_stat, float n) => Power("power_enemy_scale_time_3", "base_stat*n*2.5", base_stat, n);
    public static float CalcSpeedByTime15(float speed, float n) => Speed("speed_enemy_scale_time_15", "speed*n*(2/15)", speed, n);
    public static float CalcSpeedByTime9(float speed, float n) => Speed("speed_enemy_scale_time_9", "speed*n*(1/9)", speed, n);
    public static float CalcSpeedByTime8(float speed, float n) => Speed("speed_enemy_scale_time_8", "speed*n*0.25", speed, n);
    public static float CalcSpeedByTime6(float speed, float n) => Speed("speed_enemy_scale_time_6", "speed*n*1/3", speed, n);
    public static float CalcSpeedByTime3(float speed, float n) => Speed("speed_enemy_scale_time_3", "speed*n*2/3", speed, n);

    /// <summary>
    /// By the built-in formula, a base of 100 with n 2 and x 3 gives 100 * 2 * 5 * 3 = 3000.
    /// </summary>
    public static float CalcStatBossRaid(float base_stat, float n, float x) =>
        (float)ParseConfigFunc("power_scale_boss_raid_new", "base_stat*n*5*x", "base_stat", "n", "x").Invoke(base_stat, n, x);

    /// <summary>How many times longer than by their strength alone the bosses of a clan's stage last.</summary>
    public static float CalcClanBossEndurance(int stage, EventDifficult difficulty) =>
        (float)ParseConfigFunc("clan_boss_endurance", "1", "stage", "difficulty").Invoke(Math.Max(1, stage), 1 + (int)difficulty);

    public static float CalcStatEndlessRound(float base_stat, float n) =>
        Power("power_enemy_scale_round_endless", "base_stat*n*5", base_stat, n);

    public static float CalcStatEndlessTime(float base_stat, float n) =>
        Power("power_enemy_scale_time_round_endless", "base_stat*n*0.5", base_stat, n);

    /// <summary>
    /// At n 1 the added part of the built-in formula is zero, so the speed is unchanged.
    /// </summary>
    public static float CalcSpeedEndless(float speed, float n) =>
        Speed("speed_enemy_scale_round_endless", "speed+speed*(n-1)*(1/10)", speed, n);

    public static float CalcEnemyPowerChallenge(float base_stat) =>
        (float)ParseConfigFunc("power_enemy_challenge_mode", "base_stat+(base_stat*0.25)", "base_stat").Invoke(base_stat);

    public static float CalcBaseNextLevelEXP() => (float)ParseConfigFunc("base_next_exp", "10").Invoke();

    /// <summary>
    /// The base is itself a formula, so a change to base_next_exp moves every level. With both
    /// built-in formulas, level 1 needs 10 and level 3 needs 10 + 10 * (2 * 0.1) = 12.
    /// </summary>
    public static float CalcNextLevelAfter2(int level) =>
        (float)ParseConfigFunc("calc_next_level_after_2", "exp+exp*((level-1)*0.1)", "exp", "level").Invoke(CalcBaseNextLevelEXP(), level);

    public static float GetInGameEXPToLevelUp(int level) => CalcNextLevelAfter2(level);

    /// <summary>
    /// The cast drops the fraction: by the built-in formula, a full reward of 25 becomes 12, not
    /// 12.5.
    /// </summary>
    public static int CalcNoClearReward(double reward_clear_chap) =>
        (int)ParseConfigFunc("reward_no_clear_chap", "reward_clear_chap*0.5", "reward_clear_chap").Invoke(reward_clear_chap);

    public static float CalcPriceDailyDealEquipment(float price, int rarity) =>
        (float)ParseConfigFunc("daily_deals_equipment_price", "price * rarity", "price", "rarity").Invoke(price, rarity);

    /// <summary>
    /// Values are matched to names by position, so both lists must change together. The names
    /// differ from the fields: crit_rate takes m_CritChance, crit_dmg takes m_Crit and atk_speed
    /// takes m_Stat_CooldownReduction.
    /// </summary>
    public static float CalcHeroPower(HeroModel hero) =>
        (float)ParseConfigFunc(
                "calc_power_hero", "(atk*150)+(hp*30)+(crit_rate*1000)+(crit_dmg*2000)+(skill_dmg*1000)+(armor*3000)+(atk_speed*1000)",
                "atk", "hp", "crit_rate", "crit_dmg", "skill_dmg", "armor", "atk_speed")
            .Invoke(hero.m_Dmg, hero.m_HP, hero.m_CritChance, hero.m_Crit, hero.m_SkillDmg, hero.m_Stat_Armor,
                hero.m_Stat_CooldownReduction);

    /// <summary>Rates the selected hero anew, after a change of gear, and keeps the figure in the game data.</summary>
    public static void CalcPowerHero(bool isNoti = true, bool doSaveGameData = true)
    {
        // Without a current hero or game data there is nothing to rate, and the stored power
        // stays.
        if (DBHelper.GetCurrentHero() is not { } hero || DBHelper.GetGameData() is not { } gameData) return;

        // Also in the middle of a battle, which can have begun with another boost.
        float power = CalcHeroPower(hero.CalcStats(DBHelper.GetOwnClanPrivilege(ClanPrivilege.StatBoost)));
        // Kept before the new figure overwrites it, because AnnouncePower needs the old one to
        // compare with.
        float before = gameData.total_power;
        // An unchanged figure causes neither a save nor a message.
        if (power == before) return;

        // Must come before AnnouncePower, which reads the new power from the current game data and
        // is not handed it.
        gameData.total_power = power;
        if (doSaveGameData) DBHelper.SaveGameData(gameData);
        if (isNoti) AnnouncePower(before);
    }

    /// <summary>Tells the screens how the stored power has moved from that value, if it has.</summary>
    public static void AnnouncePower(float before)
    {
        float power = DBHelper.CurrentGameData.total_power;
        if (power == before) return;

        // Listeners find the figures under these two keys, so renaming one here means renaming it
        // there too.
        var change = new Dictionary<string, object?> { ["power"] = power, ["old_power"] = before };
        Messages.Post(GameEvent.EVENT_HERO_MAIN_STAT_CHANGED, table: change);
    }

    /// <summary>
    /// The crit value is a percentage on top of the hit: 200 damage with a crit of 50 gives 1.5 *
    /// 200 = 300.
    /// </summary>
    public static float CalcCritDmg(float dmg, float crit) => (crit / 100 + 1) * dmg;

    /// <summary>
    /// Rolls anew at each call, so ask once per hit and keep the answer. The chance is in percent,
    /// and a roll equal to it counts as a crit.
    /// </summary>
    public static bool CalcCanCritDmg(float critChance) => critChance >= Dice.Range(0, 100);

    /// <summary>
    /// Takes 45 less the part of it that goes into reloading, times the damage, over 100. With 20
    /// bullets, a rate of 10 and a reload of 1, a cycle lasts 3, so 15 of the 45 is reloading; 50
    /// damage then gives 30 * 50 / 100 = 15.
    /// </summary>
    public static float CalcTotalPower(float totalDmgPerShell, float rate, float reloadTime, float bullets) =>
        (45 - 45 / (bullets / rate + reloadTime) * reloadTime) * totalDmgPerShell / 100;

    public static float CalcDPS(float dmgPerShell, float rate) => dmgPerShell * rate;

    /// <summary>
    /// Only attack and HP count: 10 attack is worth 100, 10 HP is worth 25.
    /// </summary>
    public static float CalcPowerFromStat(ItemStatType statType, float value) => statType switch
    {
        ItemStatType.atk => value * 10,
        ItemStatType.hp => value * 2.5f,
        _ => 0,
    };

    /// <summary>
    /// A BonusATK of 0.1 is worth 75 and a BonusHP of 0.1 is worth 40; other perks add nothing.
    /// </summary>
    public static float CalcPowerFromEquipPerk(EquipmentPerk statType, float value) => statType switch
    {
        EquipmentPerk.BonusHP => value * 400,
        EquipmentPerk.BonusATK => value * 750,
        _ => 0,
    };

    public static int GetMaxWorldConfig() => DBHelper.GetConfigInt("max_world", Constants.MAX_WORLD);

    /// <summary>
    /// The config can name more worlds than the constant allows; the smaller number counts.
    /// </summary>
    public static int GetMaxWorldAvail() => Math.Min(GetMaxWorldConfig(), Constants.MAX_WORLD);

    public static int GetMaxChallengeAvail() => GetMaxWorldConfig() * ChallengesPerWorld;

    /// <summary>The numbers of the nearest tile of a grid around the origin; half-way counts as the farther one.</summary>
    public static Vector2 PosToTile(float pos_x, float pos_y, float expandDistance) => new(
        MathF.Round(pos_x / expandDistance, MidpointRounding.AwayFromZero),
        MathF.Round(pos_y / expandDistance, MidpointRounding.AwayFromZero));

    /// <summary>
    /// The formula text may use only the names base_stat and n, as these are what the values are
    /// bound to.
    /// </summary>
    static float Power(string key, string builtIn, float stat, float n) =>
        (float)ParseConfigFunc(key, builtIn, "base_stat", "n").Invoke(stat, n);

    static float Speed(string key, string builtIn, float speed, float n) =>
        (float)ParseConfigFunc(key, builtIn, "speed", "n").Invoke(speed, n);
}

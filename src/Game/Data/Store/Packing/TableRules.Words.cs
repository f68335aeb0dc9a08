/*
 * Checks columns whose text must be a listed word, the name of an enum member or a span of time.
 * CheckWords runs one method per area; these build their sets with Words, Members or Known and
 * pass them to Name, which refuses an empty text unless the set holds it, or to Names, which skips
 * it. Lookups are case-sensitive, and mistakes collect in source without stopping the run. A set
 * taken from an enum grows with it, while a literal list must be edited by hand together with the
 * code that reads the column.
 */
using System.Text.RegularExpressions;
using Gildrun.Config;
using Gildrun.Meta.MiniEvents;
using Gildrun.Services;
using static Gildrun.Meta.Offers.LimitedOfferUtils;

namespace Gildrun.Data;

// Columns that hold one of a few fixed words. Their readers take any other word for "none", so the row would silently do nothing.
sealed partial class TableRules
{
    /// <summary>
    /// Accepted as the category of a DBShopItem beside the members of ShopCategory. The text is
    /// split at single spaces, so a double space would add an empty word and let an empty category
    /// through.
    /// </summary>
    const string CategoriesOutsideTheShop =
        "Pass PiggyBank Slot Resource Event OfferGold OfferMerge OfferPet OfferPetSpecial GraveyardOffers";

    void CheckWords()
    {
        CheckShopWords();
        CheckOfferWords();
        CheckBattleWords();
        CheckQuestWords();
        CheckSeasonWords();
        CheckMiniEventWords();
        CheckGuidanceWords();
    }

    void CheckShopWords()
    {
        var units = Members<ShopPriceUnit>();
        Name<DBShopCategory>(Members<ShopCategory>(), section => section.name_code);
        Name<DBShopCategory>(Words("container", "ShopContainer1 ShopContainer2"), section => section.container);
        Name<DBShopItem>(Members<ShopCategory>().Or(CategoriesOutsideTheShop.Split(' ')), item => item.category);
        Names<DBShopItem>(Words("cell", "ShopItem ShopChestItem ShopOfferItem"), item => [item.prefab]);
        Names<DBShopItem>(units, item => [item.data.price_unit, item.data.alt_price_unit]);
        // The key type must form a price unit: "x" needs a member key_x. An empty one is left out
        // beforehand, because the bare "key_" is not empty and would be looked up.
        Names<DBShopItem>(units, item => item.data.key_type == "" ? [] : [$"key_{item.data.key_type}"]);
        Name<DBStaminaConfig>(Words("price of stamina", "ruby ad usd"), pack => pack.price_unit);
        Name<DBGrowthFund>(Members<GrowthFundPack>(), step => step.pack);
        Name<DBDailyGift>(Words("calendar", "daily chest week"), gift => gift.type);
    }

    void CheckOfferWords()
    {
        var rules = Words("rule", "Spent Fuse Achievement Level LevelAccount Suggest Limited BestChapter LoseChapter");
        Names<DBShopItem>(rules, item => [item.cond_type]);
        // Only the name that opens each term is checked here, not what follows its bar.
        Names<DBShopItem>(Members<TriggerType>(), item => TermNames(item.data.trigger));
        Names<DBShopItem>(Members<ConditionType>(), item => TermNames(item.data.condition));
        Names<DBShopItem>(Members<MyUserSegment>().Or("Ad_NonSpender"), item => [item.data.user_segment]);
        Name<DBOfferAd>(Words("kind of offer", "hero equipment"), offer => offer.type);
        Spans<DBShopItem>(item => [item.data.duration, item.data.repeat, item.data.ao]);
        Spans<DBOfferAd>(offer => [offer.time_available]);
        // Unlike the two calls above, this one admits seconds: "90s" passes here and is refused
        // there.
        Spans<DBTimeTrial>(trial => [trial.time_available], units: "dhms");

        // Cuts an expression at its connectives and keeps what stands before the first bar of each
        // term: "A|5_AND_B|2" gives "A" and "B". An empty expression gives one empty name, which
        // Names skips, so the column may stay blank.
        static IEnumerable<string> TermNames(string expression) =>
            expression.Split(["_AND_", "_OR_"], StringSplitOptions.None).Select(term => term.Split('|')[0]);
    }

    void CheckBattleWords()
    {
        Name<DBEnemy>(Members<ZombieModel.EnemyMoveType>(), enemy => enemy.move_type);
        Name<DBEnemyWeapon>(Members<FireType>(), gun => gun.fire_type);
        Name<DBWeaponConfig>(Members<WeaponPoseType>(), weapon => weapon.attack_pose);
        Name<DBWorldConfig>(Words("kind of world", "story endless event_story event_endless"), world => world.type);
        Name<DBClanBattleReward>(Members<ClanBattleRewardType>(), chest => chest.type);
        // Each privilege of a level is looked up by itself, so one row can bring several mistakes.
        Names<DBClanLevel>(Members<ClanPrivilege>(), level => level.data.privileges.Select(privilege => privilege.stat_type));
    }

    void CheckQuestWords()
    {
        Name<DBDailyQuest>(Words("kind of daily quest", "DailyQuest DailyQuestChest"), quest => quest.type);
        Name<DBWeeklyQuest>(Words("kind of weekly quest", "WeeklyQuest WeeklyQuestChest"), quest => quest.type);
        Name<DBAchievement>(Words("comparison", "> >= < <= ="), goal => goal.comparison);
        Name<DBBattlePassTask>(Words("kind of task", "daily always season"), task => task.type);
        Name<EventDailyQuestRow>(Words("difficulty", "easy hard special"), quest => quest.difficult);
    }

    void CheckSeasonWords()
    {
        Name<DBSeasonEventConfig>(Words("spin", "spin1 spin2"), season => season.event_activity);
        // Split does not trim: in "A, B" the second name is " B", which matches no member. An
        // empty text gives one empty piece, which is skipped.
        Names<DBSeasonEventConfig>(Members<SeasonEventMiniGame>(), season => season.data.mini_games.Split(','));
        Names<DBSeasonEventConfig>(Members<PlayType>(), season => [season.data.battle_mode]);
        Name<DBSeasonEventItem>(Members<SeasonEventItemType>(), prize => prize.category);
        Name<DBSeasonEventCheckin>(Words("kind of check-in", "Daily Sum"), day => day.type);
    }

    void CheckMiniEventWords()
    {
        // Rows must use the spelling that GetMiniEventNameCode returns for a value, whatever the
        // enum member itself is called.
        var miniEvents = new Known("mini event", [.. Enum.GetValues<MiniEventType>().Select(MiniEventUtils.GetMiniEventNameCode)]);
        // A member X of GraveyardEventType is accepted as "GraveyardEvent_X", so renaming a member
        // also changes what the rows must say.
        var ladders = new Known("ladder", [.. Enum.GetNames<GraveyardEventType>().Select(name => $"GraveyardEvent_{name}")]);
        Name<DBMiniEventConfig>(miniEvents, config => config.mini_event_name_code);
        Names<DBMiniEventConfig>(Words("rule", "Level Chapter"), config => [config.mini_event_cond]);
        Spans<DBMiniEventConfig>(config => [config.mini_event_duration]);
        Name<DBMiniEventReward>(Members<MiniEventRewardCategory>().Or("BouncewickRoundPoint"), reward => reward.category);
        Name<DBMiniEventMonopolySpin>(Members<MonopolySlotType>(), place => place.slot_type);
        Name<DBMiniEventWhackAMoleHole>(Members<MoleHoleType>(), mole => mole.mode_type);
        Name<DBBouncewickEnemy>(Members<EnemyRank>(), enemy => enemy.enemy_rank);
        Name<DBBouncewickEnemy>(Members<BouncewickEnemyAttackType>(), enemy => enemy.atk_type);
        Name<DBGraveyardReward>(ladders.Or("Graveyard_Gate_Rewards"), step => step.category);
    }

    void CheckGuidanceWords()
    {
        Name<DBTutorialAction>(Words("action", "speak click wait"), step => step.action);
        // A step without data gives null, which Names skips; the same holds for the other two
        // columns read through data.
        Names<DBTutorialAction>(Members<ShopCategory>(), step => [step.data?.shop_scroll_to]);
        Names<DBTutorialAction>(Members<DailyEventCategory>(), step => [step.data?.daily_event_scroll_to]);
        Names<DBTutorialAction>(Words("special step", "check_equip_alchemy silver_chest_check_gem"), step => [step.data?.special_tag]);
        Names<DBHomeNotice>(Words("action", "url go_to"), notice => [notice.action_type]);
        // A blank action_type passes above, but a blank segment is refused: "all" has to be
        // written out.
        Name<DBHomeNotice>(Members<MyUserSegment>().Or("all"), notice => notice.data.segment);
    }

    /// <summary>Each of these texts of a row is empty or a span of time, such as "1.5h".</summary>
    void Spans<T>(Func<T, string[]> textsOf, string units = "dhm") => Need<T>(
        row => textsOf(row).All(text => text == "" || Regex.IsMatch(text, $@"^\d+(\.\d+)?[{units}]$")),
        _ => $"A span of time is a number and one of the letters \"{units}\"");
}

/*
 * Lets testers alter game data, grant a bundle, unlock heroes and complete talents, each inside
 * Operation like the ordinary rules. Unlocking and maximising write rows straight to the store and
 * add a task for each, with no price taken.
 */
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// What testers may do to a save. It goes the same way as everything else, so the server hears of it.
public static partial class OfflineLogic
{
    public static BaseResponse ChangeForTest(Action<DBGameData> change) => Operation(gameData =>
    {
        change(gameData);
        return Done<BaseResponse>();
    });

    public static BaseRewardResponse GrantForTest(OfferData bundle, string location) =>
        Operation(gameData => Granted(bundle, gameData, location));

    /// <summary>Gives every hero that the player lacks.</summary>
    public static BaseResponse UnlockHeroesForTest() => Operation(gameData =>
    {
        var owned = DBHelper.GetListPlayerHeros().Select(hero => hero.hero_name_code).ToHashSet();
        var missing = DBHelper.GetListHeroConfigs().FindAll(config => !owned.Contains(config.hero_name_code));
        // With nothing to add, the operation is refused with ErrorCode.NONE instead of reporting a
        // change.
        if (missing.Count == 0) return Refuse<BaseResponse>(ErrorCode.NONE);

        foreach (var config in missing)
        {
            var hero = new DBPlayerHero
            {
                uid = PlayerRow.NewUid(),
                playerUid = gameData.playerUid,
                hero_name_code = config.hero_name_code,
                level = 1,
                evolve = 1,
            };
            DBHelper.SavePlayerHero(hero);
            TaskCreator.AddTaskUpdateHeroId(hero.uid);
        }
        return Done<BaseResponse>();
    });

    /// <summary>Raises every talent to its last level.</summary>
    public static BaseResponse MaximiseTalentsForTest() => Operation(_ =>
    {
        // Each group holds at least one row, so MaxBy finds one.
        var highest = DBHelper.GetList<DBUpgrade>().GroupBy(row => row.upgrade_name).Select(rows => rows.MaxBy(row => row.level)!).ToList();
        if (highest.Count == 0) return Refuse<BaseResponse>(ErrorCode.NONE);

        foreach (var row in highest)
        {
            var talent = DBHelper.GetPlayerUpgrade(row.upgrade_name)
                ?? new DBPlayerUpgrade { uid = PlayerRow.NewUid(), playerUid = DBHelper.GetPlayerId(), upgrade_name = row.upgrade_name };
            // Never lowers a talent that already stands above the highest configured row.
            talent.level = Math.Max(talent.level, row.level);
            DBHelper.AddNewItem(talent);
            TaskCreator.AddTaskPlayerUpgrade(talent);
        }
        // Keeps the number in step with the levels, one purchase for each and counted from zero:
        // last levels of 10 and 5 make 15 purchases, so 14 is stored and the next number is 15.
        UserData.SetUpgradeNumber(highest.Sum(row => row.level) - 1);
        return Done<BaseResponse>();
    });
}

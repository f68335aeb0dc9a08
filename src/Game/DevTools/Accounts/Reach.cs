using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;

namespace Gildrun.DevTools;

/// <summary>Turns a new player into one who has reached a world, out of real rows; features add theirs as a <see cref="ReachShare"/>.</summary>
/// <param name="Strength">His share of the attack and health that the world is made for.</param>
public sealed record Reach(int World, float Strength = 1)
{
    public const string Options = "[--reach WORLD [--strength SHARE]]";

    const float LongestSignUp = 20;
    const int MostAds = 5;
    const int SecondsOfAWin = 15 * 60;

    /// <summary>What the balance expects of a player there.</summary>
    public Milestone Expected => Milestone.At(World);

    /// <summary>What the command line asks for; null for a new player.</summary>
    public static Reach? Asked(Arguments arguments, int? usualWorld = null)
    {
        int? world = arguments.Has("reach") ? arguments.Number("reach", 0) : usualWorld;
        if (world is null) return arguments.Has("strength") ? throw new UsageException("--strength needs --reach") : null;
        if (world < 1 || world > Milestone.LastWorld) throw new UsageException($"--reach takes a world from 1 to {Milestone.LastWorld}");
        return new Reach(world.Value, arguments.Number("strength", 1f));
    }

    /// <summary>Waits until the server knows the player.</summary>
    public static Task SignUp() => Later.Until(() => !string.IsNullOrEmpty(APIHelper.GetPlayerToken())).Within(LongestSignUp);

    /// <summary>Has the server hear at once how far the player has come: it picks other players for him by that.</summary>
    public static Task TellProgress() => TaskRunner.Run(new DBUpdateTask { name_code = TaskConstant.TASK_UPDATE_GAME_DATA });

    /// <summary>To be called when the start-up has made the player ready.</summary>
    /// <exception cref="UsageException">No hero can be made that weak, or that strong.</exception>
    public async Task Give()
    {
        await SignUp();
        var shares = Kinds.Of<ReachShare>();
        DBHelper.Together(() =>
        {
            WinEarlierWorlds();
            GiveLevelAndPurse();
            GiveHeroes();
            GiveHabits();
        });
        shares.ForEach(share => share.Give(this));
        new HeroFitting(World, Strength).Fit();
        GameDataManager.getInstance().LoadHeroData(calcPower: true);
        OpenFeatures();
        foreach (var share in shares) await share.Finish(this);

        // Much of this was written past the rules, which would have told the server.
        TaskCreator.AddTasksForEverything();
        DBHelper.SaveGameData();
        DBHelper.PersitGameData();
    }

    void WinEarlierWorlds()
    {
        var state = DBHelper.State;
        for (int world = 1; world < World; world++)
        {
            var runs = state.GetGamePlayCount(GameMode.StoryMode, world);
            runs.m_PlayCount++;
            runs.m_WinCount++;
            state.play_story_mode_count++;
            state.AddPlayCountByLevel(Milestone.At(world).Level);
            UserData.SetPlayStoryModeCount();
            UserData.SetWorldLevelComplete(world, SecondsOfAWin, isComplete: true);
        }

        // A longer streak of wins would make the enemies stronger than their world.
        state.count_seri_win = Math.Min(World - 1, 1);
        UserData.SaveIsFinishTut(true);
        UserData.SetDataInt(UserData.FIRST_DROP_FINISH, 1);
        foreach (var item in Enum.GetValues<TutorialItem>()) UserData.SaveIsFinishTutItem(item, true);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.UNLOCK_NEW_WORLD, false);
        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, true);
    }

    void GiveLevelAndPurse()
    {
        var player = DBHelper.CurrentGameData;
        player.level = Expected.Level;
        player.gold = Expected.Gold;
        player.total_gold = Expected.Gold;
        player.ruby = Expected.Ruby;
    }

    void GiveHeroes()
    {
        foreach (var hero in DBHelper.GetListHeroConfigs().OrderBy(row => row.heroId).Take(Expected.Heroes))
            Outfit.Own(hero.hero_name_code);
    }

    // By these the game knows, at its next start, how strong his enemies are.
    void GiveHabits()
    {
        DBHelper.State.login_day_count = Expected.Day;
        DBHelper.State.ad_watched = Math.Min(Expected.Day - 1, MostAds);
    }

    // One feature may be the condition of the next.
    static void OpenFeatures()
    {
        HashSet<GameFeature> opened = [];
        while (GameFeaturesUtils.GetListNewFeatureUnlock().FindAll(opened.Add) is [_, ..] due)
            due.ForEach(GameFeaturesUtils.SetUnlockFeature);
    }
}

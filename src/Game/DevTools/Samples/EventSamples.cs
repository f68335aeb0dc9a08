/*
 * Lists the daily event page and the rule popups of two battle modes as samples. For the rule
 * popups, the functions write the mode and its details to the shared run and open the popup last,
 * so that it finds them there.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

sealed class EventSamples : PopupSamples
{
    static GameDataManager Run => GameDataManager.getInstance();

    protected override Sample[] Samples =>
    [
        Of<PopupDailyEvent>() with { World = 12 },
        Of<PopupDailyEvent>() with { World = 12, Variant = "UsedUp", Prepare = UseUp },
        Of<PopupRefundEvent>(),
        Of<PopupDailyEvent>(ShowTheSmallGames) with { World = 12, Variant = "SmallGames" },
        Of<PopupDailyChallengeRule>(TellTheDaysRules) with { InBattle = true, Seconds = 2 },
        Of<PopupChallengeRule>(TellTheTrialsRules) with { InBattle = true, Seconds = 2 },
    ];

    static void TellTheDaysRules(PopupDailyChallengeRule popup)
    {
        Run.GoOnAs(GameMode.DailyChallenge);
        Run.m_DailyChallengeAdvantage = DailyChallengeAdvantage.ATKUp;
        Run.m_DailyChallengeDisadvantage = DailyChallengeDisadvantage.Challenge3;
        popup.ShowPopup(null);
    }

    static void TellTheTrialsRules(PopupChallengeRule popup)
    {
        Run.GoOnAs(GameMode.Challenge);
        Run.m_CurrentChallengeModel = new() { m_ChapNumber = 1, m_MissionNumber = 3 };
        popup.Show(null);
    }

    static void ShowTheSmallGames(PopupDailyEvent page)
    {
        page.Show();
        // The layout is rebuilt between Show and the scroll, so that the category has its position
        // when the page scrolls to it.
        Layouts.Rebuild();
        page.ScrollToCategory(DailyEventCategory.Monopoly);
    }

    static void UseUp()
    {
        // Both time checks come first, so that they cannot overwrite the counts set after them.
        // The gold mine goes to 0, while the boss raid only loses one, from 3 to 2 for instance.
        GoldMineUtils.CheckGoldMineTime();
        BossRaidUtils.CheckBossRaidTime();
        DBHelper.State.gold_mine_play_time = 0;
        DBHelper.State.boss_raid_play_time--;
    }
}

using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.ArenaEndless;

namespace Gildrun.Tests;

/// <summary>A party of three on the first floor of the endless tower.</summary>
public abstract class EndlessTest : BattleTest
{
    protected EndlessTest()
    {
        foreach (string hero in DBHelper.GetListHeroConfigs().OrderBy(row => row.heroId).Take(3).Select(row => row.hero_name_code))
        {
            Outfit.Own(hero);
            EndlessUtils.Toggle(hero, replaced: null);
        }
        RunData.ClearMissionData();
        RunData.GoOnAs(GameMode.Endless);
        RunData.m_GameplayType = PlayType.Standard;
        Climb();
    }

    protected static SceneEndlessMode Tower => (SceneEndlessMode)Scene;

    protected static MissionEndlessController Mission => (MissionEndlessController)Scene.m_MissionController;

    protected static IReadOnlyList<HeroController> Party => InGameManager.getInstance().m_ListHeroParty;

    protected static IReadOnlyList<BtnHeroInGame> Buttons => SceneObject.FindAll<HeroTeamController>().Single().Buttons;

    protected static List<E_EndlessBuffHolder> Thieves => [.. SceneObject.FindAll<E_EndlessBuffHolder>().Where(thief => thief.Object.Active)];

    protected static int Floor => Mission.currentRound + 1;

    /// <summary>Opens the tower for a new run, or for the saved one, and plays until its rounds run.</summary>
    protected void Climb()
    {
        var last = InGameManager.Battle;
        SceneEndlessMode.Open();
        PlayUntil(() => InGameManager.Battle is SceneEndlessMode { MISSION_STARTED: true } now && !ReferenceEquals(now, last) || SkipBriefing());
        foreach (var hero in Party) hero.CAN_NOT_DIE = true;
    }

    /// <summary>Wins floors until the wanted one begins.</summary>
    protected void ClimbTo(int floor)
    {
        while (Floor < floor)
        {
            int from = Floor;
            Tower.SkipRound();
            PlayChoosingPerks(() => Floor > from && !InGameManager.IS_ENDLESS_TRANSITIONING, 30);
        }
    }

    protected static void Fell(HeroController hero)
    {
        hero.CAN_NOT_DIE = false;
        hero.DoEndImmortal();
        hero.m_HeroDataCurrent.m_HP = 0;
        hero.DoDie();
    }

    /// <summary>The program ends without a word, and the player goes on with what was saved last.</summary>
    protected void CrashAndClimbOn()
    {
        KillAndStart();
        Assert.True(GameDataManager.IsSavedMission());
        Assert.Equal(GameMode.Endless, RunData.m_GameMode);
        Climb();
    }
}

using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>A battle whose popups are under test.</summary>
public abstract class ScreenTest : BattleTest
{
    protected static bool BattleRuns => !InGameManager.IS_PAUSE && Clock.Scale > 0;

    protected static bool IsHome => SceneConfig.GetCurScene() == SceneConfig.SCENE_HOME;

    protected static PerkModel Perk(PerkType type) => Assert.Single(RunData.m_ListAllPerks, perk => perk.m_PerkName == type);

    protected static int LevelOf(PerkModel perk) => PerkUtils.Held(perk.m_PerkName)?.currentStacking ?? 0;

    protected static int LevelsHeld() => RunData.m_ListPerks.Concat(RunData.m_ListPassivePerks).Sum(perk => perk.currentStacking);

    protected static void BecomeVeteran() => State.play_story_mode_count = 5;
}

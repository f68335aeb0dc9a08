using Gildrun.Data;
using Gildrun.Startup;

namespace Gildrun.Battle.Modes;

/// <summary>A story battle in which a tester compares two weapons. It pays nothing, saves nothing, and begins again at its end.</summary>
public sealed class SceneTestWeapon : SceneStoryMode
{
    [Child] TestWeaponController m_Test = null!;

    protected override bool WantsTutorial => false;

    protected override bool CanBeSaved => false;

    public static void Launch() => OpenScene(SceneConfig.SCENE_TEST_WEAPON);

    protected override void OnStart()
    {
        IS_TEST_MAP = true;
        RunData.m_GameMode = GameMode.StoryMode;
        RunData.m_GameplayType = PlayType.Standard;
        RunData.m_CurWorld = m_Test.ChooseGround();
        RunData.m_WorldScale = RunData.m_PerkScale = 1;
        base.OnStart();
    }

    protected override void DoOpenMissionObjective() => StartRounds();

    protected override void OnMissionEnd(bool isWin) => TestWeaponController.OnMissionEnd();
}

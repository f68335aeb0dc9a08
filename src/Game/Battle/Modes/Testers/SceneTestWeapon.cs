using Gildrun.Battle.Run;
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
        RunData.Begin(RunPlan.Plain(m_Test.ChooseGround()));
        base.OnStart();
    }

    protected override void DoOpenMissionObjective() => StartRounds();

    protected override void OnMissionEnd(bool isWin) => TestWeaponController.OnMissionEnd();
}

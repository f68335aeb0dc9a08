using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>The story battle for trying a level out: it never resumes a saved run, and its template can choose the mode.</summary>
public sealed class SceneLevelDesign : SceneStoryMode
{
    public bool IS_TEST_TUTORIAL, IS_TEST_DEFENSE, IS_TEST_GOLD_RUSH, IS_TEST_CHALLENGE, IS_TEST_DAILY_CHALLENGE;
    public int CHALLENGE_LEVEL_TEST;
    public DailyChallengeAdvantage TEST_DAILY_CHALLENGE_ADVANTAGE;
    public DailyChallengeDisadvantage TEST_DAILY_CHALLENGE_DISADVANTAGE;

    protected override bool WantsTutorial => IS_TEST_TUTORIAL || base.WantsTutorial;

    protected override void OnStart()
    {
        IS_TEST_MAP = true;
        if (RunData.m_CurWorld == 0) RunData.m_CurWorld = UserData.GetCurWorldID();
        if (IS_TEST_DEFENSE) RunData.m_GameplayType = PlayType.Defense;
        ChooseMode(RunData);
        base.OnStart();
    }

    void ChooseMode(GameDataManager run)
    {
        if (IS_TEST_DAILY_CHALLENGE)
        {
            run.m_GameMode = GameMode.DailyChallenge;
            run.m_DailyChallengeAdvantage = TEST_DAILY_CHALLENGE_ADVANTAGE;
            run.m_DailyChallengeDisadvantage = TEST_DAILY_CHALLENGE_DISADVANTAGE;
        }
        else if (IS_TEST_GOLD_RUSH)
        {
            run.m_GameMode = GameMode.GoldRush;
        }
        else if (IS_TEST_CHALLENGE)
        {
            run.m_GameMode = GameMode.Challenge;
            run.m_CurrentChallengeModel = new() { m_ChapNumber = run.m_CurWorld, m_MissionNumber = CHALLENGE_LEVEL_TEST };
        }
    }
}

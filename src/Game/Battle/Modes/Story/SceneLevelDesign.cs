using Gildrun.Battle.Run;
using Gildrun.Core;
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
        RunData.Begin(Plan());
        base.OnStart();
    }

    // On the ground that a tool has chosen, or else where the player stands.
    RunPlan Plan()
    {
        int world = RunData.m_CurWorld == 0 ? UserData.GetCurWorldID() : RunData.m_CurWorld;
        return RunPlan.Plain(world) with
        {
            Mode = IS_TEST_DAILY_CHALLENGE ? GameMode.DailyChallenge
                : IS_TEST_GOLD_RUSH ? GameMode.GoldRush
                : IS_TEST_CHALLENGE ? GameMode.Challenge
                : GameMode.StoryMode,
            Play = IS_TEST_DEFENSE ? PlayType.Defense : PlayType.Standard,
            WorldScale = MyUtils.GetWorldScale(world),
            GoldScale = world,
            Advantage = TEST_DAILY_CHALLENGE_ADVANTAGE,
            Disadvantage = TEST_DAILY_CHALLENGE_DISADVANTAGE,
            Challenge = new() { m_ChapNumber = world, m_MissionNumber = CHALLENGE_LEVEL_TEST },
            TriedLevel = RunData.m_TriedLevel,
        };
    }
}

/*
 * Plays a first story battle up to its tutorial prompt and checks that neither clock nor enemies
 * start while the player stands still. One step by key, pad or drag must then close the prompt,
 * start the battle and mark the tutorial as finished.
 */
using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class FirstStepTests : GuestTest
{
    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    [InlineData("drag")]
    public void TheFirstBattleWaitsForAStepByAnyMeans(string means)
    {
        PlanStory();
        SceneStoryMode.Open();
        PlayUntil(() => PopupIngameTutorial.IsOpen);
        // Idle time in which a running timer or an early enemy would show itself.
        Seconds(5);
        var battle = InGameManager.Battle;
        Assert.NotNull(battle);
        Assert.Equal((false, 0, 0), (battle.MISSION_STARTED, battle.m_Timer, battle.m_ListEnemies.Count));
        Assert.Equal(0, battle.m_Hero.m_CurrentRangeMagnet);

        if (means == "drag")
        {
            // Begun on the prompt's own picture of the stick.
            Controls.PressPointer(new Vector2(150, -200));
            // The press and the move fall in different frames, so the stick sees a drag of 70 to
            // the right.
            Frames(2);
            Controls.MovePointer(new Vector2(220, -200));
        }
        else Controls.Press(means == "keys" ? Key.D : Key.PadRight);
        Seconds(0.5f);

        Assert.Equal((false, true, true), (PopupIngameTutorial.IsOpen, battle.MISSION_STARTED, UserData.GetIsFinishTut()));
        Assert.True(battle.m_Hero.m_CurrentRangeMagnet > 0);
        PlayUntil(() => GameDataManager.getInstance().m_KilledEnemiesTotal > 0 || Canvas.TopDialog is not null, 20);
    }
}

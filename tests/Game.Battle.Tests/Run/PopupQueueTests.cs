/*
 * Plays real battle time to check when popups may open: one after another in the order asked for,
 * and not over a boss who enters. The first test lets PlayChoosingPerks run the game with Watch as
 * its observer; the second steps the time itself with Seconds.
 */
using Gildrun.Battle.Characters;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class PopupQueueTests : BattleTest
{
    [Fact]
    public void ChoicesAndChestsOpenOneAtATimeInTheOrderOfTheirAsking()
    {
        var seen = new List<string>();
        RunData.EnqueueOrder(PopupPerkType.PerkInstant);
        RunData.EnqueueOrder(PopupPerkType.PerkChest);
        RunData.EnqueueOrder(PopupPerkType.PerkStart);
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp);

        PlayChoosingPerks(Watch, mostSeconds: 60);

        Assert.Equal(["instant", "wheel", "start", "level"], seen);
        Assert.False(InGameManager.IS_PAUSE || RunData.isLevelingUp);

        // Notes a popup when it differs from the last one noted, and returns true once level 2 is
        // reached and nothing is showing. SingleOrDefault throws if two are open together, which
        // is what proves "one at a time".
        bool Watch()
        {
            (string Name, bool IsOpen)[] popups =
            [
                ("instant", PopupPerkInstant.IsOpen), ("wheel", PopupLuckyWheel.IsOpen),
                ("start", PopupPerkStart.IsOpen), ("level", PopupPerkLevelUp.IsOpen),
            ];
            if (popups.SingleOrDefault(popup => popup.IsOpen).Name is { } open && open != seen.LastOrDefault()) seen.Add(open);
            if (PopupPerkInstant.instance is { CanChoose: true } instant) instant.Cards.First().OnClickPerk();
            if (PopupPerkStart.instance is { CanChoose: true } start) start.Cards.First().OnClickPerk();
            return RunData.m_Level == 2 && !InGameManager.IS_SHOWING_POPUP_PERK;
        }
    }

    /// <summary>
    /// Two seconds into the entrance both must be hidden; at four the level-up is open. Words that
    /// had already run for 2.5 seconds do not return, those cut off after 0 or 0.5 do.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 0.5f, true)]
    [InlineData(2, 0.5f, false)]
    public void NeitherALevelUpNorTheHeroesWordsCoverABossWhoEnters(float secondsOfWords, float secondsBefore, bool wordsComeBack)
    {
        Hero.ShowTextBubbleTutorial(TutorialItem.HealingPotion, 7);
        Seconds(secondsOfWords);
        RunData.CollectInGameEXP(RunData.m_EXPToLevelUp);
        Seconds(secondsBefore);
        BossFight.Open();
        Seconds(2);
        Assert.Equal((false, false), (PopupPerkLevelUp.IsOpen, HeroIsHeard()));
        Seconds(2);
        Assert.Equal((true, wordsComeBack), (PopupPerkLevelUp.IsOpen, HeroIsHeard()));
    }

    /// <summary>
    /// A bubble may exist while invisible, so opacity decides.
    /// </summary>
    static bool HeroIsHeard() => SceneObject.FindAll<CharacterBubbleChat>().Any(bubble => bubble.Object.Get<Group>()!.Opacity > 0);
}
